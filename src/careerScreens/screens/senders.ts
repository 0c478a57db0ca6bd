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

/** A question or a talk: an answer settles it, or time does. */
export const asks = ({ kind }: InboxMessage): boolean => kind === 'decision' || kind === 'neg';

/** Days in which a message is new that nobody needs to have read. */
const NEWS = 7;

/** Waits to be answered or read: what matters for as long as it takes, the rest for some days. */
export function isNew(c: CareerState, message: InboxMessage): boolean {
  if (message.kind === 'decision') return isOpen(message);
  const matters = message.important && !asks(message);
  return !message.read && (matters || Carreira.diffDays(message.date, c.date) < NEWS);
}
