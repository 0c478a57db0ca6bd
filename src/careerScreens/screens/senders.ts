import { type CareerState, Carreira, type InboxMessage } from '#carreira';
import { I } from '../parts/index.ts';

const SENDERS = {
  diretoria: { label: 'Diretoria', icon: I.diretoria },
  imprensa: { label: 'Imprensa', icon: I.imprensa },
  vestiario: { label: 'Vestiário', icon: I.vestiario },
  medico: { label: 'Departamento médico', icon: I.medico },
  liga: { label: 'Liga', icon: I.tabela },
  mercado: { label: 'Mercado', icon: I.mercado },
  scout: { label: 'Scout', icon: I.scout },
} as const;
const CLUB = { label: 'Clube', icon: I.central };

/** Who writes to the user. */
export const senderOf = ({ from }: InboxMessage) =>
  Object.hasOwn(SENDERS, from) ? SENDERS[from] : CLUB;

/** A question that can still be answered. */
export const isOpen = ({ kind, answer, expired }: InboxMessage): boolean =>
  kind === 'decision' && !answer && !expired;

/** Days in which a message that asks nothing is new. */
const NEWS = 7;

/** Waits to be answered, or to be read while it matters. */
export const isNew = (c: CareerState, message: InboxMessage): boolean =>
  isOpen(message) || (!message.read && Carreira.diffDays(message.date, c.date) < NEWS);
