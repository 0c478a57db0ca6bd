import { expect, test } from 'vitest';
import { type Role, rival, rivalKeeper } from '../play/testBranch.ts';
import type { AssistMode } from '../state/index.ts';
import { aimPreview } from './aimPreview.ts';
import { normAssist } from './assist.ts';
import { setInput } from './input.ts';
import { assistPassTarget } from './passAim.ts';
import { assistShotY } from './shotAim.ts';
import { played } from './testPlay.ts';

test('what is no assist mode is "semi"', () => {
  expect(normAssist(null)).toEqual({ pass: 'semi', shot: 'semi' });
  expect(normAssist({ pass: 'auto', shot: 'toString' })).toEqual({ pass: 'auto', shot: 'semi' });
});

/** `to`: the receiver's place among `others`, or none. */
interface PassCase {
  name: string;
  mode: AssistMode;
  stick: [x: number, y: number];
  others: Role[];
  to: number | null;
  x: number;
  y: number;
}
const passes: PassCase[] = [
  {
    name: 'manual: as far as the mate in the cone',
    mode: 'manual',
    stick: [0, 1],
    others: [
      { x: 31, y: 22 },
      { x: 36, y: 16 },
    ],
    to: 0,
    x: 30,
    y: 22,
  },
  {
    name: 'manual: into the open, within the lines',
    mode: 'manual',
    stick: [0, -1],
    others: [{ x: 30, y: 26 }],
    to: null,
    x: 30,
    y: 5,
  },
  {
    name: 'semi: the mate on the way',
    mode: 'semi',
    stick: [0, 1],
    others: [
      { x: 36, y: 16 },
      { x: 31, y: 26, vy: 5 },
    ],
    to: 1,
    x: 31,
    y: 27,
  },
  {
    name: 'semi: ahead while the stick rests',
    mode: 'semi',
    stick: [0, 0],
    others: [
      { x: 24, y: 16 },
      { x: 36, y: 16 },
    ],
    to: 1,
    x: 36,
    y: 16,
  },
  {
    name: 'auto: round a closed lane',
    mode: 'auto',
    stick: [0, 0],
    others: [{ x: 38, y: 16 }, { x: 38, y: 24 }, rival(34, 16)],
    to: 1,
    x: 38,
    y: 24,
  },
  {
    name: 'the keeper only when nobody else is there',
    mode: 'semi',
    stick: [1, 0],
    others: [{ x: 1, y: 16, keeper: true }],
    to: 0,
    x: 1,
    y: 16,
  },
];
test.each(passes)('pass, $name', ({ mode, stick, others, to, x, y }) => {
  const staged = played({ x: 30, y: 16 }, ...others);
  staged.m.assist.pass = mode;
  setInput(staged.m, { x: stick[0], y: stick[1] });
  const target = assistPassTarget(staged.m, staged.carrier)!;
  expect(target.receiver).toBe(to === null ? null : staged.others[to]);
  expect([target.x, target.y]).toEqual([expect.closeTo(x), expect.closeTo(y)]);
});

const wall = [14.7, 15.5, 16.5, 17.3].map((y) => rival(33, y));
const shots: [string, AssistMode, stick: [x: number, y: number], Role[], aim: number][] = [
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
