import { celebrateGoal, countGoal } from '../flow/scoring.ts';
import { face, faceTowards } from '../motion/facing.ts';
import { keeperFor } from '../squad/goalkeepers.ts';
import { enterPitch } from '../squad/pitch.ts';
import { possess } from '../squad/possession.ts';
import {
  announce,
  athlete,
  CENTRE,
  type CommandResult,
  CY,
  dir,
  goalX,
  layBall,
  type Match,
  other,
  PARAMS,
  type PlayerRecord,
  penaltyMark,
  record,
  refuse,
  type SetPiecePurpose,
  type SetPieceState,
  type Side,
} from '../state/index.ts';
import { freezeLineUps, restoreAfterSetPiece } from './frozenLineUp.ts';
import { penaltyRunSpot } from './runUp.ts';

/** How far a keeper comes out to meet a run from the middle, m. */
const SHOOTOUT_DEPTH = 13.2;

export interface SetPieceCall {
  attackingTeam: Side;
  kind: SetPieceState['kind'];
  taker: PlayerRecord | null;
  purpose: SetPiecePurpose;
  meta?: { activator: Side };
}

/** Empties the pitch but for a taker and the keeper whom he has to beat. */
export function startSetPiece(m: Match, call: SetPieceCall): CommandResult {
  const { attackingTeam, kind, taker, purpose } = call;
  if (m.setPiece || m.finished || !taker || taker.gk) return refuse('invalid-set-piece');
  m.fk = null;
  m.deadBall = null;
  m.lastPass = null;
  const keeper = keeperFor(m, other(attackingTeam));
  freezeLineUps(m, attackingTeam);
  if (keeper) placeKeeper(m, keeper, kind);
  placeTaker(m, taker, kind);

  m.setPiece = {
    attackingTeam,
    kind,
    taker: taker.id,
    purpose,
    meta: call.meta ?? null,
    kicked: false,
    elapsed: 0,
    manual: m.mode === 'play' && attackingTeam === m.userTeam,
    aim: 0,
    runUp: null,
  };
  m.stage = 'setpiece-ready';
  m.timer = readyTime(m, call);
  record(m, 'set-piece-start', { attackingTeam, setPieceKind: kind, purpose, taker: taker.id });
  if (kind === 'shootout') announce(m, `DISPUTA DE PÊNALTI · ${taker.name}`, 2.4);
  else announce(m, `PÊNALTI · ${taker.name}`, 1.2);
  return { accepted: true };
}

/** A president has made his entrance before. */
function readyTime({ generation }: Match, { kind, purpose }: SetPieceCall): number {
  if (kind === 'shootout') return 3;
  return purpose === 'president' ? generation.params.PRES_ENTRADA : 1;
}

function placeKeeper(m: Match, keeper: PlayerRecord, kind: SetPieceState['kind']): void {
  const attacker = other(keeper.team);
  const depth = kind === 'shootout' ? SHOOTOUT_DEPTH : m.generation.params.GK_PEN_DEPTH;
  const x = goalX(m, attacker) - dir(m, attacker) * depth;
  enterPitch(m, keeper, { x, y: CY, keeper: true });
  keeper.cool = 0;
}

function placeTaker(m: Match, taker: PlayerRecord, kind: SetPieceState['kind']): void {
  const spot = kind === 'shootout' ? CENTRE : penaltyMark(m, taker.team);
  enterPitch(m, taker, kind === 'shootout' ? spot : penaltyRunSpot(m, taker.team));
  // Without a run-up he stands on the spot, and looks at the goal.
  face(taker, dir(m, taker.team), 0);
  faceTowards(taker, spot);
  Object.assign(taker, { cool: 0, tackle: 0, think: 0.3 });
  possess(m, taker);
  m.ball.x = spot.x;
  m.ball.y = spot.y;
  m.ball.lock = 0.1;
}

/** Ends a one-off kick: the line-ups come back, and its purpose says who has scored. */
export function concludeSetPiece(m: Match, made: boolean): void {
  const kick = m.setPiece;
  if (!kick) return;
  m.setPiece = null;
  restoreAfterSetPiece(m);
  if (kick.purpose === 'president') {
    m.presidentOutcome[kick.attackingTeam] = made ? 'goal' : 'miss';
  }
  const goal = goalFor(m, kick, made);
  if (!made || !goal) layBall(m);
  if (goal) creditCardGoal(m, kick, goal);
  else showResult(m, kick, made);
}

interface CreditedGoal {
  team: Side;
  points: 1 | 2;
  scorer: PlayerRecord | null;
}

/** Neither the double minutes nor a star count here. */
function goalFor(m: Match, kick: SetPieceState, made: boolean): CreditedGoal | null {
  const team = kick.attackingTeam;
  if (kick.purpose === 'card-reverso') {
    const activator = kick.meta?.activator ?? other(team);
    return made ? null : { team: activator, points: 1, scorer: null };
  }
  if (!made) return null;
  if (kick.purpose === 'president') return { team, points: 1, scorer: null };
  const points = m.clock < m.cardDoubleUntil[team] ? 2 : 1;
  return { team, points, scorer: athlete(m, kick.taker) };
}

function creditCardGoal(
  m: Match,
  kick: SetPieceState,
  { team, points, scorer }: CreditedGoal,
): void {
  countGoal(m, team, points, scorer);
  record(m, 'goal', {
    team,
    points,
    player: scorer?.id ?? null,
    assist: null,
    lastTouch: kick.taker,
    ownGoal: false,
    viaSetPiece: kick.purpose,
  });
  celebrateGoal(m, team, points);
}

function showResult(m: Match, kick: SetPieceState, made: boolean): void {
  const { attackingTeam, kind, purpose, taker } = kick;
  record(m, 'set-piece-result', {
    attackingTeam,
    setPieceKind: kind,
    purpose,
    taker,
    made,
    // Only a reverse penalty brings nothing when it goes in.
    annulled: made,
  });
  announce(m, made ? 'ANULADO' : 'SEM GOL', 1.4);
  m.stage = 'setpiece-result';
  m.timer = purpose === 'president' ? PARAMS.PRES_RESULTADO : 1.4;
  m._setPieceKickoffTeam = other(attackingTeam);
}
