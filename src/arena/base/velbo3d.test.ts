import { expect } from 'vitest';
import { caller, pageTest } from '#testing';
import type * as fixture from './velbo3d.page.ts';

const inPage = caller<typeof fixture>(new URL('./velbo3d.page.ts', import.meta.url));

pageTest('fourteen athletes and a full arena take under 150 draw calls', async ({ page, site }) => {
  const { calls, athletes } = await inPage(page, site, 'frame');
  expect(athletes).toBe(14);
  expect(calls).toBeGreaterThan(14);
  expect(calls).toBeLessThan(150);
});

pageTest(
  'a keeper has the ball between his hands, on the ground and on his feet',
  async ({ page, site }) => {
    const { lying, standing } = await inPage(page, site, 'heldBall');
    expect(lying).toBeLessThan(0.5);
    expect(standing).toBeGreaterThan(1);
  },
);

pageTest('an arena can be given up before it is built', async ({ page, site }) => {
  expect(await inPage(page, site, 'overtaken')).toBe(0);
});

pageTest('names over 500 carriers leave no texture behind', async ({ page, site }) => {
  const { shown, before, after } = await inPage(page, site, 'carriers', 500);
  expect(shown).toBe(true);
  expect(after).toEqual(before);
});

pageTest('a disposed pairing leaves nothing behind', async ({ page, site }) => {
  const clubs = ['QVM', 'OKR', 'TZM', 'RXA', 'WBN', 'KIV', 'R8N', 'PRAX', 'JOP', 'HYT'];
  const left = await inPage(page, site, 'pairings', clubs);
  expect(left).toEqual(clubs.map(() => ({ geometrias: 0, texturas: 0 })));
});

pageTest('the stick moves an athlete the way it points on screen', async ({ page, site }) => {
  for (const { mode, x, y, right, down } of await inPage(page, site, 'pushes')) {
    const along = x * right + y * down;
    const across = Math.abs(x * down - y * right);
    expect(along, `${mode} ${x} ${y}`).toBeGreaterThan(4 * across);
  }
});

pageTest('a model takes the place of the figures; without it they stay', async ({ page, site }) => {
  const everybody = { seen: 24, left: 0 };
  expect(await inPage(page, site, 'models', 'man')).toEqual({ ...everybody, hidden: 24 });
  expect(await inPage(page, site, 'models', 'missing')).toEqual({ ...everybody, hidden: 0 });
});
