import { FIELD, type MatchView, type Point, type ViewPlayer } from '#engine';

/** The match as a person sees it who moves the athletes of side 0. */
export interface Sight {
  view: MatchView;
  /** His athlete. */
  me: ViewPlayer;
  hasBall: boolean;
  rivalHasBall: boolean;
  /** The sense of x towards the goal he attacks, and that goal's centre. */
  ahead: 1 | -1;
  goal: Point;
  /** In the outfield. */
  mates: ViewPlayer[];
  rivals: ViewPlayer[];
  /** The rivals'. */
  keeper: ViewPlayer | null;
}

/** None while he moves nobody. */
export function sightOf(view: MatchView | null): Sight | null {
  if (!view) return null;
  const me = view.players.find(({ id }) => id === view.control);
  if (!me?.active || !view.athleteControl) return null;
  const others = view.players.filter((p) => p.active && p !== me);
  const ahead = view.dir[0];
  return {
    view,
    me,
    hasBall: view.ball.owner === me.id,
    rivalHasBall: others.some((p) => p.team === 1 && p.id === view.ball.owner),
    ahead,
    goal: { x: ahead === 1 ? FIELD.W : 0, y: FIELD.CY },
    mates: others.filter((p) => p.team === 0 && !p.keeper),
    rivals: others.filter((p) => p.team === 1 && !p.keeper),
    keeper: others.find((p) => p.team === 1 && p.keeper) ?? null,
  };
}

/** Metres to go to the goal line. */
export const toGo = ({ me, goal }: Sight): number => Math.abs(goal.x - me.x);

export const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

/** `q` stands between the two, in a lane `width` to either side, within `far` metres. */
export function inLane(q: Point, from: Point, to: Point, width: number, far = Infinity): boolean {
  const d = distance(from, to) || 1;
  const dx = q.x - from.x;
  const dy = q.y - from.y;
  const along = (dx * (to.x - from.x) + dy * (to.y - from.y)) / d;
  const beside = Math.abs(dx * (to.y - from.y) - dy * (to.x - from.x)) / d;
  return along > 0 && along < Math.min(d, far) && beside < width;
}
