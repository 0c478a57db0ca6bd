import { PerspectiveCamera, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { FIELD, type ViewPlayer } from '#engine';
import type { DrawnView } from '../drawnView.ts';
import { sceneX, sceneZ } from '../space.ts';
import { heroScene } from './heroScene.ts';

const HERO = '0-0';

/** Seven a side, crowded around the hero. */
function crowdAt(x: number, y: number): ViewPlayer[] {
  return Array.from({ length: 14 }, (_, i) => {
    const [away, turn] = [i === 0 ? 0 : 0.6 + 0.3 * i, 2.4 * i];
    const place = { x: x + away * Math.sin(turn), y: y + away * Math.cos(turn) };
    const [team, id] = [i % 2, `${i % 2}-${i}`];
    return { ...place, id, team, active: i < 10, president: false } as ViewPlayer;
  });
}

const PHONE = 844 / 390;

/** What a picture shows: from −1, its lower or left edge, to 1. */
function pictureOf(view: DrawnView, aspect = PHONE) {
  const { shot, cast, view: shown } = heroScene(view)!;
  const camera = new PerspectiveCamera(shot.fov, aspect, 0.2, 200);
  camera.position.copy(shot.eye as Vector3);
  camera.lookAt(shot.target.x, shot.target.y, shot.target.z);
  camera.updateMatrixWorld();
  const at = (p: ViewPlayer, height: number) =>
    new Vector3(sceneX(p.x), height, sceneZ(p.y)).project(camera);
  const there = shown.players.filter((p) => p.active && cast!.ids.includes(p.id));
  const hero = there.find(({ id }) => id === HERO)!;
  return { eye: shot.eye, at, there, hero };
}

const placesOf = (length: number, step: number) =>
  Array.from({ length: Math.floor(length / step) + 1 }, (_, i) => i * step);

test('wherever somebody has scored, his face is seen and nobody stands before him', () => {
  for (const x of placesOf(FIELD.W, 2.5)) {
    for (const y of placesOf(FIELD.H, 2)) {
      const view = { players: crowdAt(x, y), hero: HERO } as unknown as DrawnView;
      const { eye, at, there, hero } = pictureOf(view);
      // Between the boards.
      expect(Math.abs(eye.x)).toBeLessThan(26);
      expect(eye.z).toBeLessThan(18);
      const [toX, toZ] = [eye.x - sceneX(x), eye.z - sceneZ(y)];
      expect(hero.fx * toX + hero.fy * toZ).toBeCloseTo(Math.hypot(toX, toZ));
      expect(Math.abs(at(hero, 1.7).x)).toBeLessThan(0.1);
      // Under the score.
      expect(at(hero, 1.85).y).toBeLessThan(0.7);
      const face = at(hero, 1.7);
      const before = there.filter((p) => {
        const head = at(p, 1.7);
        return p !== hero && head.z < face.z && Math.abs(head.x - face.x) < 0.25;
      });
      expect(before).toEqual([]);
    }
  }
});

test('after the match the winners stand above the result', () => {
  const players = crowdAt(48, 14);
  const view = { players, hero: HERO, finished: true, ball: {}, sanctions: [{ player: '0-2' }] };
  const { at, there, hero } = pictureOf(view as unknown as DrawnView, 16 / 9);
  expect(there.map(({ id }) => id)).toEqual(['0-0', '0-4', '0-6', '0-8', '0-10', '0-12']);
  // The card takes the lower third.
  expect(at(hero, 1.1).y).toBeGreaterThan(-0.34);
  // His face when he leaps, under the score.
  expect(at(hero, 2.15).y).toBeLessThan(0.7);
  for (const p of there) expect(Math.abs(at(p, 1.7).x)).toBeLessThan(1);
});
