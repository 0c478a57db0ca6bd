import { Euler, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { diceFaceUp } from './dice.ts';

const FACES = [
  [1, 0, 0],
  [-1, 0, 0],
  [0, 1, 0],
  [0, -1, 0],
  [0, 0, 1],
  [0, 0, -1],
] as const;

test.each(FACES.map((normal, face) => [face, normal] as const))(
  'face %i comes to lie on top',
  (face, normal) => {
    const turned = new Vector3(...normal).applyEuler(new Euler(...diceFaceUp(face), 'YXZ'));
    expect(turned.y).toBeCloseTo(1);
  },
);
