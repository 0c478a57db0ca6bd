import { round } from '#common';
import { reduceAtStoppage } from '../flow/matchball.ts';
import { A } from '../squad/attributes.ts';
import { keeperFor } from '../squad/goalkeepers.ts';
import { possess } from '../squad/possession.ts';
import {
  active,
  announce,
  dir,
  dist,
  type FoulCall,
  type FreeKickState,
  goalX,
  highest,
  inOutfield,
  insideX,
  insideY,
  type Match,
  other,
  PARAMS,
  type PlayerRecord,
  type Point,
  penaltyMark,
  type RestartKind,
  record,
  type Side,
  teamName,
} from '../state/index.ts';
import {
  keeperCover,
  runSpot,
  shortSpot,
  viewOfGoal,
  wallSize,
  wallSlots,
} from './freeKickWall.ts';
import { penaltyRunSpot } from './runUp.ts';

type Restart = 'PENALTI' | 'FALTA';

/** The fouled side gets its free kick, or its penalty; without a taker nothing is set up. */
export function freeKick(m: Match, foul: FoulCall, restart: Restart, announced: boolean): void {
  reduceAtStoppage(m);
  if (restart === 'PENALTI') penaltyKick(m, foul, announced);
  else directKick(m, foul, announced);
}

function directKick(m: Match, foul: FoulCall, announced: boolean): void {
  const { team } = foul.attacker;
  const taker = freeKickTaker(m, foul.attacker);
  if (!taker) return;
  const view = viewOfGoal(foul.attacker.x, foul.attacker.y, goalX(m, team));
  const defenders = free(m, other(team));
  // Somebody has to look after the others.
  const men = Math.min(wallSize(view), Math.max(0, defenders.length - 1));
  const slots = wallSlots(view, men);
  const mates = free(m, team).filter((p) => p !== taker);
  const short = nearest(mates, view.spot);
  const { spot, ang, context, side } = view;
  const fk: FreeKickState = {
    ...newKick(m, foul, taker),
    id: `${m.tick}:fk`,
    type: 'DIRETO',
    spot,
    dist: view.dist,
    ang,
    context,
    side,
    wall: menFor(slots, defenders),
    slots,
    gk: men > 0 && keeperFor(m, other(team)) ? keeperCover(view, men) : null,
    runSpot: runSpot(view, men > 0),
    short: short?.id ?? null,
    shortSpot: short && shortSpot(view),
    minSetup: men > 0 ? PARAMS.FK_MIN_SETUP : PARAMS.FK_QUICK,
  };
  stopPlay(m, fk, taker, spot, 'FALTA');
  recordFreeKick(m, fk);
  if (announced) announce(m, `FALTA DIRETA · ${teamName(m, team)}`, 1.3);
}

function recordFreeKick(m: Match, fk: FreeKickState): void {
  const { team, taker, fouled, offender, context, ang } = fk;
  const at = { x: round(fk.spot.x, 2), y: round(fk.spot.y, 2) };
  record(m, 'restart', { restartKind: 'FALTA', team, ...at, taker });
  record(m, 'free-kick', {
    team,
    restartType: 'DIRETO',
    ...at,
    dist: fk.dist,
    ang,
    context,
    fouled,
    offender,
    taker,
    wall: fk.wall.length,
  });
}

function penaltyKick(m: Match, foul: FoulCall, announced: boolean): void {
  const { attacker } = foul;
  const { team } = attacker;
  const taker = penaltyTaker(m, attacker);
  if (!taker) return;
  const mark = penaltyMark(m, team);
  const foulAt = { x: round(attacker.x, 2), y: round(attacker.y, 2) };
  const line = goalX(m, team);
  const fk: FreeKickState = {
    ...newKick(m, foul, taker),
    id: `${m.tick}:pen`,
    type: 'PENALTI',
    spot: mark,
    foulAt,
    ballTo: mark,
    gk: keeperFor(m, other(team)) && { x: line - dir(m, team) * PARAMS.GK_PEN_DEPTH, y: mark.y },
    runSpot: penaltyRunSpot(m, team),
    minSetup: PARAMS.PEN_SETUP_MIN,
  };
  const { x, y } = m.ball;
  stopPlay(m, fk, taker, { x: insideX(x, 0.3), y: insideY(y, 0.3) }, 'PÊNALTI');
  record(m, 'restart', { restartKind: 'PÊNALTI', team, x: mark.x, y: mark.y, taker: taker.id });
  record(m, 'penalty-awarded', {
    team,
    restartType: 'NORMAL_PENALTY',
    foulX: foulAt.x,
    foulY: foulAt.y,
    fouled: fk.fouled,
    offender: fk.offender,
    taker: taker.id,
  });
  if (announced) announce(m, `PÊNALTI · ${teamName(m, team)}`, 1.6);
}

/** What all kicks begin with; the place is the penalty mark's. */
function newKick(m: Match, foul: FoulCall, taker: PlayerRecord) {
  const { team } = taker;
  return {
    team,
    phase: 'FOUL',
    t: 0,
    times: { FOUL: 0 },
    dist: 9,
    ang: 0,
    context: 'ataque',
    side: 1,
    taker: taker.id,
    fouled: foul.attacker.id,
    offender: foul.defender.id,
    wall: [],
    slots: [],
    short: null,
    shortSpot: null,
    manual: m.mode === 'play' && m.userTeam === team,
    look: 0,
    readyAt: null,
    runUp: null,
    kicked: false,
    kickedAt: null,
    option: null,
    style: null,
    jump: false,
  } satisfies Partial<FreeKickState>;
}

/** The ball lies still, and it is the taker's. */
function stopPlay(
  m: Match,
  fk: FreeKickState,
  taker: PlayerRecord,
  { x, y }: Point,
  kind: RestartKind,
): void {
  m.fk = fk;
  // A pass from before the whistle brings nobody a completed pass or an assist any more.
  m.lastPass = null;
  m.passPlan = null;
  possess(m, taker);
  Object.assign(m.ball, { x, y, lock: 0.2 });
  m.stage = 'freekick';
  m.timer = 0;
  m.restartAuto = false;
  m.restartKind = kind;
  m.restartTeam = fk.team;
}

/** Outfielders who are free to take part. */
const free = (m: Match, team: Side): PlayerRecord[] =>
  active(m, team).filter((p) => inOutfield(p) && !p.transit && !p.president);

const nearest = (athletes: readonly PlayerRecord[], to: Point): PlayerRecord | null =>
  highest(athletes, (p) => -dist(p, to));

/** The fouled athlete himself, else the nearest mate, and the keeper only when nobody else is on. */
function freeKickTaker(m: Match, fouled: PlayerRecord): PlayerRecord | null {
  if (fouled.active && inOutfield(fouled)) return fouled;
  const keeper = active(m, fouled.team).find((p) => !p.subOut) ?? null;
  return nearest(free(m, fouled.team), fouled) ?? keeper;
}

/** The best from the mark; the fouled athlete goes first between equals. */
function penaltyTaker(m: Match, fouled: PlayerRecord): PlayerRecord | null {
  const takers = free(m, fouled.team);
  if (takers.includes(fouled)) takers.unshift(fouled);
  return highest(takers, (p) => A(p, 'penalti')) ?? (fouled.active ? fouled : null);
}

/** For each place in the wall the nearest defender who has none yet. */
function menFor(slots: readonly Point[], defenders: readonly PlayerRecord[]): string[] {
  const men: string[] = [];
  for (const slot of slots) {
    const waiting = defenders.filter((p) => !men.includes(p.id));
    men.push(nearest(waiting, slot)!.id);
  }
  return men;
}
