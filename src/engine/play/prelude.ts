import { runTop } from '../motion/running.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import { recuperaDe } from '../squad/preparation.ts';
import { type Match, PARAMS, type PlayerRecord } from '../state/index.ts';

/** Efforts wear off by how fast he recovers, a keeper's time on the ground by the clock. */
function countDown(m: Match, p: PlayerRecord, dt: number): void {
  const recovered = dt * recuperaDe(m, p);
  p.cool = Math.max(0, p.cool - recovered);
  p.tackle = Math.max(0, p.tackle - recovered);
  p.dash = Math.max(0, p.dash - recovered);
  p.dive = Math.max(0, p.dive - recovered);
  p.reaction = Math.max(0, p.reaction - recovered);
  p.rechallenge = Math.max(0, p.rechallenge - recovered);
  p.think -= dt;
  if (!p.keeper) return;
  p.down = Math.max(0, p.down - dt);
  if (p.block && m.elapsed - p.block.t0 > PARAMS.GK_BLOCK_T) p.block = null;
}

/** A mate is about to pass to him. */
function awaitsPass(p: PlayerRecord, owner: PlayerRecord | null): boolean {
  if (!owner || owner === p || owner.team !== p.team) return false;
  const { kickQueue, action } = owner;
  if (kickQueue?.receiver === p.id) return true;
  return action?.kind === 'pass' && !action.contacted && action.receiver === p.id;
}

/** With aim assist the computer takes a pass for the person. */
function readControl(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const controlled = p.team === step.manualTeam && p.id === m.control;
  const assisted = controlled && m.assist.pass !== 'manual';
  const receives = assisted && !step.owner && m.passPlan?.to === p.id;
  steer.pendingPass = assisted && awaitsPass(p, step.owner);
  steer.manual = controlled && !receives && !steer.pendingPass;
}

/** Before he chooses where to go: his timers, his top speed, and a target where he stands. */
export function prelude(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  countDown(m, p, step.dt);
  p.chasing = false;
  p.covering = false;
  p.intent = p.keeper ? 'GOLEIRO' : 'POSIÇÃO';
  steer.runTop = runTop(m, p);
  steer.speed = steer.runTop;
  steer.x = p.x;
  steer.y = p.y;
  readControl(m, p, step, steer);
}
