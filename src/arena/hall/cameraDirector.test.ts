import { expect, test } from 'vitest';
import { inProcesses } from '#testing';
import type { Film, Flaws } from './camera.fixture.ts';

const PHONE = 844 / 390;
const FILMS: Film[] = [
  { mode: 'action', aspect: PHONE, seed: 2 },
  { mode: 'tv', aspect: 16 / 9, seed: 3 },
];

test('the camera shows whole matches without losing the ball, the athlete or its calm', async () => {
  const module = new URL('camera.fixture.ts', import.meta.url);
  const [action, tv] = await inProcesses<Film, Flaws>(module, 'film', FILMS, 2);
  for (const flaws of [action!, tv!]) {
    expect(flaws).toMatchObject({ lost: 0, reversed: 0 });
    expect(flaws.alone).toBeLessThan(1.2);
    expect(flaws.pushed).toBeLessThan(400);
    expect(flaws.swung).toBeLessThan(900);
  }
  // Whoever holds the stick in a direction goes on in that direction.
  expect(action!.turned).toBeLessThan(20);
  expect(tv!.turned).toBeLessThan(60);
});
