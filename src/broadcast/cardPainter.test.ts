/*
 * Checks how wrapLines fills lines, cuts surplus ones and treats empty text.
 */
import { expect, test } from 'vitest';
import { wrapLines } from './cardPainter.ts';

/** Every letter is one wide. */
const ruler = { measureText: (text: string) => ({ width: text.length }) as TextMetrics };

// "CADA GOL" is exactly 8 wide and still fits; a longer single word stays whole.
test.each([
  ['CADA GOL DE R8N  VALE 2', 3, ['CADA GOL', 'DE R8N', 'VALE 2']],
  ['CADA GOL DE R8N VALE 2', 2, ['CADA GOL', 'DE R8N…']],
  ['INCONSTITUCIONAL', 3, ['INCONSTITUCIONAL']],
  ['', 3, []],
])('"%s" on %d lines', (text, most, lines) => {
  expect(wrapLines(ruler, text, 8, most)).toEqual(lines);
});
