import { expect, test } from 'vitest';
import type { MatchView } from '#engine';
import { alturaDoNome, named, shortName } from './nameTag.ts';

test.each([
  ['', ''],
  ['Wanderlei', 'Wanderlei'],
  ['Constantinopolitano', 'Constantinopol'],
  ['Jeremias  do Mel', 'Jeremias Mel'],
  ['Anselmo Porteira', 'Anselmo Porteira'],
  ['Anselmo Porteiras', 'Porteiras'],
])('%j is written %j', (name, short) => {
  expect(shortName(name)).toBe(short);
});

test('letters are 15 pixels tall unless the plate would be too small or too large', () => {
  const pixels = (distance: number) => {
    const visible = 2 * distance * Math.tan((22 * Math.PI) / 180);
    return (alturaDoNome(distance, 44, 720) / visible) * 720 * (54 / 128);
  };
  expect(pixels(40)).toBeCloseTo(15);
  expect(pixels(73)).toBeCloseTo(15);
  expect(alturaDoNome(5, 44, 720)).toBe(1.2);
  expect(alturaDoNome(400, 44, 720)).toBe(5.2);
  expect(alturaDoNome(40, 44, 0)).toBe(5.2);
});

const view = (fields: object): MatchView =>
  ({
    stage: 'live',
    setPiece: null,
    ball: { owner: 'B', z: 0 },
    players: [
      { id: 'A', active: true },
      { id: 'B', active: true },
      { id: 'C', active: false },
    ],
    ...fields,
  }) as unknown as MatchView;
const PRESIDENT = { setPiece: { purpose: 'president', taker: 'A' } };

test.each<[string, object, boolean, string | undefined]>([
  ['the carrier', {}, true, 'B'],
  ['nobody unless plates are on', {}, false, undefined],
  ['nobody while the ball is in the air', { ball: { owner: 'B', z: 0.7 } }, true, undefined],
  ['nobody off the pitch', { ball: { owner: 'C', z: 0 } }, true, undefined],
  ['nobody behind the menus', { preview: true }, true, undefined],
  ['nobody behind a pause', { paused: true }, true, undefined],
  ['nobody while play rests', { stage: 'setpiece-ready' }, true, undefined],
  ['the president at his penalty', { stage: 'setpiece-ready', ...PRESIDENT }, false, 'A'],
  ['the carrier after it', { stage: 'live', ...PRESIDENT }, true, 'B'],
])('the plate names %s', (_, fields, carriers, id) => {
  expect(named(view(fields), carriers)?.id).toBe(id);
});
