import { FIELD, type Point, type ViewPlayer } from '#engine';
import type { Hands } from './hands.ts';
import { distance, type Sight } from './sight.ts';

/** What a person does at every look. */
export type Habit = (sight: Sight, hands: Hands) => void;

const { CY } = FIELD;
const clamp = (value: number, least: number, most: number) =>
  Math.min(most, Math.max(least, value));

/** Metres to go to the goal line. */
const toGo = ({ me, goal }: Sight): number => Math.abs(goal.x - me.x);

/** Rivals who stand between him and the goal, within a lane. */
function inTheWay({ me, goal, rivals }: Sight, width: number, far = Infinity): ViewPlayer[] {
  const d = distance(me, goal) || 1;
  const ux = (goal.x - me.x) / d;
  const uy = (goal.y - me.y) / d;
  return rivals.filter((q) => {
    const along = (q.x - me.x) * ux + (q.y - me.y) * uy;
    const beside = Math.abs((q.x - me.x) * uy - (q.y - me.y) * ux);
    return along > 0 && along < Math.min(far, d) && beside < width;
  });
}

function runAtGoal(s: Sight, hands: Hands): void {
  hands.pushTo(s.me, { x: s.goal.x + s.ahead, y: clamp(s.me.y, CY - 1.5, CY + 1.5) });
}

/** Towards the goal, bent away from whoever comes near ahead of him. */
function runRound(s: Sight, hands: Hands): void {
  const { me, goal, rivals, keeper } = s;
  const d = distance(me, goal) || 1;
  let x = (goal.x + s.ahead - me.x) / d;
  let y = (goal.y - me.y) / d;
  const gx = x;
  const gy = y;
  for (const q of keeper ? [...rivals, keeper] : rivals) {
    // Where he'll be when they meet.
    const qx = q.x + q.vx * 0.25 - me.x - me.vx * 0.25;
    const qy = q.y + q.vy * 0.25 - me.y - me.vy * 0.25;
    const near = Math.hypot(qx, qy) || 0.1;
    const reach = 4.5;
    if (near > reach || qx * gx + qy * gy < -0.5) continue;
    const side = gx * qy - gy * qx > 0 ? -1 : 1;
    const push = 1.6 * (1 - near / reach);
    x += -gy * side * push;
    y += gx * side * push;
  }
  // Not over the touchline, and into the goal rather than past it.
  if (me.y < 2 && y < 0) y = 0.3;
  if (me.y > FIELD.H - 2 && y > 0) y = -0.3;
  hands.push(x, y);
}

/** The corner away from the keeper. */
function aimAtCorner(s: Sight, hands: Hands): void {
  const low = (s.keeper?.y ?? s.me.y) > CY;
  hands.push(s.ahead, low ? -0.5 : 0.5);
}

const pressed = ({ me, rivals }: Sight, near: number): boolean =>
  rivals.some((q) => distance(q, me) < near);

/** The best mate ahead who is free; none when nobody is. */
function freeMate({ me, mates, rivals, ahead }: Sight): ViewPlayer | null {
  let best: ViewPlayer | null = null;
  let worth = 1;
  for (const q of mates) {
    const d = distance(me, q);
    if (d < 4 || d > 20) continue;
    const space = Math.min(...rivals.map((r) => distance(r, q)), 6);
    const lane = rivals.every((r) => {
      const along = ((r.x - me.x) * (q.x - me.x) + (r.y - me.y) * (q.y - me.y)) / d;
      const beside = Math.abs((r.x - me.x) * (q.y - me.y) - (r.y - me.y) * (q.x - me.x)) / d;
      return along < 0.5 || along > d + 1 || beside > 1.3;
    });
    const value = (q.x - me.x) * ahead * 0.35 + space - (lane ? 0 : 6);
    if (value > worth) {
      best = q;
      worth = value;
    }
  }
  return best;
}

function passTo(s: Sight, hands: Hands, mate: Point): void {
  hands.pushTo(s.me, mate);
  hands.press('pass');
}

/** Gets between ball and goal, goes in when near, and takes over a mate who is nearer. */
function defend(s: Sight, hands: Hands): void {
  const { me, view, mates, ahead } = s;
  const { ball } = view;
  const owner = view.players.find(({ id }) => id === ball.owner);
  const soon = { x: ball.x + ball.vx * 0.35, y: ball.y + ball.vy * 0.35 };
  if (owner && owner.team === 1) {
    const own = { x: FIELD.W / 2 - (ahead * FIELD.W) / 2, y: CY };
    const d = distance(soon, own) || 1;
    soon.x += (own.x - soon.x) / d;
    soon.y += (own.y - soon.y) / d;
  }
  hands.pushTo(me, soon);
  const mine = distance(me, soon);
  const nearest = Math.min(...mates.map((q) => distance(q, soon)), Infinity);
  if (s.ours) return;
  if (nearest + 2.5 < mine) hands.press('switch');
  else if (owner?.team === 1 && !owner.holding && distance(me, owner) < 1.7) hands.press('tackle');
  else if (!owner && mine > 3) hands.press('sprint');
}

/** A penalty into a corner; a free kick at goal from near, else to a mate. */
function takeKick(s: Sight, hands: Hands): void {
  const { view, me } = s;
  if (view.setPiece?.kind === 'penalty') {
    const side = (view.setPiece.elapsed * 7919) % 2 > 1 ? 1 : -1;
    const aim = view.setPiece.aim || 0.01 * side;
    if (Math.abs(aim) < 1.5) {
      hands.push(0, Math.sign(aim));
      return;
    }
    hands.letGo();
    hands.shoot(0.5);
  } else if (toGo(s) < 24) {
    hands.push(s.ahead, me.y > CY ? -0.5 : 0.5);
    hands.shoot(0.4);
  } else {
    hands.push(s.ahead, 0);
    hands.press('pass');
  }
}

/** Everybody defends and takes kicks alike; they differ in what they do with the ball. */
const player =
  (withBall: Habit): Habit =>
  (s, hands) => {
    const { view, me } = s;
    const kick = view.setPiece?.kind === 'penalty' || (view.fk?.taker === me.id && !view.fk.kicked);
    if (kick) takeKick(s, hands);
    else if (s.hasBall) withBall(s, hands);
    else defend(s, hands);
  };

const alone = (s: Sight): boolean => inTheWay(s, 2.5).length === 0;

export const HABITS = {
  'runs at goal': player((s, hands) => {
    runAtGoal(s, hands);
  }),
  'runs and sprints at goal': player((s, hands) => {
    runAtGoal(s, hands);
    hands.press('sprint');
  }),
  'runs round everybody': player((s, hands) => {
    runRound(s, hands);
    if (pressed(s, 3)) hands.press('dribble');
  }),
  'lobs whenever alone': player((s, hands) => {
    if (toGo(s) < 20 && toGo(s) > 13 && alone(s)) {
      aimAtCorner(s, hands);
      hands.shoot(0);
    } else runRound(s, hands);
  }),
  'gestures all the time': player((s, hands) => {
    runAtGoal(s, hands);
    if (toGo(s) < 9) {
      aimAtCorner(s, hands);
      hands.shoot(0.3);
    } else if (inTheWay(s, 2, 3.5).length > 0) hands.press(s.me.y > CY ? 'cut' : 'feint');
  }),
  'shoots from afar': player((s, hands) => {
    if (toGo(s) < 24) {
      aimAtCorner(s, hands);
      hands.shoot(0.6);
    } else runAtGoal(s, hands);
  }),
  'passes all the time': player((s, hands) => {
    if (toGo(s) < 11) {
      aimAtCorner(s, hands);
      hands.shoot(0.3);
      return;
    }
    const mate = freeMate(s);
    if (mate) passTo(s, hands, mate);
    else runRound(s, hands);
  }),
  'shoots from near': player((s, hands) => {
    if (toGo(s) < 9) {
      aimAtCorner(s, hands);
      hands.shoot(0.2);
    } else runRound(s, hands);
  }),
  sensible: player((s, hands) => {
    const d = distance(s.me, s.goal);
    const closed = inTheWay(s, 1.2, 8).length > 0;
    if (d < 15 && !closed) {
      aimAtCorner(s, hands);
      hands.shoot(d < 9 ? 0.15 : 0.35);
      return;
    }
    const mate = pressed(s, 2.8) ? freeMate(s) : null;
    if (mate) passTo(s, hands, mate);
    else {
      runRound(s, hands);
      if (inTheWay(s, 1.5, 3).length > 0) hands.press('dribble');
    }
  }),
} satisfies Record<string, Habit>;
export type HabitName = keyof typeof HABITS;
