import { round } from '#common';
import { goalkeeperOf } from '../squad/goalkeepers.ts';
import { emptyPitch, enterPitch } from '../squad/pitch.ts';
import { possess } from '../squad/possession.ts';
import {
  announce,
  athlete,
  CX,
  CY,
  FIELD,
  type Match,
  other,
  PHASE_BOUNDARIES,
  type PlayerRecord,
  R,
  random,
  record,
  type Shootout,
  SIDES,
  type Side,
  teamName,
} from '../state/index.ts';
import { defaultShootoutOrder, requestSelection } from './selection.ts';

/** Attempts a side before sudden death. */
const REGULAR = 5;

/** A level score at 36:00: the sides take turns, one taker alone against the keeper. */
export function startShootout(m: Match): void {
  m.phase = 'shootout';
  m.clock = PHASE_BOUNDARIES.END;
  m.ball.shot = false;
  m.lastPass = null;
  const first = random(m) < 0.5 ? 0 : 1;
  m.shootout = {
    first,
    nextTeam: first,
    score: [0, 0],
    taken: [0, 0],
    history: [],
    orders: [defaultShootoutOrder(m, 0), defaultShootoutOrder(m, 1)],
    team: null,
    taker: null,
    elapsed: 0,
    touchedKeeper: false,
  };
  record(m, 'shootout-start', { first });
  if (m.userTeam === null) nextShootoutAttempt(m);
  else requestSelection(m, 'shootout');
  announce(m, 'EMPATE · DISPUTA DE SHOOTOUT', 2);
}

/** Empties the pitch but for the next taker and the keeper whom he has to beat. */
export function nextShootoutAttempt(m: Match): void {
  const { shootout } = m;
  if (!shootout) return;
  const team = shootout.nextTeam;
  emptyPitch(m);
  const keeper = goalkeeperOf(m, other(team));
  const taker = takerOf(m, shootout, team);

  if (keeper) {
    enterPitch(m, keeper, { x: R - (FIELD.AREA_L - 0.4), y: CY, keeper: true });
    keeper.cool = 0;
  }
  enterPitch(m, taker, { x: CX, y: CY });
  taker.cool = 0;
  taker.fx = 1;
  taker.fy = 0;
  possess(m, taker);
  m.ball.x = CX + 1;
  m.ball.y = CY;
  m.ball.lock = 0.1;

  m.stage = 'shootout-ready';
  m.timer = 3;
  shootout.team = team;
  shootout.taker = taker.id;
  shootout.elapsed = 0;
  shootout.touchedKeeper = false;
  announce(m, `${teamName(m, team)} · ${taker.name}`, 2);
  record(m, 'shootout-attempt', { team, player: taker.id, number: shootout.taken[team] + 1 });
}

/** The order, then the keeper to open sudden death, then the order again. */
function takerOf(m: Match, shootout: Shootout, team: Side): PlayerRecord {
  const order = shootout.orders[team];
  const attempt = shootout.taken[team];
  const place = attempt < REGULAR ? attempt : attempt - REGULAR - 1;
  const next = place < 0 ? null : athlete(m, order[place % order.length]);
  // A squad has athletes even when none of them may play any more.
  return next ?? goalkeeperOf(m, team) ?? athlete(m, order[0] ?? m.teams[team].players[0])!;
}

export function shootoutWinner(m: Match): Side | null {
  if (!m.shootout) return null;
  const { score, taken } = m.shootout;
  if (Math.max(...taken) <= REGULAR) {
    for (const side of SIDES) {
      const rival = other(side);
      if (score[side] > score[rival] + REGULAR - taken[rival]) return side;
    }
  }
  const even = taken[0] === taken[1] && taken[0] >= REGULAR;
  if (!even || score[0] === score[1]) return null;
  return score[0] > score[1] ? 0 : 1;
}

/** Ends the attempt in progress; a second outcome of the same attempt is ignored. */
export function resolveShootout(m: Match, made: boolean): void {
  const { shootout } = m;
  if (!shootout || shootout.team === null || !shootout.taker || m.stage !== 'shootout-live') return;
  const { team, taker: player } = shootout;
  shootout.taken[team]++;
  if (made) shootout.score[team]++;
  shootout.history.push({ team, player, made, elapsed: round(shootout.elapsed, 2) });
  shootout.nextTeam = other(team);
  record(m, 'shootout-result', { team, player, made });
  m.stage = 'shootout-result';
  m.timer = 1.5;
  m.ball.owner = null;
  m.ball.shot = false;
  announce(m, made ? 'CONVERTEU!' : 'NÃO CONVERTEU', 1.5);
}
