import type { Pass } from '../play/physicsPass.ts';
import { clamp, type Match } from '../state/index.ts';

/** Per second that the button is held. */
const CHARGE_RATE = 0.85;

/** The person charges a shot while his athlete has the ball. */
export function chargeShot(m: Match, { owner, manualTeam, dt }: Pass): void {
  if (!m.input.charge || !owner || owner.id !== m.control || owner.team !== manualTeam) return;
  m.charge = clamp(m.charge + CHARGE_RATE * dt, 0, 1);
}
