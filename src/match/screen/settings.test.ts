import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#common';
import { changeSetting, readSettings } from './settings.ts';

// A desktop.
vi.stubGlobal('matchMedia', () => ({ matches: false }));
vi.stubGlobal('navigator', { maxTouchPoints: 0 });

const KEYS = ['difficulty', 'assist', 'quality'].map((name) => `velboNimbra.${name}`);
afterEach(() => [...KEYS, 'torvane.sound'].forEach(store.remove));

const defaults = {
  difficulty: 'medio',
  assist: { pass: 'semi', shot: 'semi' },
  quality: 'high',
  sound: true,
};

test.each([
  ['assist', '{"pass":"auto","shot":"laser"}', { assist: { pass: 'auto', shot: 'semi' } }],
  ['assist', 'null', {}],
  ['assist', '{', {}],
  ['difficulty', 'impossivel', {}],
  ['difficulty', 'dificil', { difficulty: 'dificil' }],
])('%s stored as %s', (name, text, read) => {
  store.set(`velboNimbra.${name}`, text);
  expect(readSettings()).toEqual({ ...defaults, ...read });
});

test('accepted changes last, others change nothing', () => {
  const settings = readSettings();
  const accepted = [
    changeSetting(settings, 'shot', 'auto'),
    changeSetting(settings, 'sound', false),
    changeSetting(settings, 'quality', 'ultra'),
    changeSetting(settings, 'constructor' as 'sound', true),
  ];
  expect(accepted).toEqual([true, true, false, false]);
  expect(settings).toEqual({ ...defaults, assist: { pass: 'semi', shot: 'auto' }, sound: false });
  expect(readSettings()).toEqual(settings);
});
