import { push } from '../../core/journals.ts';
import { once } from '../../core/once.ts';
import type {
  CareerState,
  DecisionData,
  DecisionKind,
  InboxMessage,
  Sender,
} from '../../state/index.ts';
import { DEFS, type Scene, type SceneData } from './scenes.ts';

/** A question to the user that waits for him or has been answered. */
export type Decision = InboxMessage & { def: DecisionKind; data: DecisionData };

const isDecision = (message: InboxMessage): message is Decision => message.kind === 'decision';

/** The scene that a message was written from. */
export const sceneOf = ({ def, data }: Decision): Scene =>
  (DEFS[def] as (data: DecisionData) => Scene)(data);

/** What the inbox shows of a scene. */
const shownOf = ({ eyebrow, title, text, options }: Scene) => ({
  eyebrow,
  title,
  body: text,
  options: options.map(({ id, label }) => ({ id, label })),
});

interface Raising {
  from?: Sender;
  /** What may be asked only once in an edition; the day when absent. */
  key?: string;
  blocking?: boolean;
  important?: boolean;
}

/** Asks the user something, unless he has been asked already. */
export function decide<Kind extends DecisionKind>(
  c: CareerState,
  kind: Kind,
  data: SceneData[Kind],
  { from = 'diretoria', key = c.date, blocking = true, important = true }: Raising = {},
): string | null {
  if (!once(c, `dec:${kind}:${c.season}:${c.comp.kind}:${key}`)) return null;
  return push(c, {
    kind: 'decision',
    from,
    important,
    blocking,
    def: kind,
    data: data as unknown as DecisionData,
    ...shownOf(DEFS[kind](data)),
    answer: null,
  });
}

/** Asks an open question anew, since what it was about has changed. */
export function rewrite<Kind extends DecisionKind>(
  decision: Decision & { def: Kind },
  data: SceneData[Kind],
) {
  const scene = DEFS[decision.def](data);
  Object.assign(decision, { data, ...shownOf(scene) });
}

export const openDecisions = ({ inbox }: CareerState): Decision[] =>
  inbox.filter(isDecision).filter(({ answer, expired }) => !answer && !expired);

/** Those that hold the days until they are answered. */
export const pendingDecisions = (c: CareerState): Decision[] =>
  openDecisions(c).filter(({ blocking }) => blocking);

/** Before a round, what was asked on earlier days and could wait has lost its moment. */
export function expireDecisions(c: CareerState) {
  for (const decision of openDecisions(c)) {
    if (!decision.blocking && decision.date < c.date) decision.expired = true;
  }
}
