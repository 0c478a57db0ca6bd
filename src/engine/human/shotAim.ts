import { aberturaDaMeta, cornerFreeOf } from '../play/goalMouth.ts';
import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  type AssistMode,
  CY,
  dir,
  FIELD,
  type Match,
  netX,
  other,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';
import { lookOf, stickOr } from './person.ts';

/** The stick picks a side from here on. */
const STICK_AIMS = 0.12;

/** x of the line in the net at which the person's shots are aimed. */
export const shotX = (m: Match, p: PlayerRecord): number => netX(m, p.team, 1.5);

/** Where the stick points, wide of the goal too; a backward stick counts as the widest forward one. */
function alongStick(m: Match, p: PlayerRecord): number {
  const d = dir(m, p.team);
  const least = PARAMS.SHOT_MANUAL_MIN;
  let { x, y } = stickOr(m, lookOf(m, p), STICK_AIMS);
  if (x * d < least) {
    x = d * least;
    y = (y < 0 ? -1 : 1) * Math.sqrt(1 - least * least);
  }
  return m.ball.y + ((shotX(m, p) - m.ball.x) * y) / x;
}

/** The corner on the stick's side, or the keeper's far one while it rests. */
function chosenCorner(m: Match, p: PlayerRecord): number {
  const corner = FIELD.GOAL_W / 2 - PARAMS.SHOT_SEMI_POST;
  if (Math.abs(m.input.y) > STICK_AIMS) return CY + Math.sign(m.input.y) * corner;
  const keeper = activeKeeper(m, other(p.team));
  const left = keeper ? keeper.y > CY : p.y < CY;
  return CY + (left ? -corner : corner);
}

const AIMS: Record<AssistMode, (m: Match, p: PlayerRecord) => number> = {
  manual: alongStick,
  semi: chosenCorner,
  auto: (m, p) =>
    cornerFreeOf(activeKeeper(m, other(p.team)), aberturaDaMeta(m, p.team, p.x, p.y, p.id)),
};

/** The y, at `shotX`, at which a shot of the athlete would be aimed now. */
export const assistShotY = (m: Match, p: PlayerRecord): number => AIMS[m.assist.shot](m, p);
