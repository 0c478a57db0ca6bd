import { clamp } from '#common';
import { FIELD, type MatchView, PARAMS } from '#engine';
import { type CameraMode, type DrawnView, type ShotKind, shotKind } from '../base/baseCamera.ts';
import type { CameraShot } from '../base/ceremony/shots.ts';
import { controlled } from '../base/controlled.ts';
import { type Point3, sceneX, sceneZ } from '../base/space.ts';
import { fitFov, type PlannedShot, plan } from './cameraPlan.ts';
import { Glide } from './glide.ts';

/** How fast the camera follows the play, per second. */
const PACE = 4;
/** Seconds by which it looks ahead of the ball, since it comes late. */
const AHEAD = 0.3;
/** A ball that is so much further on in the next frame was put there, m: that is another shot. */
const PUT = 5;
/** Share of the half picture that the ball never leaves. */
const EDGE = 0.92;
/** Seconds of the ball's fall that television shows from close by. */
const FALL = 2.4;
/** Seconds in which the camera is back from a ceremony. */
const RETURN = 1.4;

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

/** Leads the camera through a match in the modelled hall. */
export class CameraDirector {
  /** 1 during a ceremony, then down to 0 while the camera returns from it. */
  exit = 0;
  private readonly eye = new Glide();
  private readonly target = new Glide();
  /** Its angle, as a point's x. */
  private readonly lens = new Glide();
  private ball: Point3 | null = null;
  private shot: PlannedShot = 'tv';
  /** The match's time when the ball began to fall. */
  private fallsSince: number | null = null;

  /** A ceremony's shot is taken as it is; from there the camera returns to the match. */
  present(shot: CameraShot): CameraShot {
    this.cutTo(shot);
    this.exit = 1;
    this.ball = null;
    return shot;
  }

  /** The match's shot in this frame; `cut`: it doesn't come from the last one. */
  follow(view: DrawnView, mode: CameraMode, aspect: number, dt: number, cut: boolean): CameraShot {
    const ball = at(view.ball, view.ball.z + PARAMS.BALL_RADIUS);
    const last = this.ball;
    this.ball = ball;
    const subjects = [ball, ...others(view, mode)];
    const shot = this.shotFor(view, mode);
    const wanted = plan({ shot, aspect, subjects });
    const put =
      last !== null && Math.hypot(ball.x - last.x, ball.y - last.y, ball.z - last.z) > PUT;
    // From behind the taker it would swing round half the pitch.
    const turns = !this.exit && (shot === 'penalty') !== (this.shot === 'penalty');
    this.shot = shot;
    if (cut || put || turns) {
      this.exit = 0;
      this.cutTo(wanted);
      return wanted;
    }
    this.exit = Math.max(0, this.exit - dt / RETURN);
    this.eye.follow(wanted.eye, PACE, dt);
    this.target.follow(wanted.target, PACE, dt);
    this.lens.follow({ x: wanted.fov, y: 0, z: 0 }, PACE, dt);
    const { eye, target, lens } = this;
    // Whatever else comes late, the ball is seen.
    const fov = this.exit ? lens.x : Math.max(lens.x, fitFov(eye, target, [ball], aspect, EDGE));
    return { eye, target, fov };
  }

  private cutTo({ eye, target, fov }: CameraShot): void {
    this.eye.jump(eye);
    this.target.jump(target);
    this.lens.jump({ x: fov, y: 0, z: 0 });
  }

  private shotFor(view: DrawnView, mode: CameraMode): PlannedShot {
    const falls = this.falls(view);
    // What came out of a kick of its own is seen from where that was.
    if (view.stage === 'setpiece-result') return this.shot;
    if (view.setPiece?.kind === 'penalty') return 'penalty';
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

/** Who and what is to be seen beside the ball, and where that is going. */
function others(view: DrawnView, mode: CameraMode): Point3[] {
  const { ball, replay, stage } = view;
  const next = {
    x: clamp(ball.x + AHEAD * ball.vx, 0, FIELD.W),
    y: clamp(ball.y + AHEAD * ball.vy, 0, FIELD.H),
  };
  if (replay || stage === 'setpiece-result') return [at(next)];
  // From very close the next one would be too far away.
  const receiver = mode === 'detail' ? null : receiverOf(view);
  return [next, controlled(view), receiver, ...duel(view)].flatMap((p) => (p ? at(p) : []));
}

/** Who takes a kick of its own, and the goal that he aims at. */
function duel({ setPiece, shootout, dir, players }: MatchView): Place[] {
  const taker = players.find(({ id }) => id === (setPiece ?? shootout)?.taker);
  if (!taker) return [];
  return [taker, { x: dir[taker.team] > 0 ? FIELD.W : 0, y: FIELD.CY }];
}

/** Whom the ball is on its way to, or would be if the person passed now. */
function receiverOf({ aim, pass, players }: MatchView): Place | null {
  const to = aim?.pass?.id ?? pass?.to;
  return players.find(({ id, active }) => id === to && active) ?? null;
}
