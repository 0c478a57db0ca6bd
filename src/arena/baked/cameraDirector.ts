import { clamp } from '#common';
import { FIELD, type MatchView } from '#engine';
import type { CameraMode, DrawnView } from '../base/baseCamera.ts';
import { controlled } from '../base/controlled.ts';
import { type Point3, sceneX, sceneZ } from '../base/space.ts';
import type { CameraShot } from '../ceremony/shots.ts';
import { type CameraPlanRequest, fitFov, plan } from './cameraPlan.ts';
import { Glide } from './glide.ts';

/** How fast the camera follows the play, per second. */
const PACE = 4;
/** Seconds by which it looks ahead of the ball, since it comes late. */
const AHEAD = 0.3;
/** A ball that is so much further on in the next frame was put there, m: that is another shot. */
const PUT = 5;
/** Seconds of the ball's fall that are seen from close by. */
const FALL = 2.4;
/** Seconds in which the camera is back from a ceremony. */
const RETURN = 1.4;

const CHEST = 0.8;
const at = ({ x, y }: { x: number; y: number }, height = CHEST): Point3 => ({
  x: sceneX(x),
  y: height,
  z: sceneZ(y),
});

/** Leads the camera through a match in the modelled hall. */
export class CameraDirector {
  /** 1 during a ceremony, then down to 0 while the camera returns from it. */
  exit = 0;
  private readonly eye = new Glide();
  private readonly target = new Glide();
  /** Its angle, as a point's x. */
  private readonly lens = new Glide();
  private ball: Point3 | null = null;
  /** The match's time when the ball began to fall. */
  private fallsSince: number | null = null;

  /** A ceremony's shot is taken as it is; the match's camera sets out from there. */
  present(shot: CameraShot): CameraShot {
    this.cutTo(shot);
    this.exit = 1;
    this.ball = null;
    return shot;
  }

  /** The match's shot in this frame; `cut`: it doesn't come from the last one. */
  follow(view: DrawnView, mode: CameraMode, aspect: number, dt: number, cut: boolean): CameraShot {
    const request = this.request(view, mode, aspect);
    const { ball } = request;
    const last = this.ball;
    this.ball = ball;
    const wanted = plan(request);
    const put = last !== null && Math.hypot(ball.x - last.x, ball.z - last.z) > PUT;
    if (cut || put) {
      this.exit = 0;
      this.cutTo(wanted);
      return wanted;
    }
    this.exit = Math.max(0, this.exit - dt / RETURN);
    this.eye.follow(wanted.eye, PACE, dt);
    this.target.follow(wanted.target, PACE, dt);
    this.lens.follow({ x: wanted.fov, y: 0, z: 0 }, PACE, dt);
    const { eye, target, lens } = this;
    // Whatever else comes late, the ball is to be seen.
    const fov = this.exit ? lens.x : Math.max(lens.x, fitFov(eye, target, [ball], aspect));
    return { eye, target, fov };
  }

  private cutTo({ eye, target, fov }: CameraShot): void {
    this.eye.jump(eye);
    this.target.jump(target);
    this.lens.jump({ x: fov, y: 0, z: 0 });
  }

  private request(view: DrawnView, mode: CameraMode, aspect: number): CameraPlanRequest {
    const { stage, phase, ball, setPiece, players, replay } = view;
    const player = replay ? null : controlled(view);
    const taker =
      setPiece?.purpose === 'president' && stage === 'setpiece-ready'
        ? players.find(({ id }) => id === setPiece.taker)
        : null;
    const receiver = replay ? null : receiverOf(view);
    return {
      mode,
      aspect,
      ball: at(ball, Math.max(0.35, ball.z)),
      ballAhead: at(aheadOf(ball)),
      playerFocus: player && at(player),
      passFocus: receiver && at(receiver),
      presidentFocus: taker && at(taker),
      dice:
        stage === 'dice-roll' ||
        (phase === 'dice' && (stage === 'dice-select' || stage === 'countdown')),
      drop: mode === 'tv' && !replay && this.falls(view),
      replay: Boolean(replay),
      // Its result is seen from where it was.
      setPiece: (setPiece !== null && stage !== 'live') || stage === 'setpiece-result',
    };
  }

  private falls({ stage, elapsed }: MatchView): boolean {
    if (stage !== 'drop') this.fallsSince = null;
    else this.fallsSince ??= elapsed;
    return stage === 'countdown' || (stage === 'drop' && elapsed - this.fallsSince! < FALL);
  }
}

const aheadOf = ({ x, y, vx, vy }: MatchView['ball']) => ({
  x: clamp(x + AHEAD * vx, 0, FIELD.W),
  y: clamp(y + AHEAD * vy, 0, FIELD.H),
});

/** Whom the ball is on its way to, or would be if the person passed now. */
function receiverOf({ aim, pass, players }: MatchView): { x: number; y: number } | null {
  const to = aim?.pass?.id ?? pass?.to;
  return players.find(({ id, active }) => id === to && active) ?? null;
}
