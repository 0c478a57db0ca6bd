import { clamp } from '#common';
import {
  type EventOf,
  FIELD,
  type MatchEvent,
  type MatchView,
  PARAMS,
  type Side,
  type Stage,
  type ViewPlayer,
} from '#engine';
import { GESTURES } from '../assetContract.ts';
import { type CameraMode, type DrawnView, type ShotKind, shotKind } from '../base/baseCamera.ts';
import type { CameraShot } from '../base/ceremony/shots.ts';
import { controlled } from '../base/controlled.ts';
import { type Point3, sceneX, sceneZ } from '../base/space.ts';
import { asideOf, fitFov, type PlannedShot, plan, portrait } from './cameraPlan.ts';
import { Glide } from './glide.ts';

/** How fast the camera follows the play, per second. */
const PACE = 4;
/** Seconds by which it comes late to what goes on straight, and by which it looks ahead of the ball. */
const LATE = 2 / PACE;
const AHEAD = 0.3;
/** What is seen and so much further on in the next frame was put there, m: that is another shot. */
const PUT = 5;
/** Share of the half picture that the ball never leaves. */
const EDGE = 0.92;
/** Seconds of the ball's fall that television shows from close by. */
const FALL = 2.4;
/** Seconds in which the camera is back from a ceremony. */
const RETURN = 1.4;
/** Stages in which nothing is missed while somebody celebrates: the ball is in the net by then. */
const PAUSES: readonly Stage[] = ['setpiece-result', 'restart', 'interval', 'finished'];
/** Seconds after a goal, and after a kick without one, from and to which its hero is seen. */
const CELEBRATED = [0, GESTURES.Celebrate.length] as const;
const SAVED = [0.5, 2.2] as const;
/** Stages that show what came out of a shot. */
const OUTCOMES: readonly Stage[] = ['goal', 'setpiece-result', 'finished'];
/** Shots that the camera changes to and from by a cut: it would swing round half the pitch. */
const APART: readonly PlannedShot[] = ['penalty', 'run', 'close'];

/** Special moments are seen from close by; from above, the base camera sees the match. */
const SHOTS: Readonly<Record<ShotKind, PlannedShot>> = {
  tv: 'tv',
  tactical: 'tv',
  action: 'action',
  detail: 'detail',
  replay: 'action',
  setPiece: 'action',
  dice: 'drop',
};

type Place = Pick<Point3, 'x' | 'y'>;

/** Whoever is looked at from this height on stands above the card with the result. */
const OVER_RESULT = 0.5;

/** A place of the pitch, at the height of an athlete's middle or another one. */
const at = ({ x, y }: Place, height = 0.8): Point3 => ({ x: sceneX(x), y: height, z: sceneZ(y) });

/** While it is chosen who goes on, everybody waits for the ball in the middle. */
const CHOICES: readonly Stage[] = ['dice-select', 'matchball-select', 'shootout-select'];
const MIDDLE = at({ x: FIELD.CX, y: FIELD.CY });

/** Leads the camera through a match in the modelled hall. */
export class CameraDirector {
  /** 1 during a ceremony, then down to 0 while the camera returns from it. */
  exit = 0;
  private readonly eye = new Glide();
  private readonly target = new Glide();
  /** Its angle, as a point's x. */
  private readonly lens = new Glide();
  /** The ball, or whoever is followed instead. */
  private seen: Point3 | null = null;
  private shot: PlannedShot = 'tv';
  /** The way that the last kick of its own went. */
  private towards: 1 | -1 = 1;
  /** From where whoever has his moment is seen: the camera goes along with him and never round him. */
  private aside = 0;
  /** The match's time when the ball began to fall. */
  private fallsSince: number | null = null;
  /** Whose moment it is, and from when to when by the match's time. */
  private hero: { id: string; from: number; until: number } | null = null;

  /** A ceremony's shot is taken as it is; from there the camera returns to the match. */
  present(shot: CameraShot): CameraShot {
    this.cutTo(shot);
    this.exit = 1;
    this.seen = null;
    return shot;
  }

  /** Takes in what has happened in the match. */
  observe(view: MatchView, events: readonly MatchEvent[]): void {
    const { elapsed } = view;
    for (const event of events) {
      const hero = heroAfter(view, event);
      if (!hero) continue;
      const [from, until] = event.kind === 'set-piece-result' ? SAVED : CELEBRATED;
      this.hero = { id: hero.id, from: elapsed + from, until: elapsed + until };
    }
  }

  /** The match's shot in this frame; `cut`: it doesn't come from the last one. */
  follow(view: DrawnView, mode: CameraMode, aspect: number, dt: number, cut: boolean): CameraShot {
    const hero = this.heroOf(view);
    const height = view.finished ? OVER_RESULT : undefined;
    const subjects = hero ? [at(hero, height)] : subjectsOf(view, mode);
    const seen = subjects[0]!;
    const shot = hero ? 'close' : this.shotFor(view, mode);
    const last = this.seen;
    const put =
      last !== null && Math.hypot(seen.x - last.x, seen.y - last.y, seen.z - last.z) > PUT;
    const turns = !this.exit && APART.some((one) => (shot === one) !== (this.shot === one));
    this.seen = seen;
    this.shot = shot;
    const cuts = cut || put || turns;
    if (cuts && hero) this.aside = freeSide(view, hero);
    const { towards, aside } = this;
    const ahead = hero && !cuts ? [at(goingTo(hero, LATE), height)] : subjects;
    const wanted = plan({ shot, aspect, subjects: ahead, towards, aside });
    if (cuts) {
      this.exit = 0;
      this.cutTo(wanted);
      return wanted;
    }
    this.exit = Math.max(0, this.exit - dt / RETURN);
    this.eye.follow(wanted.eye, PACE, dt);
    this.target.follow(wanted.target, PACE, dt);
    this.lens.follow({ x: wanted.fov, y: 0, z: 0 }, PACE, dt);
    const { eye, target, lens } = this;
    // Whatever else comes late, that is seen.
    const fov = this.exit ? lens.x : Math.max(lens.x, fitFov(eye, target, [seen], aspect, EDGE));
    return { eye, target, fov };
  }

  /** Who is followed instead of the ball while nothing is played. */
  private heroOf({ stage, elapsed, replay, players }: DrawnView): ViewPlayer | null {
    const { hero } = this;
    if (!hero || replay || !PAUSES.includes(stage)) return null;
    if (elapsed < hero.from || elapsed >= hero.until) return null;
    return players.find(({ id, active }) => id === hero.id && active) ?? null;
  }

  private cutTo({ eye, target, fov }: CameraShot): void {
    this.eye.jump(eye);
    this.target.jump(target);
    this.lens.jump({ x: fov, y: 0, z: 0 });
  }

  private shotFor(view: DrawnView, mode: CameraMode): PlannedShot {
    const falls = this.falls(view);
    const taker = takerOf(view);
    // What came out of a shot is seen from where that was.
    if (!taker && OUTCOMES.includes(view.stage)) return this.shot;
    if (taker) {
      this.towards = view.dir[taker.team];
      return view.setPiece?.kind === 'penalty' ? 'penalty' : 'run';
    }
    if (mode === 'detail') return 'detail';
    const shot = SHOTS[shotKind(view, mode)];
    return shot === 'tv' && falls ? 'drop' : shot;
  }

  private falls({ stage, elapsed }: MatchView): boolean {
    if (stage !== 'drop') this.fallsSince = null;
    else this.fallsSince ??= elapsed;
    return stage === 'countdown' || (this.fallsSince !== null && elapsed - this.fallsSince < FALL);
  }
}

/** Whose moment it is when something has happened. */
function heroAfter(view: MatchView, event: MatchEvent): ViewPlayer | null {
  switch (event.kind) {
    case 'goal':
      return scorerOf(view, event);
    case 'set-piece-result':
      return keeperAgainst(view, event.attackingTeam);
    case 'finished':
      // A MatchBall's last goal is its scorer's; in a shootout each side has one man left.
      if (event.conclusion === 'matchball') return null;
      return view.players.find((p) => p.active && p.team === event.team) ?? null;
    default:
      return null;
  }
}

/** A president is gone at once, and nobody cheers a goal of his own: then it's who is next to the ball. */
function scorerOf({ players, ball }: MatchView, { team, lastTouch }: EventOf<'goal'>) {
  const away = ({ id, x, y }: ViewPlayer) =>
    id === lastTouch ? -1 : Math.hypot(x - ball.x, y - ball.y);
  const own = players.filter((p) => p.active && p.team === team);
  return own.sort((a, b) => away(a) - away(b))[0] ?? null;
}

const keeperAgainst = ({ players }: MatchView, attackers: Side) =>
  players.find((p) => p.active && p.keeper && p.team !== attackers) ?? null;

/** From where to see him: as it is best there, or from beside that when fewer are nearer than he is. */
function freeSide({ players }: DrawnView, hero: ViewPlayer): number {
  const best = asideOf(at(hero));
  const others = players.filter(({ id, active }) => active && id !== hero.id);
  const nearer = (aside: number) => {
    const { eye } = portrait(at(hero), aside);
    const away = (p: ViewPlayer) => Math.hypot(sceneX(p.x) - eye.x, sceneZ(p.y) - eye.z);
    return others.filter((other) => away(other) < away(hero)).length;
  };
  const sides = [best, best + 1, best - 1, best + 2, best - 2];
  return sides.sort((a, b) => nearer(a) - nearer(b))[0]!;
}

/** Where a ball or an athlete will be after so many seconds. */
const goingTo = (
  { x, y, vx, vy }: Pick<ViewPlayer, 'x' | 'y' | 'vx' | 'vy'>,
  seconds: number,
): Place => ({
  x: clamp(x + seconds * vx, 0, FIELD.W),
  y: clamp(y + seconds * vy, 0, FIELD.H),
});

/** The ball, where it is going, and who is to be seen beside it. */
function subjectsOf(view: DrawnView, mode: CameraMode): Point3[] {
  const { ball, replay, stage } = view;
  if (CHOICES.includes(stage)) return [MIDDLE];
  const subjects = [at(ball, ball.z + PARAMS.BALL_RADIUS), at(goingTo(ball, AHEAD))];
  if (replay || OUTCOMES.includes(stage)) return subjects;
  // From very close the next one would be too far away.
  const receiver = mode === 'detail' ? null : receiverOf(view);
  for (const p of [controlled(view), receiver, ...duel(view)]) if (p) subjects.push(at(p));
  return subjects;
}

/** Who takes a kick of its own. */
const takerOf = ({ setPiece, shootout, players }: MatchView): ViewPlayer | undefined =>
  players.find(({ id }) => id === (setPiece ?? shootout)?.taker);

/** He, and the goal that he aims at. */
function duel(view: MatchView): Place[] {
  const taker = takerOf(view);
  return taker ? [taker, { x: view.dir[taker.team] > 0 ? FIELD.W : 0, y: FIELD.CY }] : [];
}

/** Whom the ball is on its way to, or would be if the person passed now. */
function receiverOf({ aim, pass, players }: MatchView): Place | null {
  const to = aim?.pass?.id ?? pass?.to;
  return players.find(({ id, active }) => id === to && active) ?? null;
}
