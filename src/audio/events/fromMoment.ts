import { spike } from '../crowd.ts';
import { CUES } from '../files.ts';
import { emit, type GameEvent } from '../responses/responses.ts';
import type { HeardMoment, Sound } from '../sound.ts';
import { note } from '../trace.ts';
import { positionOf, startTrack, stopTrack } from '../tracks/owned.ts';
import { isCeremony, momentId } from '../tracks/owners.ts';

/** The die's way, in seconds of its ceremony. */
const DICE = { release: 3.3, impact: 4.03, rest: 4.95 };
/** When the crowd has read it. */
const DICE_READ = DICE.rest + 0.2;

interface Cue {
  /** Seconds into the ceremony; "reveal" is when it shows its card or number. */
  at: number | 'reveal';
  event: GameEvent;
  /** Seconds that the die still rolls. */
  rest?: number;
}

/** What the ceremonies let sound, and when. */
export const MOMENT_CUES: Readonly<Record<string, readonly Cue[]>> = Object.freeze({
  opening: [{ at: 0.02, event: 'GAME_EVENT_TOLVAR_MOMENT' }],
  dice: [
    { at: 0.05, event: 'GAME_EVENT_TOLVAR_MOMENT' },
    { at: DICE.release, event: 'GAME_EVENT_DICE_THROW' },
    { at: DICE.impact, event: 'GAME_EVENT_DICE_IMPACT', rest: DICE.rest - DICE.impact },
    { at: 'reveal', event: 'GAME_EVENT_DICE_RESULT' },
  ],
  card: [
    { at: 0.02, event: 'GAME_EVENT_TOLVAR_MOMENT' },
    { at: 'reveal', event: 'GAME_EVENT_CARD_REVEAL' },
  ],
  president: [
    { at: 0, event: 'GAME_EVENT_TOLVAR_MOMENT' },
    { at: CUES.president.impact, event: 'GAME_EVENT_PRESIDENT_PRESENT' },
  ],
  matchball: [{ at: 0.02, event: 'GAME_EVENT_TOLVAR_MOMENT' }],
});

const revealOf = ({ kind, revealAt }: HeardMoment): number =>
  Number.isFinite(revealAt) ? revealAt! : kind === 'dice' ? 5.8 : 3;

/** Raises what the ceremony has reached since the last frame; one that ends early owes nothing. */
export function fromMoment(s: Sound, moment: HeardMoment | null): void {
  const { scene } = s;
  const before = scene.moment;
  scene.moment = moment && { id: moment.id, kind: moment.kind, time: moment.time };
  if (!moment) return;
  const { kind, time, value, cardType = '' } = moment;
  const was = before && before.id === moment.id ? before.time : -1;
  const crossed = (at: number): boolean => was < at && time >= at;

  scene.stingerOwner = isCeremony(moment) ? momentId(moment) : null;
  for (const { at, event, rest } of Object.hasOwn(MOMENT_CUES, kind) ? MOMENT_CUES[kind]! : []) {
    if (!crossed(at === 'reveal' ? revealOf(moment) : at)) continue;
    emit(s, event, { kind, value, cardType, ...(rest && { rest }) });
  }
  scene.stingerOwner = null;
  if (kind === 'dice' && crossed(DICE_READ)) spike(s, 2500);
  if (kind === 'president') joinPresident(s, time);
}

/** The president's music comes late when it had still to be read: it joins where his scene is. */
function joinPresident(s: Sound, time: number): void {
  if (s.owned.has('president') || s.scene.presReaction) return;
  if (!(time > 0.05 && time < CUES.president.end)) return;
  if (!startTrack(s, 'president', { owner: 'PRESIDENT', offset: time, fadeIn: 0.25 })) return;
  note(s, 'faixa-atrasada:president', { ponto: time });
}

/** Seconds by which his music may be behind his scene. */
const LATE = 0.25;

/** While the graph's clock stands his scene goes on; the music lets go and joins it later. */
export function leavePresident(s: Sound, moment: HeardMoment | null | undefined): void {
  const track = s.owned.get('president');
  if (!track || moment?.kind !== 'president') return;
  if (moment.time - positionOf(s, track) > LATE) stopTrack(s, 'president', 0);
}
