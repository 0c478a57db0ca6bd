import type { EventKind, MatchEvent } from '#engine';
import { emit, type GameEvent } from '../responses/responses.ts';
import type { HeardView, Sound } from '../sound.ts';
import { elapsed, note } from '../trace.ts';
import { place, type Seen, type Spot } from './placement.ts';

/** What the engine's events are to the ear; all others are silent. */
export const FROM_ENGINE: Readonly<Partial<Record<EventKind, GameEvent>>> = Object.freeze({
  'dribble-touch': 'BALL_TOUCH',
  'first-touch': 'BALL_CONTROL',
  header: 'BALL_HEADER',
  pass: 'BALL_PASS',
  shot: 'BALL_SHOT',
  'free-kick-wall': 'GAME_EVENT_WALL',
  'free-kick-taken': 'GAME_EVENT_FREE_KICK_TAKEN',
  'penalty-runup': 'GAME_EVENT_PENALTY_RUNUP',
  post: 'GAME_EVENT_POST',
  goal: 'GAME_EVENT_GOAL',
  save: 'GAME_EVENT_SAVE',
  'keeper-dive': 'GAME_EVENT_KEEPER_DIVE',
  block: 'BALL_BLOCK',
  interception: 'BALL_INTERCEPT',
  tackle: 'PLAYER_TACKLE',
  'tackle-poke': 'PLAYER_TACKLE',
  'tackle-missed': 'PLAYER_TACKLE_MISS',
  'tackle-evaded': 'CROWD_DRIBBLE',
  kickoff: 'GAME_EVENT_KICKOFF',
  foul: 'GAME_EVENT_FOUL',
  'phase-boundary': 'GAME_EVENT_PHASE_END',
  finished: 'GAME_EVENT_MATCH_END',
  'set-piece-start': 'GAME_EVENT_SET_PIECE',
  'shootout-start': 'GAME_EVENT_SHOOTOUT',
  'ball-release': 'GAME_EVENT_COUNTDOWN_GO',
  'sub-in': 'GAME_EVENT_GK_SUB_IN',
});

/** A replay repeats only the play itself. */
const LIVE_ONLY: ReadonlySet<GameEvent> = new Set<GameEvent>([
  'GAME_EVENT_WALL',
  'GAME_EVENT_FREE_KICK_TAKEN',
  'GAME_EVENT_PENALTY_RUNUP',
  'GAME_EVENT_KEEPER_DIVE',
  'GAME_EVENT_KICKOFF',
  'GAME_EVENT_FOUL',
  'GAME_EVENT_PHASE_END',
  'GAME_EVENT_MATCH_END',
  'GAME_EVENT_SET_PIECE',
  'GAME_EVENT_SHOOTOUT',
  'GAME_EVENT_COUNTDOWN_GO',
  'GAME_EVENT_GK_SUB_IN',
]);

/** Lets an event of the match sound from its place, or from the ball's when it has none. */
export function fromEngine(
  s: Sound,
  ev: MatchEvent,
  view: HeardView,
  renderer: Seen,
  replay: boolean,
): void {
  const { ball, players } = view;
  note(s, `evento:${ev.kind}`, { tempo: elapsed(view) });
  // The kick itself says nothing yet.
  if (ev.kind === 'set-piece-result' && ev.purpose === 'president' && !replay) {
    emit(s, 'GAME_EVENT_PRESIDENT_REACTION', { made: ev.made });
  }
  const name = FROM_ENGINE[ev.kind];
  if (!name || (replay && LIVE_ONLY.has(name))) return;
  const spot: Spot = 'x' in ev ? ev : ball;
  const { gain: g, pan } = place(renderer, spot, ball);
  const who = 'player' in ev ? players.find(({ id }) => id === ev.player) : undefined;
  const pos = who ? place(renderer, { x: who.x, y: who.y }, ball) : { gain: g, pan };
  emit(s, name, { ev, view, replay, g, pan, pos, who });
}
