/** Runs in a process of its own: a whole match as the hall's camera sees it. */
import { MathUtils, PerspectiveCamera, Vector3 } from 'three';
import { FIELD, NimbraEngine, OUTCOME_STAGES, STEP } from '#engine';
import { armedTeam } from '../../engine/match.fixture.ts';
import { testPerson } from '../../engine/person.fixture.ts';
import type { CameraMode } from '../base/baseCamera.ts';
import { controlled } from '../base/controlled.ts';
import { sceneX, sceneZ } from '../base/space.ts';
import { CameraDirector } from './cameraDirector.ts';

export interface Film {
  mode: CameraMode;
  aspect: number;
  seed: number;
}

/** What was the worst of a match. */
export interface Flaws {
  /** Frames without what they are about, and with the camera on the far side of what it looks at. */
  lost: number;
  reversed: number;
  /** Seconds of play for which the person did not see his athlete. */
  alone: number;
  /** How fast the stick's directions turned, degrees per second. */
  turned: number;
  /** Acceleration of the camera, m/s², and of the way it looks, degrees/s². */
  pushed: number;
  swung: number;
}

const STEPS = 4;
const FRAME = STEPS * STEP;
/**
 * What gets so much further in a frame was put there, m: then the camera may cut, as it may to and
 * from a kick of its own, the wait for a drop ball and whoever has his moment.
 */
const PUT = 5;

export function film({ mode, aspect, seed }: Film): Flaws {
  const match = new NimbraEngine([armedTeam('AZU'), armedTeam('RUB')], { mode: 'play', seed });
  const person = testPerson(seed);
  const director = new CameraDirector();
  const camera = new PerspectiveCamera(1, aspect, 0.1, 200);
  const flaws = { lost: 0, reversed: 0, alone: 0, turned: 0, pushed: 0, swung: 0 };
  const sees = (x: number, y: number, z: number) => {
    const at = new Vector3(sceneX(x), z, sceneZ(y)).project(camera);
    return at.z < 1 && Math.abs(at.x) < 1 && Math.abs(at.y) < 1;
  };
  let told = 0;
  let unseen = 0;
  let heading = 0;
  /** Place and direction in the last frame, and how fast they changed, unless the ball was put there. */
  let last = { eye: new Vector3(), way: new Vector3() };
  let speed: typeof last | null = null;
  let lastBall = new Vector3();
  let lastShot = '';
  let kick = false;
  for (let cut = true; !match.finished; cut = false) {
    for (let i = 0; i < STEPS; i++) {
      person(match);
      match.step();
    }
    const view = match.getView();
    const events = match.events.slice(told);
    told += events.length;
    // A throw of the dice has shots of its own.
    if (view.stage === 'dice-roll') continue;
    director.observe(view, events);
    const { eye, target, fov } = director.follow(view, mode, aspect, FRAME, cut);
    camera.fov = fov;
    camera.updateProjectionMatrix();
    camera.position.copy(eye);
    camera.lookAt(target.x, target.y, target.z);
    camera.updateMatrixWorld();

    const waits = view.stage.endsWith('-select');
    // While the ball is played, nobody takes its place.
    const keeper = view.stage === 'live' ? null : director.keeperInFocus(view);
    const { x, y, z } = waits ? { x: FIELD.CX, y: FIELD.CY, z: 0 } : view.ball;
    const isSeen = keeper ? sees(keeper.x, keeper.y, 1) : sees(x, y, z);
    if (!isSeen) flaws.lost++;
    const athlete = controlled(view);
    const plays = view.stage === 'live' && athlete !== null;
    unseen = plays && !sees(athlete.x, athlete.y, 1) ? unseen + FRAME : 0;
    flaws.alone = Math.max(flaws.alone, unseen);

    const ball = new Vector3(view.ball.x, view.ball.y, view.ball.z);
    // What came out of a kick of its own belongs to it.
    const isOutcome = OUTCOME_STAGES.includes(view.stage);
    kick = (view.setPiece ?? view.shootout) !== null || (kick && isOutcome);
    const shot = `${kick} ${keeper !== null} ${waits}`;
    const put = ball.distanceTo(lastBall) > PUT || shot !== lastShot;
    lastBall = ball;
    lastShot = shot;
    if (eye.z < target.z && !kick) flaws.reversed++;
    const now = { eye: camera.position.clone(), way: camera.getWorldDirection(new Vector3()) };
    const turn = Math.atan2(now.way.x, now.way.z);
    if (put) {
      speed = null;
    } else {
      const moved = {
        eye: now.eye.clone().sub(last.eye).divideScalar(FRAME),
        way: now.way.clone().sub(last.way).divideScalar(FRAME),
      };
      const turned = MathUtils.euclideanModulo(turn - heading + Math.PI, 2 * Math.PI) - Math.PI;
      flaws.turned = Math.max(flaws.turned, (MathUtils.RAD2DEG * Math.abs(turned)) / FRAME);
      if (speed) {
        const swung = (MathUtils.RAD2DEG * moved.way.distanceTo(speed.way)) / FRAME;
        flaws.pushed = Math.max(flaws.pushed, moved.eye.distanceTo(speed.eye) / FRAME);
        flaws.swung = Math.max(flaws.swung, swung);
      }
      speed = moved;
    }
    heading = turn;
    last = now;
  }
  return flaws;
}
