import { clamp } from '#common';
import {
  FIELD,
  type MatchEvent,
  type MatchView,
  OUTCOME_STAGES,
  PARAMS,
  type Side,
  type Stage,
  type ViewPlayer,
} from '#engine';
import { type CameraMode, type ShotKind, shotKind } from '../base/baseCamera.ts';
import type { CameraShot } from '../base/ceremony/shots.ts';
import { controlled } from '../base/controlled.ts';
import type { DrawnView } from '../base/drawnView.ts';
import { type Point3, sceneX, sceneZ } from '../base/space.ts';
import { asideOf, fitFov, type PlannedShot, plan } from './cameraPlan.ts';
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
/** Stages in which nothing is missed while a keeper has his moment. */
const PAUSES: readonly Stage[] = ['setpiece-result', 'interval', 'finished'];
/** Seconds after a kick without a goal from and to which its keeper is seen. */
const SAVED = { from: 0.5, until: 2.2 };
/** Stages in which the ball comes to lie in the net. */
const IN_NET: readonly Stage[] = ['goal', 'finished'];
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
  /** From where a keeper is seen: the camera goes along with him and never round him. */
  private aside = 0;
  /** The match's time when the ball began to fall. */
  private fallsSince: number | null = null;
  /** The keeper whom the last kick of its own was taken against, and the match's time after it. */
  private keeper: { id: string; since: number } | null = null;

  /** A ceremony's shot is taken as it is; from there the camera returns to the match. */
  present(shot: CameraShot): CameraShot {
    this.cutTo(shot);
    this.exit = 1;
    this.seen = null;
    return shot;
  }

  /** Takes in what has happened in the match. */
  observe(view: MatchView, events: readonly MatchEvent[]): void {
    for (const event of events) {
      if (event.kind !== 'set-piece-result') continue;
      const keeper = keeperAgainst(view, event.attackingTeam);
      this.keeper = keeper && { id: keeper.id, since: view.elapsed };
    }
  }

  /** The match's shot in this frame; `cut`: it doesn't come from the last one. */
  follow(view: DrawnView, mode: CameraMode, aspect: number, dt: number, cut: boolean): CameraShot {
    const keeper = this.keeperInFocus(view);
    const subjects = keeper ? [at(keeper)] : subjectsOf(view, mode);
    const seen = subjects[0]!;
    const shot = keeper ? 'close' : this.shotFor(view, mode);
    const cuts = cut || this.breaksOff(seen, shot);
    this.seen = seen;
    this.shot = shot;
    if (cuts && keeper) this.aside = freeSide(view, keeper);
    const { towards, aside } = this;
    const ahead = keeper && !cuts ? [at(goingTo(keeper, LATE))] : subjects;
    const inNet = !keeper && IN_NET.includes(view.stage);
    const wanted = plan({ shot, aspect, subjects: ahead, towards, aside, inNet });
    if (!cuts) return this.glideTo(wanted, seen, aspect, dt);
    this.exit = 0;
    this.cutTo(wanted);
    return wanted;
  }

  /** What is seen was put somewhere else, or is seen from the other side. */
  private breaksOff(seen: Point3, shot: PlannedShot): boolean {
    const { seen: last, shot: before, exit } = this;
    const put =
      last !== null && Math.hypot(seen.x - last.x, seen.y - last.y, seen.z - last.z) > PUT;
    return put || (!exit && APART.some((one) => (shot === one) !== (before === one)));
  }

  private glideTo(wanted: CameraShot, seen: Point3, aspect: number, dt: number): CameraShot {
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
  keeperInFocus({ stage, elapsed, replay, players }: DrawnView): ViewPlayer | null {
    const { keeper } = this;
    if (!keeper || replay || !PAUSES.includes(stage)) return null;
    const age = elapsed - keeper.since;
    if (age < SAVED.from || age >= SAVED.until) return null;
    return players.find(({ id, active }) => id === keeper.id && active) ?? null;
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
    if (!taker && OUTCOME_STAGES.includes(view.stage)) return this.shot;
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

const keeperAgainst = ({ players }: MatchView, attackers: Side) =>
  players.find((p) => p.active && p.keeper && p.team !== attackers) ?? null;

/** Metres from the way between camera and keeper at which somebody hides him. */
const HIDES = 0.7;

/** From where to see him: as it is best there, or from beside that when somebody stands before him. */
function freeSide({ players }: DrawnView, keeper: ViewPlayer): number {
  const best = asideOf(at(keeper));
  const isFree = (aside: number) => {
    // Across and towards the camera, as parts of 1.
    const across = 1 / Math.hypot(1, aside);
    const along = aside * across;
    return players.every(({ id, active, x, y }) => {
      const [dx, dy] = [x - keeper.x, y - keeper.y];
      const isBefore = active && id !== keeper.id && dx * along + dy * across > 0;
      return !isBefore || Math.abs(dx * across - dy * along) > HIDES;
    });
  };
  return [best, best + 1, best - 1].find(isFree) ?? best;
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
  if (replay || OUTCOME_STAGES.includes(stage)) return subjects;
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
