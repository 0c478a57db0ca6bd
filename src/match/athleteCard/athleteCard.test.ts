import { expect, test } from 'vitest';
import { emptyStats } from '#engine';
import { fmt, partida } from './index.ts';

test.each([
  [15.4286, 2, '15,43'],
  [7, 1, '7,0'],
  [0, 0, '0'],
  ['7', 0, '–'],
  [undefined, 2, '–'],
  [Number.NaN, 1, '–'],
])('%s with %i decimals reads %s', (value, decimals, text) => {
  expect(fmt(value, decimals)).toBe(text);
});

test('keepers and outfielders have numbers of their own in a match', () => {
  const stats = {
    ...emptyStats(),
    segundos: 125,
    finalizacoes: 5,
    finalizacoesCertas: 3,
    golsSofridos: 2,
  };
  const outfielder = Object.fromEntries(partida(stats, 6.25, 'ATA'));
  expect(outfielder).toMatchObject({ Min: '2', Finalizações: '3/5', Nota: '6,3' });
  const keeper = Object.fromEntries(partida(stats, 6.25, 'GOL'));
  expect(keeper).toMatchObject({ 'Gols sofridos': '2', Nota: '6,3' });
  expect(keeper).not.toHaveProperty('Finalizações');
});
