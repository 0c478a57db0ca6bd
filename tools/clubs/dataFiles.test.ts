import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { dataFiles } from './dataFiles.ts';

const DATA = new URL('../../assets/public/duvessa/assets/data/', import.meta.url);

test.each(Object.entries(dataFiles()))('%s is what the generator writes', (name, text) => {
  expect(readFileSync(new URL(name, DATA), 'utf8')).toBe(text);
});
