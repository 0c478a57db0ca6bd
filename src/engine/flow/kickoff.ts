import { finishFieldSub } from '../rules/fieldSub.ts';
import { beginAnew, sendHome, takePlaces } from '../squad/formats.ts';
import { standApart } from '../squad/pitch.ts';
import { possess } from '../squad/possession.ts';
import {
  active,
  announce,
  awaitRestart,
  BallState,
  CX,
  CY,
  type DropContext,
  dir,
  L,
  type Match,
  markDeadBall,
  OUTCOME_STAGES,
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
  sendHome(m);
  standApart(m);
  if (context === 'opening') lineUpForRace(m);
  takePlaces(m);
  m.ball = new BallState();
  m.ball.z = PARAMS.DROP_HEIGHT;
  announce(m, dropText(m, context), 2);
}

function dropText(m: Match, context: DropContext): string {
  if (context === 'opening') return 'ESCALONADO · DISPUTA DA BOLA';
  return context === 'dice' ? 'PREPARE-SE PARA O DADO' : `MATCHBALL · META ${m.target}`;
}

/** How far beside his keeper, who would stand in his way, a runner starts, m. */
const BESIDE_KEEPER = 1.5;

/** The first outfielders run for the ball from their own goal lines. */
function lineUpForRace(m: Match): void {
  for (const p of m.players) {
    if (!p.active || p.keeper) continue;
    const d = dir(m, p.team);
    p.place = { x: d === 1 ? L + 1.05 : R - 1.05, y: CY + d * BESIDE_KEEPER };
  }
}

/** After a goal or a missed kick nobody is seen on his way; in running play everybody walks. */
export function startKickoff(m: Match, team: Side): void {
  const unseen = OUTCOME_STAGES.includes(m.stage);
  m.fk = null;
  m.deadBall = null;
  // A pass from before the whistle brings nobody a completed pass or an assist any more.
  m.lastPass = null;
  m.clockStarted = true;
  awaitRestart(m, 'SAÍDA DE BOLA', team, 0.6, false);
  for (const side of SIDES) finishFieldSub(m, side, 'parada');

  const taker = kickoffTaker(m, team);
  if (!taker) {
    playOn(m, CX, CY);
    return;
  }
  possess(m, taker);
  // A side that has just scored without its keeper would leave its goal empty.
  if (unseen) beginAnew(m, [active(m, 0).length, active(m, 1).length]);
  sendHome(m);
  keepToOwnHalves(m);
  standApart(m);
  const d = dir(m, team);
  taker.place = { x: CX - d * 0.45, y: CY };
  if (unseen) takePlaces(m);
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
    if (!p.place || p.keeper) continue;
    const { x } = p.place;
    p.place.x = dir(m, p.team) === 1 ? Math.min(x, CX - 1.9) : Math.max(x, CX + 1.9);
  }
}
