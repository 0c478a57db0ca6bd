import { expect, test } from 'vitest';
import { type Role, rival, rivalKeeper } from '../play/branch.fixture.ts';
import { aimPreview } from '../readout/aimPreview.ts';
import type { AssistMode } from '../state/index.ts';
import { normAssist } from './assist.ts';
import { setInput } from './input.ts';
import { assistPassTarget } from './passAim.ts';
import { played } from './played.fixture.ts';
import { assistShotY } from './shotAim.ts';

test('what is no assist mode is "semi"', () => {
  expect(normAssist(null)).toEqual({ pass: 'semi', shot: 'semi' });
  expect(normAssist({ pass: 'auto', shot: 'toString' })).toEqual({ pass: 'auto', shot: 'semi' });
});

const mate = (x: number, y: number, role: Role = {}): Role => ({ x, y, ...role });

type Spot = [x: number, y: number];
/** `to` is the receiver's place among `others`; -1 is the open. */
const passes: [string, AssistMode, stick: Spot, others: Role[], to: number, aim: Spot][] = [
  ['as far as the mate in the cone', 'manual', [0, 1], [mate(31, 22), mate(36, 16)], 0, [30, 22]],
  ['into the open', 'manual', [0, -1], [mate(30, 26)], -1, [30, 5]],
  ['not over a line', 'manual', [0, 1], [mate(30, 40)], -1, [30, 31.7]],
  ['to the mate on the way', 'semi', [0, 1], [mate(36, 16), mate(31, 26)], 1, [31, 26]],
  ['before a running mate', 'semi', [0, 1], [mate(30, 26, { vy: 5 })], 0, [30, 29.625]],
  ['ahead without a stick', 'semi', [0, 0], [mate(24, 16), mate(36, 16)], 1, [36, 16]],
  ['not to who leaves', 'semi', [1, 0], [mate(36, 16, { subOut: true }), mate(1, 9)], 1, [1, 9]],
  ['to the keeper at last', 'semi', [1, 0], [mate(1, 16, { keeper: true })], 0, [1, 16]],
  ['round a rival', 'auto', [0, 0], [mate(38, 16), mate(38, 24), rival(34, 16)], 1, [38, 24]],
];
test.each(passes)('pass %s (%s)', (_, mode, [x, y], others, to, aim) => {
  const staged = played({ x: 30, y: 16 }, ...others);
  staged.m.assist.pass = mode;
  setInput(staged.m, { x, y });
  const target = assistPassTarget(staged.m, staged.carrier)!;
  expect(target.receiver).toBe(staged.others[to] ?? null);
  expect([target.x, target.y]).toEqual(aim.map((value) => expect.closeTo(value)));
});

const wall = [14.7, 15.5, 16.5, 17.3].map((y) => rival(33, y));
const shots: [string, AssistMode, stick: Spot, Role[], aim: number][] = [
  ['semi: the side of the stick', 'semi', [0, 1], [rivalKeeper(49, 18)], 18.4],
  ['semi: away from the keeper', 'semi', [0, 0], [rivalKeeper(49, 18)], 13.6],
  ['semi: his own side of an empty goal', 'semi', [0, 0], [], 13.6],
  [
    'auto: away from the keeper of a closed goal',
    'auto',
    [0, 0],
    [rivalKeeper(49, 15), ...wall],
    18.4,
  ],
  ['manual: where the stick points', 'manual', [1, 0.1], [], 17.15],
  ['manual: backwards is the widest way ahead', 'manual', [-1, 0.1], [], 15 + 21.5 * Math.sqrt(24)],
];
test.each(shots)('shot, %s', (_, mode, [x, y], others, aim) => {
  const { m, carrier } = played({ x: 30, y: 15 }, ...others);
  m.assist.shot = mode;
  setInput(m, { x, y });
  expect(assistShotY(m, carrier)).toBeCloseTo(aim);
});

test('the preview shows pass and shot to whoever has the ball in play', () => {
  const { m, others } = played({ x: 30, y: 16 }, { x: 36, y: 20 }, rivalKeeper(49, 18));
  expect(aimPreview(m)).toEqual({
    pass: { id: others[0]!.id, x: 36, y: 20 },
    // The aim is the corner at 13.6, 1.5 m behind the line.
    shot: { x: 50, y: 13.77 },
    mode: { pass: 'semi', shot: 'semi' },
  });
  m.stage = 'restart';
  expect(aimPreview(m)).toBeNull();
  m.stage = 'live';
  m.ball.owner = others[0]!.id;
  expect(aimPreview(m)).toBeNull();
});
