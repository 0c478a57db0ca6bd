import { updateClock } from './flow/clock.ts';
import { offFieldStep } from './motion/offField.ts';
import { processSanctions } from './rules/booking.ts';
import { fieldSubStep } from './rules/fieldSub.ts';
import { aiMentalityTick, applyMentalityPending } from './rules/mentality.ts';
import { rotationPendingTick, rotationTick } from './rules/rotation.ts';
import { aiCardTick } from './rules/secretCardsCpu.ts';
import { STAGE_STEPS } from './stages.ts';
import { canAct, clearInteractions, type Match, PARAMS } from './state/index.ts';

/** The only way time passes in a match. */
export function step(m: Match, dt: number = PARAMS.STEP): void {
  if (!canAct(m)) clearInteractions(m);
  if (m.finished) return;
  m.tick++;
  m.elapsed += dt;
  m.eventTime = Math.max(0, m.eventTime - dt);
  updateClock(m, dt);
  if (!canAct(m)) clearInteractions(m);
  timedRules(m, dt);
  STAGE_STEPS[m.stage](m, dt);
}

/** Rules that fall due by themselves; their order is that of their random draws. */
function timedRules(m: Match, dt: number): void {
  if (m.sanctions.length > 0) processSanctions(m);
  aiCardTick(m, dt);
  rotationTick(m);
  rotationPendingTick(m, dt);
  aiMentalityTick(m);
  applyMentalityPending(m);
  fieldSubStep(m);
  offFieldStep(m, dt);
}
