import { beforeEach, expect, test } from 'vitest';
import { touchStick } from './touchStick.ts';

const style = new Map<string, string>();
const zone = {
  classList: { add() {}, remove() {} },
  style: { setProperty: (name: string, value: string) => style.set(name, value) },
  removeAttribute: () => style.clear(),
  getBoundingClientRect: () => ({ left: 0, top: 100 }),
  setPointerCapture() {
    throw new Error('The pointer has gone.');
  },
};
const touch = (x: number, y: number, pointerId = 1) =>
  ({ pointerId, clientX: x, clientY: y, currentTarget: zone, preventDefault() {} }) as never;

beforeEach(() => {
  touchStick.reset();
  touchStick.press(touch(200, 300));
});

test.each([
  [5, 0, 0, 0, 5],
  [23, 0, 0.432, 0, 23],
  [0, -100, 0, -1, 0],
  [60, 80, 0.6, 0.8, 27.6],
])('a thumb moved by (%d, %d) gives (%d, %d)', (dx, dy, x, y, knob) => {
  touchStick.move(touch(200 + dx, 300 + dy));
  expect(touchStick.value.x).toBeCloseTo(x, 3);
  expect(touchStick.value.y).toBeCloseTo(y, 3);
  expect(Number.parseFloat(style.get('--knob-x')!)).toBeCloseTo(knob);
  expect([style.get('--x'), style.get('--y')]).toEqual(['200px', '200px']);
});

test('a second finger neither takes the stick nor lets it go', () => {
  touchStick.press(touch(50, 300, 2));
  touchStick.move(touch(246, 300));
  touchStick.move(touch(50, 400, 2));
  touchStick.release(touch(50, 300, 2));
  expect(touchStick.value).toEqual({ x: 1, y: 0 });
  touchStick.release(touch(246, 300));
  expect(touchStick.value).toEqual({ x: 0, y: 0 });
  expect(style.size).toBe(0);
});
