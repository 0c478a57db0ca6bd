import { FIELD } from '#engine';
import type { Habit } from './hands.ts';
import { distance, type Sight, toGo } from './sight.ts';

const { CY, GOAL_W } = FIELD;

/** Where shots at a corner cross the goal line, from the middle. */
const CORNER = GOAL_W / 2 - 0.6;
/** A person knows how late he sees things, and looks so far ahead, s. */
const AHEAD = 0.2;

/** The corner that the keeper leaves more open, and how far from him a shot at it would pass. */
function openCorner({ me, keeper, goal }: Sight): { side: 1 | -1; open: number } {
  if (!keeper) return { side: 1, open: Infinity };
  const x = me.x + me.vx * AHEAD;
  const y = me.y + me.vy * AHEAD;
  const keeperX = keeper.x + keeper.vx * AHEAD;
  const keeperY = keeper.y + keeper.vy * AHEAD;
  const part = (keeperX - x) / (goal.x - x);
  if (part <= 0) return { side: keeperY > CY ? -1 : 1, open: Infinity };
  const past = (side: 1 | -1) => (y + (CY + side * CORNER - y) * part - keeperY) * side;
  return past(1) > past(-1) ? { side: 1, open: past(1) } : { side: -1, open: past(-1) };
}

/** Does something else until a corner is so open; near the end of his time he shoots in any case. */
const shooter =
  (open: number, from: number, before: Habit): Habit =>
  (s, hands) => {
    const corner = openCorner(s);
    const near = toGo(s) < from;
    const late = (s.view.setPiece ?? s.view.shootout)!.elapsed > 4;
    if ((near && corner.open > open) || late) {
      hands.push(0.5 * s.ahead, corner.side);
      hands.strike();
    } else before(s, hands);
  };

/** At one corner from so far away, whatever the keeper does. */
const shootAt =
  (side: 1 | -1, from: number, before: Habit): Habit =>
  (s, hands) => {
    if (toGo(s) < from) {
      hands.push(0.5 * s.ahead, side);
      hands.strike();
    } else before(s, hands);
  };

/** To a place so far from the goal line, and from the middle. */
const runTo =
  (depth: number, aside: number): Habit =>
  ({ me, goal, ahead }, hands) => {
    hands.charge();
    hands.pushTo(me, { x: goal.x - depth * ahead, y: CY + aside });
  };

/** Straight on until the keeper is near, then a gesture and past him. */
const beat =
  (gesture: 'cut' | 'feint', near: number): Habit =>
  ({ me, keeper, goal, ahead }, hands) => {
    if (!keeper) return;
    const side = me.y < keeper.y ? -1 : 1;
    if (distance(me, keeper) > near) {
      hands.pushTo(me, goal);
      return;
    }
    hands.pushTo(me, { x: keeper.x + ahead, y: keeper.y + 3 * side });
    hands.press(gesture);
  };

/** Ways of beating a keeper who is alone, from the middle of the pitch. */
export const RUNS = {
  'shoots from afar': shooter(0.8, 17, runTo(0, 0)),
  'runs aside and shoots': shooter(0.9, 15, runTo(6, 4.5)),
  'runs wide and shoots': shooter(0.9, 15, runTo(9, 8)),
  'waits for an open corner': shooter(1.2, 12, runTo(6, 4.5)),
  'cuts and shoots': shooter(0.9, 12, beat('cut', 8)),
  'same corner from 20 m': shootAt(1, 20, runTo(0, 0)),
  'same corner from 17 m': shootAt(1, 17, runTo(0, 0)),
  'same corner from 14 m': shootAt(1, 14, runTo(0, 0)),
  'same corner from 11 m': shootAt(1, 11, runTo(0, 0)),
  'same corner from 8 m': shootAt(1, 8, runTo(0, 0)),
  'feints and shoots': shooter(0.9, 12, beat('feint', 8)),
} satisfies Record<string, Habit>;
export type RunName = keyof typeof RUNS;
