import { checkDeadBall } from './flow/clock.ts';
import { confirmSelection } from './flow/confirmSelection.ts';
import { endInterval } from './flow/dice.ts';
import { startKickoff } from './flow/kickoff.ts';
import { reduceMatchball } from './flow/matchball.ts';
import { netRoll } from './flow/netRoll.ts';
import { applyBoundary, processBoundary } from './flow/phaseBoundary.ts';
import { takeRestart } from './flow/restart.ts';
import { finish } from './flow/scoring.ts';
import { requestSelection } from './flow/selection.ts';
import { nextShootoutAttempt, resolveShootout, shootoutWinner } from './flow/shootout.ts';
import { isReady } from './play/pause.ts';
import { fkStep } from './rules/freeKick.ts';
import { phaseLineupStep } from './rules/phaseLineup.ts';
import { concludeSetPiece } from './rules/setPiece.ts';
import {
  announce,
  ballOwner,
  canAct,
  clearInteractions,
  type Match,
  PARAMS,
  record,
  type SetPieceState,
  type Side,
  type Stage,
} from './state/index.ts';

/** Seconds for a run from the middle, in the shootout and for a card. */
const RUN = 5;
const RUN_BEGINS = `VALENDO · ${RUN} SEGUNDOS`;

/** What one step of each stage does. */
export const STAGE_STEPS: Readonly<Record<Stage, (m: Match, dt: number) => void>> = {
  countdown,
  drop,
  live,
  restart,
  goal,
  freekick,
  interval,
  'dice-roll': diceRoll,
  'dice-select': choose,
  'matchball-select': choose,
  'shootout-select': choose,
  'shootout-ready': shootoutReady,
  'shootout-live': shootoutLive,
  'shootout-result': shootoutResult,
  'setpiece-ready': setPieceReady,
  'setpiece-live': setPieceLive,
  'setpiece-result': setPieceResult,
  finished: () => {},
};

/** Counts the stage's time down; true once it is over. */
function timeIsUp(m: Match, dt: number): boolean {
  m.timer = Math.max(0, m.timer - dt);
  return m.timer === 0;
}

function countdown(m: Match, dt: number): void {
  if (!timeIsUp(m, dt)) return;
  m.stage = 'drop';
  m.dropTime = 0;
  m.dropLanded = false;
  Object.assign(m.ball, {
    z: PARAMS.DROP_HEIGHT,
    vx: 0,
    vy: 0,
    vz: 0,
    spin: { top: 0, side: PARAMS.DROP_SPIN },
  });
  record(m, 'ball-release', { context: m.dropContext ?? 'opening' });
  announce(m, 'BOLA LIBERADA!', 0.6);
}

function drop(m: Match, dt: number): void {
  m.dropTime += dt;
  live(m, dt);
}

function live(m: Match, dt: number): void {
  phaseLineupStep(m);
  if (m.reducedPool) m.generation.keeperPolicy(m);
  if (!processBoundary(m)) play(m, dt);
}

function play(m: Match, dt: number): void {
  if (m.fk) fkStep(m, dt);
  m.generation.physics(m, dt);
  checkDeadBall(m);
  if (!canAct(m)) clearInteractions(m);
}

function restart(m: Match, dt: number): void {
  if (processBoundary(m)) return;
  m.generation.pause(m, dt);
  if (!timeIsUp(m, dt) || !isReady(m)) return;
  m.stage = 'live';
  // A keeper who restarts play has held the ball long enough to play it at once.
  const owner = ballOwner(m);
  if (m.restartAuto) takeRestart(m);
  else if (owner?.keeper) owner.carry = 0.6;
  for (const p of m.players) p.place = null;
}

function freekick(m: Match, dt: number): void {
  if (!processBoundary(m)) play(m, dt);
}

function goal(m: Match, dt: number): void {
  m.generation.pause(m, dt);
  netRoll(m, dt);
  if (timeIsUp(m, dt)) resume(m, m.nextKick);
}

/** After a pause: whatever waited for it, else a kick-off. */
function resume(m: Match, team: Side): void {
  if (m.pendingReduction) reduceMatchball(m);
  if (!applyBoundary(m)) startKickoff(m, team);
}

/** A person ends the interval himself, unless he has forgotten it. */
function interval(m: Match, dt: number): void {
  const alone = m.userTeam === null || m.mode === 'auto' || m.mode === 'sim';
  m.generation.pause(m, dt);
  const timeUp = timeIsUp(m, dt);
  m.intervalWait += dt;
  if (alone ? timeUp : m.intervalWait >= PARAMS.INTERVALO_GUARDA) endInterval(m);
}

function diceRoll(m: Match, dt: number): void {
  if (timeIsUp(m, dt)) requestSelection(m, 'dice');
}

/** A person takes all the time he wants. */
function choose(m: Match, dt: number): void {
  const { selection, userTeam } = m;
  if (!selection || (userTeam !== null && selection.team === userTeam)) return;
  if (timeIsUp(m, dt)) confirmSelection(m, selection.ids);
}

function shootoutReady(m: Match, dt: number): void {
  if (!timeIsUp(m, dt)) return;
  m.stage = 'shootout-live';
  announce(m, RUN_BEGINS, 0.6);
}

function shootoutLive(m: Match, dt: number): void {
  if (m.shootout) m.shootout.elapsed += dt;
  if (m.shootout && m.shootout.elapsed >= RUN) resolveShootout(m, false);
  else play(m, dt);
}

function shootoutResult(m: Match, dt: number): void {
  m.generation.pause(m, dt);
  if (!timeIsUp(m, dt)) return;
  const winner = shootoutWinner(m);
  if (winner === null) nextShootoutAttempt(m);
  else finish(m, winner, 'shootout');
}

function setPieceReady(m: Match, dt: number): void {
  if (!timeIsUp(m, dt)) return;
  m.stage = 'setpiece-live';
  if (m.setPiece) m.setPiece.elapsed = 0;
  announce(m, m.setPiece?.kind === 'shootout' ? RUN_BEGINS : 'VALENDO!', 0.6);
}

function setPieceLive(m: Match, dt: number): void {
  const { setPiece } = m;
  if (setPiece) setPiece.elapsed += dt;
  if (setPiece && setPiece.elapsed >= setPieceLimit(setPiece)) concludeSetPiece(m, false);
  else play(m, dt);
}

/** Seconds for a one-off kick: a run from the middle, a person's penalty, the computer's. */
function setPieceLimit({ kind, manual }: SetPieceState): number {
  if (kind === 'shootout') return RUN;
  return manual ? PARAMS.SETPIECE_HUMANO_MAX : PARAMS.SETPIECE_IA_MAX;
}

function setPieceResult(m: Match, dt: number): void {
  m.generation.pause(m, dt);
  if (!timeIsUp(m, dt)) return;
  const team = m._setPieceKickoffTeam ?? m.nextKick;
  m._setPieceKickoffTeam = null;
  resume(m, team);
}
