import { expect, test } from 'vitest';
import { isNarrow } from './drawing/narrow.ts';
import { money } from './parts/index.ts';

test.each([
  [0, 'R$ 0'],
  [-0.4, '−R$ 0'],
  [999.5, 'R$ 1000'],
  [1500, 'R$ 2 mil'],
  [999_499, 'R$ 999 mil'],
  [999_500, 'R$ 1000 mil'],
  [1_000_000, 'R$ 1 mi'],
  [1_250_000, 'R$ 1,3 mi'],
  [-2_500_000, '−R$ 2,5 mi'],
])('%d reais are written %s', (value, text) => {
  expect(money(value)).toBe(text);
});

test.each([
  [760, 1, true],
  [761, 1, false],
  [900, 1.15, true],
  [901, 2, false],
])('a window %d wide at font scale %d', (width, scale, narrow) => {
  expect(isNarrow(width, scale)).toBe(narrow);
});
