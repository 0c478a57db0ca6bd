/** Runs in a process of its own: a whole match as the hall's camera sees it. */
import { MathUtils, PerspectiveCamera, Vector3 } from 'three';
import { FIELD, type MatchEvent, type MatchView, NimbraEngine, STEP, type Stage } from '#engine';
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

/** When the picture is about a keeper instead of the ball, by the match's time. */
interface Moment {
  id: string;
  from: number;
  until: number;
}
/** Seconds after a missed kick. */
const SAVE = [0.5, 2.2] as const;
const PAUSES: readonly Stage[] = ['setpiece-result', 'restart', 'interval', 'finished'];
/** What came out of a kick of its own belongs to it. */
const OUTCOMES: readonly Stage[] = ['goal', 'setpiece-result'];

/** After a missed kick it is the keeper's moment. */
function momentOf({ elapsed, players }: MatchView, event: MatchEvent): Moment | null {
  if (event.kind !== 'set-piece-result') return null;
  const keeper = players.find((p) => p.active && p.keeper && p.team !== event.attackingTeam);
  return keeper ? { id: keeper.id, from: elapsed + SAVE[0], until: elapsed + SAVE[1] } : null;
}

/** Whose moment it is, while nothing is played. */
function heroOf({ elapsed, stage, players }: MatchView, moment: Moment | null) {
  if (!moment || elapsed < moment.from || elapsed >= moment.until) return undefined;
  return PAUSES.includes(stage) ? players.find(({ id }) => moment.id === id) : undefined;
}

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
  let moment: Moment | null = null;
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
    director.observe(view, events);
    for (const event of events) moment = momentOf(view, event) ?? moment;
    const { eye, target, fov } = director.follow(view, mode, aspect, FRAME, cut);
    camera.fov = fov;
    camera.updateProjectionMatrix();
    camera.position.copy(eye);
    camera.lookAt(target.x, target.y, target.z);
    camera.updateMatrixWorld();

    const waits = view.stage.endsWith('-select');
    const hero = heroOf(view, moment);
    const { x, y, z } = waits ? { x: FIELD.CX, y: FIELD.CY, z: 0 } : view.ball;
    const isSeen = hero ? sees(hero.x, hero.y, 1) : sees(x, y, z);
    if (!isSeen) flaws.lost++;
    const athlete = controlled(view);
    const plays = view.stage === 'live' && athlete !== null;
    unseen = plays && !sees(athlete.x, athlete.y, 1) ? unseen + FRAME : 0;
    flaws.alone = Math.max(flaws.alone, unseen);

    const ball = new Vector3(view.ball.x, view.ball.y, view.ball.z);
    kick = (view.setPiece ?? view.shootout) !== null || (kick && OUTCOMES.includes(view.stage));
    const shot = `${kick} ${hero !== undefined} ${waits}`;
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
