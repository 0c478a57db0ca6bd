import { describe, expect, test } from 'vitest';
import { draw, generator, hashText, randomSource, round, slug, textStore } from './index.ts';

test('slugs keep only plain letters and digits', () => {
  expect(slug('  Ação Rápida 10 ')).toBe('acao-rapida-10');
  expect(slug('Straße')).toBe('stra-e');
  for (const missing of ['', null, undefined]) expect(slug(missing)).toBe('');
});

test('halves round upwards, below zero too', () => {
  expect([round(0.5), round(-0.5), round(2.345, 1)]).toEqual([1, -0, 2.3]);
});

test('a generator continues from its stored state', () => {
  const first = randomSource(42);
  for (let i = 0; i < 5; i++) draw(first);
  const restored = JSON.parse(JSON.stringify(first));
  expect([draw(first), draw(first)]).toEqual([draw(restored), draw(restored)]);
  expect(randomSource(42, 7)).toEqual(first);
  // Reference value of mulberry32 for seed 42.
  expect(generator(42)()).toBeCloseTo(0.6011037519201636, 15);
  expect(hashText('abc')).toBe(0x1a47e90b);
});

describe('the text store', () => {
  const refuse = () => {
    throw new Error('denied');
  };
  test.each([
    ['missing', () => undefined],
    ['forbidden', refuse],
  ])('goes on in memory when the device store is %s', (_, device) => {
    const store = textStore(device);
    expect(store.set('key', 'new')).toBe(false);
    expect(store.get('key')).toBe('new');
    store.remove('key');
    expect(store.get('key')).toBeNull();
  });

  test('a full device keeps the old value, and nothing else says otherwise', () => {
    const full = { getItem: () => 'old', setItem: refuse, removeItem: refuse };
    const store = textStore(() => full as unknown as Storage);
    expect(store.set('key', 'new')).toBe(false);
    store.remove('key');
    expect(store.get('key')).toBe('old');
  });
});
