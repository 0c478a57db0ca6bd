import { execTarget } from '../ball/astray.ts';
import { carrierOf, pass, shotSpeed } from '../human/kicks.ts';
import { towardsStick } from '../human/passAim.ts';
import { shotX } from '../human/shotAim.ts';
import { sprint } from '../human/skillMoves.ts';
import { acceptIf, DECISIONS, MOVES } from '../human/submit.ts';
import { presidentEligible } from '../rules/president.ts';
import { CY, type Handlers, type Match, penaltyTakerLocked, refuse } from '../state/index.ts';
import { kick } from './kick.ts';

/** A shot aims so far from the middle of the goal, m: with the stick at its end, and at rest. */
const STICK_ASIDE = 2.1;
const ASIDE = 1.9;

/** A shot where the stick points, or into the near half of the goal. */
function shoot(m: Match, power: unknown): boolean {
  const p = carrierOf(m);
  if (!p) return false;
  const speed = shotSpeed(m, power);
  const x = shotX(m, p);
  if (penaltyTakerLocked(m, p)) {
    return kick(m, p, { x, y: CY + m.setPiece!.aim, speed, shot: true });
  }
  const stick = m.input.y;
  const near = p.y < CY ? -ASIDE : ASIDE;
  const y = CY + (Math.abs(stick) > 0.12 ? stick * STICK_ASIDE : near);
  const aim = execTarget(m, p, x, y, 'chute');
  return kick(m, p, { ...aim, speed, shot: true });
}

/** A pass is played to where its receiver is so much later, s. */
const PASS_LEAD = 0.2;

/** Ahead as well, unless the stick says forwards or back. */
const passAim = towardsStick((m) => m.input.x === 0, PASS_LEAD);

export const moves: Handlers = {
  pass: (m) => acceptIf(pass(m, passAim), 'no-ball'),
  shoot: (m, { power }) => acceptIf(shoot(m, power), 'no-ball'),
  dribble: (m) => acceptIf(sprint(m) !== null, 'cooldown'),
  switch: MOVES.switch,
};

export const decisions: Handlers = {
  takeKick: DECISIONS.takeKick,
  playCard: DECISIONS.playCard,
  presidentPenalty: (m, payload, team) =>
    presidentEligible(m, team)
      ? DECISIONS.presidentPenalty(m, payload, team)
      : refuse('not-eligible'),
  rotationAnswer: DECISIONS.rotationAnswer,
};
