import { BufferGeometry, type CanvasTexture, Group, Mesh, Texture, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { ArenaScene } from '../base/scene.ts';
import { rebrandArena } from './signs.ts';

/** A triangle around a point of the far wall. */
const letter = (x: number, y: number) =>
  [
    [-0.1, -0.1],
    [0.2, -0.1],
    [-0.1, 0.2],
  ].map(([right, up]) => new Vector3(x + right!, y + up!, -26.05));

/** Corners of the letters that are left, and whether other names are drawn. */
function rebranded(...clubs: string[]) {
  const scene = new ArenaScene(1);
  scene.texture = () => new Texture() as CanvasTexture;
  const letters = [letter(0, 9.6), letter(0, 9.05), letter(5, 9.6)].flat();
  const wall = new Mesh(new BufferGeometry().setFromPoints(letters));
  wall.name = 'FAR_WALL__screen-white';
  const model = new Group().add(wall);
  rebrandArena(model, scene, clubs);
  const { index } = wall.geometry;
  return { kept: index ? [...index.array] : 'all', signs: model.children.length - 1 };
}

test('the names of the model’s own pairing stay; others take their place', () => {
  expect(rebranded('R8N', 'KIV')).toEqual({ kept: 'all', signs: 0 });
  // What stands below a name or beside it is none of its letters.
  expect(rebranded('KIV', 'R8N')).toEqual({ kept: [3, 4, 5, 6, 7, 8], signs: 1 });
});
