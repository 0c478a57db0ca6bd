import { finishFieldSub } from '../rules/fieldSub.ts';
import { placeHomes } from '../squad/formats.ts';
import { standApart } from '../squad/pitch.ts';
import { possess } from '../squad/possession.ts';
import {
  active,
  announce,
  BallState,
  CX,
  CY,
  type DropContext,
  dir,
  L,
  type Match,
  markDeadBall,
  PARAMS,
  type PlayerRecord,
  R,
  record,
  SIDES,
  type Side,
} from '../state/index.ts';
import { playOn } from './restartPlaces.ts';

/** The countdown before the ball drops on the centre spot, for whoever gets there first. */
export function startDrop(m: Match, context: DropContext): void {
  m.dropContext = context;
  m.stage = 'countdown';
  m.timer = context === 'opening' ? 3 : 2;
  m.clockStarted = false;
  placeHomes(m);
  standApart(m);
  m.ball = new BallState();
  m.ball.z = PARAMS.DROP_HEIGHT;
  if (context === 'opening') lineUpForRace(m);
  announce(m, dropText(m, context), 2);
}

function dropText(m: Match, context: DropContext): string {
  if (context === 'opening') return 'ESCALONADO · DISPUTA DA BOLA';
  return context === 'dice' ? 'PREPARE-SE PARA O DADO' : `MATCHBALL · META ${m.target}`;
}

/** The first outfielders run for the ball from their own goal lines. */
function lineUpForRace(m: Match): void {
  for (const p of m.players) {
    if (!p.active || p.keeper) continue;
    p.x = dir(m, p.team) === 1 ? L + 1.05 : R - 1.05;
    p.y = CY;
  }
}

export function startKickoff(m: Match, team: Side): void {
  m.fk = null;
  m.deadBall = null;
  // A pass from before the whistle brings nobody a completed pass or an assist any more.
  m.lastPass = null;
  m.clockStarted = true;
  m.stage = 'restart';
  m.timer = 0.6;
  m.restartAuto = false;
  m.restartKind = 'SAÍDA DE BOLA';
  m.restartTeam = team;
  for (const side of SIDES) finishFieldSub(m, side, 'parada');
  placeHomes(m);

  const taker = kickoffTaker(m, team);
  if (!taker) {
    playOn(m, CX, CY);
    return;
  }
  keepToOwnHalves(m);
  standApart(m);
  const d = dir(m, team);
  taker.x = CX - d * 0.45;
  taker.y = CY;
  taker.fx = d;
  taker.fy = 0;
  possess(m, taker);
  m.ball.x = CX;
  m.ball.y = CY;
  markDeadBall(m, 'SAÍDA DE BOLA');
  record(m, 'kickoff', { team });
}

function kickoffTaker(m: Match, team: Side): PlayerRecord | null {
  const side = active(m, team);
  const outfielders = side.filter((p) => !p.keeper);
  return outfielders.find((p) => p.pos === 'ATA') ?? outfielders[0] ?? side[0] ?? null;
}

function keepToOwnHalves(m: Match): void {
  for (const p of m.players) {
    if (!p.active || p.keeper) continue;
    p.x = dir(m, p.team) === 1 ? Math.min(p.x, CX - 1.9) : Math.max(p.x, CX + 1.9);
  }
}
