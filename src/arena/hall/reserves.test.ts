import { BufferAttribute, BufferGeometry, Group, Mesh, PropertyBinding } from 'three';
import { expect, test } from 'vitest';
import { kitSetFor } from '#clubs';
import { CROWD_MESH, RESERVES_WEAR } from '../assetContract.ts';
import { dressReserves } from './reserves.ts';

test('reserves wear their clubs’ kits in the light of their bench, and nobody else does', () => {
  const worn = [...RESERVES_WEAR.keys(), 255];
  const colours = new Uint8Array(worn.flatMap((piece) => [200, 200, 200, piece]));
  const crowd = new Mesh(new BufferGeometry());
  crowd.geometry.setAttribute('color', new BufferAttribute(colours, 4, true));
  crowd.name = PropertyBinding.sanitizeNodeName(CROWD_MESH);
  // White and blue against black and pink.
  dressReserves(new Group().add(crowd), [kitSetFor('R8N', 'home'), kitSetFor('HYT', 'home')]);
  const seen = worn.map((_, i) => [...colours.slice(4 * i, 4 * i + 3)]);
  const white = [200, 200, 200];
  expect(seen[0]).toEqual(white);
  expect(seen[1]).toEqual(white);
  const [red, green, blue] = seen[2]!;
  expect(blue).toBeGreaterThan(4 * Math.max(red!, green!));
  for (const black of seen.slice(3, 6)) expect(Math.max(...black)).toBeLessThan(20);
  expect(seen[6]).toEqual(white);
});
