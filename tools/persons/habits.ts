import { FIELD, type Point, type ViewPlayer } from '#engine';
import type { Habit, Hands } from './hands.ts';
import { aim, kickToTake } from './kicks.ts';
import { distance, inLane, type Sight, toGo } from './sight.ts';
import { useSpecials } from './specials.ts';

const { CY, H, W } = FIELD;

/** No rival stands in a lane to the goal, `width` to either side, for the next `far` metres. */
const isOpen = ({ me, goal, rivals }: Sight, width: number, far: number = W): boolean =>
  !rivals.some((q) => inLane(q, me, goal, width, far));

const isPressed = ({ me, rivals }: Sight, near: number): boolean =>
  rivals.some((q) => distance(q, me) < near);

const runAtGoal: Habit = ({ me, goal, ahead }, hands) => {
  hands.pushTo(me, { x: goal.x + ahead, y: Math.min(CY + 1.5, Math.max(CY - 1.5, me.y)) });
};

/** Rivals push the way to goal aside from here on, m, and by so much when they are close. */
const BEND_FROM = 4.5;
const BEND = 1.6;
/** Seconds by which he looks ahead. */
const LOOK_AHEAD = 0.25;

const runRound: Habit = ({ me, goal, ahead, rivals, keeper }, hands) => {
  const d = distance(me, goal) || 1;
  const ux = (goal.x + ahead - me.x) / d;
  const uy = (goal.y - me.y) / d;
  let x = ux;
  let y = uy;
  for (const q of keeper ? [...rivals, keeper] : rivals) {
    const dx = q.x - me.x + (q.vx - me.vx) * LOOK_AHEAD;
    const dy = q.y - me.y + (q.vy - me.vy) * LOOK_AHEAD;
    const near = Math.hypot(dx, dy);
    if (near > BEND_FROM || dx * ux + dy * uy < -0.5) continue;
    const side = ux * dy - uy * dx > 0 ? 1 : -1;
    const push = BEND * (1 - near / BEND_FROM) * side;
    x += uy * push;
    y -= ux * push;
  }
  // Along the touchline, not over it.
  if ((me.y < 2 && y < 0) || (me.y > H - 2 && y > 0)) y = 0;
  hands.push(x, y);
};

/** Nearer to the goal line, m, nobody has the time to charge. */
const AT_ONCE = 10;

/** The stick keeps pointing at the goal while he charges. */
function shoot(s: Sight, hands: Hands, power: number): void {
  aim(s, hands);
  hands.shoot(toGo(s) < AT_ONCE ? Math.min(power, 0.15) : power);
}

/** Shoots on the run from here, m, if he can; otherwise he does something else. */
const orShoot =
  (from: number, power: number, otherwise: Habit, mayShoot = (_: Sight) => true): Habit =>
  (s, hands) => {
    if (hands.charging || (toGo(s) < from && mayShoot(s))) shoot(s, hands, power);
    else otherwise(s, hands);
  };

/** Holds the button all the way, and lets go so far from the goal line, m. */
const chargeUntil =
  (from: number, otherwise: Habit): Habit =>
  (s, hands) => {
    hands.charge();
    if (toGo(s) < from) {
      aim(s, hands);
      hands.strike();
    } else otherwise(s, hands);
  };

/** A mate with room whom a pass reaches, the farther ahead the better. */
function freeMate({ me, mates, rivals, ahead }: Sight, leastGain: number): ViewPlayer | null {
  const gain = (q: Point) => (q.x - me.x) * ahead;
  const free = mates.filter(
    (q) =>
      gain(q) > leastGain &&
      distance(me, q) < 18 &&
      !rivals.some((r) => distance(r, q) < 3 || inLane(r, me, q, 1.3)),
  );
  return free.sort((a, b) => gain(b) - gain(a))[0] ?? null;
}

const orPass =
  (leastGain: number, otherwise: Habit, mayPass = (_: Sight) => true): Habit =>
  (s, hands) => {
    const mate = mayPass(s) ? freeMate(s, leastGain) : null;
    if (!mate) {
      otherwise(s, hands);
      return;
    }
    hands.pushTo(s.me, mate);
    hands.press('pass');
  };

/** In the lead he takes the ball to the nearest corner ahead, and keeps his body before it. */
const orKeepBall =
  (otherwise: Habit): Habit =>
  (s, hands) => {
    const { view, me, goal } = s;
    if (view.score[0] > view.score[1]) hands.pushTo(me, { x: goal.x, y: me.y > CY ? H : 0 });
    else otherwise(s, hands);
  };

const dribble: Habit = (s, hands) => {
  runRound(s, hands);
  if (!isOpen(s, 1.5, 3)) hands.press('dribble');
};

/** Gets between ball and goal, tackles when near, and takes over a mate who is nearer. */
const defend: Habit = ({ me, view, mates, ahead, goal }, hands) => {
  const { ball } = view;
  const owner = view.players.find(({ id }) => id === ball.owner);
  const rivals = owner?.team === 1;
  const soon = { x: ball.x + ball.vx * 0.35, y: ball.y + ball.vy * 0.35 };
  if (rivals) {
    const own = { x: goal.x - ahead * W, y: CY };
    const d = distance(soon, own) || 1;
    soon.x += (own.x - soon.x) / d;
    soon.y += (own.y - soon.y) / d;
  }
  if (owner?.team === 0) {
    // Only a keeper keeps the ball from him, and wants to see him run.
    hands.push(ahead, me.y > CY ? 0.3 : -0.3);
    return;
  }
  hands.pushTo(me, soon);
  const mine = distance(me, soon);
  if (mates.some((q) => distance(q, soon) + 2.5 < mine)) hands.press('switch');
  else if (rivals && !owner.holding && distance(me, owner) < 1.7) hands.press('tackle');
  else if (!owner && mine > 3) hands.press('sprint');
};

/** Everybody defends and takes kicks alike; they differ with the ball in play. */
const player =
  (withBall: Habit): Habit =>
  (s, hands) => {
    const now = kickToTake(s) ?? (s.hasBall ? withBall : defend);
    now(s, hands);
  };

const habits = {
  'runs at goal': runAtGoal,
  'sprints at goal': (s, hands) => {
    runAtGoal(s, hands);
    hands.press('sprint');
  },
  'runs round everybody': dribble,
  'lobs whenever alone': orShoot(20, 0, runRound, (s) => toGo(s) > 13 && isOpen(s, 2.5)),
  'gestures all the time': orShoot(9, 0.3, (s, hands) => {
    runAtGoal(s, hands);
    if (!isOpen(s, 2, 3.5)) hands.press(s.me.y > CY ? 'cut' : 'feint');
  }),
  'shoots from afar': orShoot(24, 0.6, runAtGoal),
  'charges on the run': chargeUntil(10, runRound),
  'charges until he is near': chargeUntil(5, runRound),
  'shoots from near': orShoot(9, 0.2, runRound),
  'passes all the time': orShoot(11, 0.3, orPass(-8, runRound)),
  'passes well': orShoot(13, 0.45, orPass(3, dribble), (s) => isOpen(s, 1, 5)),
  'keeps the ball in a corner': orKeepBall(orShoot(13, 0.45, dribble, (s) => isOpen(s, 1, 5))),
  'never passes': orShoot(13, 0.45, dribble, (s) => isOpen(s, 1, 5)),
  // A bit of everything.
  sensible: orShoot(
    13,
    0.45,
    orPass(5, dribble, (s) => isPressed(s, 2.2) && !isOpen(s, 1.5, 5)),
    (s) => isOpen(s, 1, 5),
  ),
} satisfies Record<string, Habit>;

export type HabitName = keyof typeof habits;
const players = Object.fromEntries(
  Object.entries(habits).map(([name, withBall]) => [name, player(withBall)]),
) as Record<HabitName, Habit>;

export const HABITS: Readonly<typeof players> = {
  ...players,
  // Who has only one habit thinks of no card and no president.
  sensible(s, hands) {
    useSpecials(s, hands);
    players.sensible(s, hands);
  },
};
