import { keeperShot } from '../keeper/shot.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import { keeperBisector } from '../squad/keeperBisector.ts';
import { exitPoint } from '../squad/subZone.ts';
import { type Match, PARAMS, type PlayerRecord } from '../state/index.ts';

/** An athlete on his way off through the substitution zone; he hurries when the keeper waits. */
export function leavingBranch(m: Match, p: PlayerRecord, _step: StepView, steer: Steer): void {
  const exit = exitPoint(p.team);
  const keeperWaits = m.gkSub?.[p.team].dir === 'in';
  steer.x = exit.x;
  steer.y = exit.y;
  steer.speed = keeperWaits ? Math.max(steer.runTop, PARAMS.SUB_RUN) : PARAMS.SUB_JOG;
  p.intent = 'SAI PARA A TROCA';
  if (p.keeper) p.gkState = 'EXIT';
}

/** A keeper on his way back to goal saves what he can. */
export function enteringBranch(m: Match, p: PlayerRecord, _step: StepView, steer: Steer): void {
  const spot = keeperBisector(m, p.team, PARAMS.GK_DEPTH_MIN + 0.4);
  steer.x = spot.x;
  steer.y = spot.y;
  steer.speed = PARAMS.SUB_RUN;
  p.intent = 'VOLTA PARA A META';
  p.gkState = 'ENTER';
  keeperShot(m, p, steer);
}
