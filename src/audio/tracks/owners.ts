import type { HeardMoment, HeardView, OwnedSound, Owner, Sound } from '../sound.ts';
import { note } from '../trace.ts';
import { endEventAudio } from './owned.ts';

/** A goal that is shown again is none. */
export const isCeremony = (moment: Pick<HeardMoment, 'kind'> | null): boolean =>
  moment !== null && moment.kind !== 'replay';

export const momentId = ({ id }: Pick<HeardMoment, 'id'>): string => `momento:${id}`;

type Moment = Sound['scene']['moment'];

const ALIVE: Readonly<
  Record<Owner, (view: HeardView, moment: Moment, sound: OwnedSound) => boolean>
> = {
  // From the goal until the ball rolls again.
  GOAL_CELEBRATION: (view) => view.finished || !view.ballInPlay,
  PRESIDENT: (view, moment) =>
    moment?.kind === 'president' || view.setPiece?.purpose === 'president',
  COUNTDOWN: ({ stage }) => stage === 'countdown' || stage === 'drop',
  TOLVAR_MOMENT: (_, moment, { id }) => moment !== null && momentId(moment) === id,
};

const OTHER_SCENES: ReadonlySet<string> = new Set([
  'countdown',
  'interval',
  'dice-roll',
  'dice-select',
  'matchball-select',
]);

/** Seconds that the signal for the ball's release sounds on after it. */
const RELEASE = 2.2;

type End = [fade: number, reason: string];

/** How a sound must end now, if it must. */
function endOf(s: Sound, sound: OwnedSound, view: HeardView): End | null {
  const { moment } = s.scene;
  const { owner, releasedAt } = sound;
  // No celebration over a countdown or a ceremony.
  if (owner === 'GOAL_CELEBRATION' && !view.finished) {
    const elsewhere = isCeremony(moment) || OTHER_SCENES.has(view.stage) || view.setPiece;
    if (elsewhere) return [1.5, 'outra cena'];
  }
  if (owner && ALIVE[owner](view, moment, sound)) return null;
  switch (owner) {
    case 'GOAL_CELEBRATION':
      return [3, 'bola em jogo'];
    case 'PRESIDENT':
      return [2, 'cena encerrada'];
    case 'COUNTDOWN':
      if (releasedAt === null) return [0.15, 'contagem interrompida'];
      return s.graph.context.currentTime - releasedAt > RELEASE ? [0.4, 'VALENDO tocado'] : null;
    case 'TOLVAR_MOMENT':
      return [0.25, 'momento encerrado'];
    default:
      return [0.3, 'órfã'];
  }
}

/** Ends what has outlived its owner. */
export function tickOwners(s: Sound, view: HeardView): void {
  for (const sound of s.owned.values()) {
    const end = endOf(s, sound, view);
    if (!end) continue;
    if (!sound.owner) reportOrphan(s, sound.id);
    endEventAudio(s, sound.id, ...end);
  }
}

function reportOrphan(s: Sound, id: string): void {
  s.orphans++;
  note(s, 'ORPHAN EVENT AUDIO', { faixa: id, dono: null });
  console.warn('ORPHAN EVENT AUDIO', id, 'sem dono');
}
