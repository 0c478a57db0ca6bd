import { MathUtils } from 'three';
import { FIELD, type ViewPlayer } from '#engine';
import type { DrawnView } from '../drawnView.ts';
import { sceneX, sceneZ } from '../space.ts';
import type { CeremonyScene } from './scene.ts';

const { lerp, smoothstep } = MathUtils;

/** Metres from him to the camera, and by how many somebody nearer to it stands before him. */
const AWAY = 4;
const BEFORE = 0.4;
/** Nobody hangs on to him either, m. */
const ROOM = 1.6;
/** How high the camera looks, m: he leaps for joy under the score, and has the result below him. */
const HEIGHT = 1.32;

/** Behind the camera that sees the winners. */
const TELEVISION = { x: FIELD.CX, y: FIELD.H, z: 0 };

/** Places of his mates, seen from the winner: to the left and towards him, m. */
const BEHIND = [
  [-1.25, -1.1],
  [1.35, -1.2],
  [0.25, -2.2],
  [-2.3, -1.9],
  [2.2, -2.1],
  [-1.2, -3.1],
] as const;

/**
 * Somebody's own moment, seen from near by: he looks at the camera, and nobody stands before him. Once
 * the match is won his side stands behind him. None while there is a match to see.
 */
export function heroScene(view: DrawnView): CeremonyScene | null {
  if (!view.hero) return null;
  const players = view.finished ? lineUp(view) : view.players;
  // Those behind him look where the ball is: into the camera.
  const ball = view.finished ? { ...view.ball, ...TELEVISION } : view.ball;
  const hero = players.find(({ id, active }) => active && id === view.hero);
  if (!hero) return null;
  const way = wayToCamera(hero);
  const [fx, fy] = [Math.sin(way), Math.cos(way)];
  const [x, z] = [sceneX(hero.x), sceneZ(hero.y)];
  const eye = { x: x + AWAY * fx, y: 1.6, z: z + AWAY * fy };
  const target = { x, y: HEIGHT, z };
  const isClear = (p: ViewPlayer) =>
    Math.hypot(sceneX(p.x) - eye.x, sceneZ(p.y) - eye.z) > AWAY - BEFORE &&
    Math.hypot(p.x - hero.x, p.y - hero.y) > ROOM;
  const looking = { ...hero, fx, fy };
  return {
    view: { ...view, ball, players: players.map((p) => (p === hero ? looking : p)), control: null },
    shot: { eye, target, fov: 34 },
    cast: {
      ids: players.filter((p) => p === hero || isClear(p)).map(({ id }) => id),
      ball: true,
    },
    cheers: hero.id,
  };
}

/**
 * From the near side, and at the ends and before the near stand rather from the pitch's middle: there is
 * room for the camera. Radians from the way to the near side.
 */
function wayToCamera(hero: ViewPlayer): number {
  const x = sceneX(hero.x);
  const inwards = Math.max(smoothstep(Math.abs(x), 6, 16), smoothstep(sceneZ(hero.y), 7, 11));
  return lerp(0.2, x > 0 ? -1.15 : 1.15, inwards);
}

/** The winners in the middle of the pitch, those who played to the end first. */
function lineUp({ players, hero, sanctions }: DrawnView): ViewPlayer[] {
  const winner = players.find(({ id }) => id === hero);
  const mates = players
    .filter((p) => p !== winner && p.team === winner?.team && !p.president)
    .filter(({ id }) => !sanctions.some(({ player }) => player === id))
    .sort((a, b) => Number(b.active) - Number(a.active));
  return players.map((p) => {
    const place = p === winner ? [0, 0] : BEHIND[mates.indexOf(p)];
    if (!place) return { ...p, active: false, transit: null };
    const [x, y] = [FIELD.CX + place[0]!, FIELD.CY + place[1]!];
    return { ...p, active: true, transit: null, x, y, vx: 0, vy: 0, fx: 0, fy: 1, down: 0 };
  });
}
