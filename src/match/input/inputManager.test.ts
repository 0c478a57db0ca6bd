import { expect, test } from 'vitest';
import { InputManager } from './inputManager.ts';

test('two keys of one action start and end it once', () => {
  const input = new InputManager();
  const action = 'ACTION_SWITCH';
  expect(input.press('KeyW')).toEqual({ action, start: true });
  expect(input.press('KeyW')).toEqual({ action, start: false });
  expect(input.press('KeyE')).toEqual({ action, start: false });
  expect(input.release('KeyW')).toEqual({ action, end: false });
  expect(input.release('KeyE')).toEqual({ action, end: true });
  expect(input.release('KeyE')).toBeUndefined();
  expect([input.press('F5'), input.release('F5')]).toEqual([undefined, undefined]);
});

test.each([
  [['ArrowUp', 'ArrowRight'], Math.SQRT1_2, -Math.SQRT1_2],
  [['ArrowLeft', 'ArrowRight'], 0, 0],
  [['ArrowLeft', 'ArrowRight', 'ArrowDown'], 0, 1],
])('the arrows %j point to (%d, %d)', (codes, x, y) => {
  const input = new InputManager();
  for (const code of codes) input.press(code);
  expect(input.axis().x).toBeCloseTo(x);
  expect(input.axis().y).toBeCloseTo(y);
  input.clear();
  expect(input.axis()).toEqual({ x: 0, y: 0 });
});
