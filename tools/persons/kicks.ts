import { FIELD } from '#engine';
import type { Habit } from './hands.ts';
import { RUNS } from './runs.ts';
import type { Sight } from './sight.ts';

/** At the corner away from the keeper. */
export const aim: Habit = ({ ahead, keeper, me }, hands) =>
  hands.push(ahead, (keeper ?? me).y > FIELD.CY ? -0.2 : 0.2);

/** Far enough from the middle, m, for a penalty. */
const CORNER = 2.3;

const takePenalty: Habit = ({ view, me }, hands) => {
  const aim = view.setPiece!.aim;
  if (Math.abs(aim) < CORNER) {
    hands.push(0, Math.sign(aim) || (me.number % 2 ? 1 : -1));
  } else {
    hands.letGo();
    hands.shoot(0.7);
  }
};

/** From farther away, m, few free kicks go in. */
const AT_GOAL = 18;

/** Free kicks and normal penalties: at the corner away from the keeper, or to a mate. */
const takeFreeKick: Habit = (s, hands) => {
  if (s.view.fk!.dist < AT_GOAL) {
    aim(s, hands);
    hands.shoot(1);
  } else {
    hands.push(s.ahead, 0);
    hands.press('pass');
  }
};

/** How a person takes the kick that is his now, alone with the keeper or not. */
export function kickToTake({ view, me, hasBall }: Sight): Habit | null {
  const { setPiece, fk, phase } = view;
  if (setPiece?.kind === 'penalty') return takePenalty;
  if (fk?.taker === me.id && !fk.kicked) return takeFreeKick;
  return hasBall && (setPiece || phase === 'shootout') ? RUNS['runs aside and shoots'] : null;
}
