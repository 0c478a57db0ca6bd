import { expect, test, vi } from 'vitest';
import { generator, plainLetters } from '#common';
import { makeCareer } from '../career.fixture.ts';
import { BLOCK, candidate, FIRST, LAST, norm, pick, realOf } from './index.ts';

test('the lists hold what careers count on: so many names, each once, and 37 blocked ones among them', () => {
  const names = FIRST.flatMap((first) => LAST.map((last) => `${first} ${last}`));
  const accented = [FIRST, LAST].map(
    (list) => list.filter((name) => plainLetters(name) !== name.toLowerCase()).length,
  );
  expect([FIRST.length, LAST.length, BLOCK.length, ...accented]).toEqual([110, 83, 88, 21, 3]);
  expect(new Set(names.map(norm)).size).toBe(110 * 83);
  expect(names.filter((name) => BLOCK.includes(name))).toHaveLength(37);
});

test('nobody gets a name that is taken, blocked or a real person’s, however it is spelled', () => {
  const random = generator(3);
  const draws = Array.from({ length: 1200 }, random);
  const draw = (k: number) => draws[k]!;
  const first = candidate(draw, 0);
  expect(pick(draw, [])).toBe(first);
  const shouted = `  ${first.toUpperCase().replace(' ', '   ')}`;
  expect(pick(draw, [shouted])).toBe(candidate(draw, 1));
  expect(pick(draw, [], new Set([norm(first)]))).toBe(candidate(draw, 1));

  const blocked = new Set(BLOCK.map(norm));
  const many = Array.from({ length: 20_000 }, () => norm(pick(random, [])));
  expect(many.filter((name) => blocked.has(name))).toEqual([]);

  const everybody = FIRST.flatMap((name) => LAST.map((last) => `${name} ${last}`));
  const counting = vi.fn(draw);
  expect(pick(counting, everybody)).toBeNull();
  expect(counting).toHaveBeenCalledTimes(1200);
  // Only the surname's draw is shifted.
  expect(candidate(() => 0, 0).startsWith(`${FIRST[0]} `)).toBe(true);
  expect(candidate(() => 0, 0).endsWith(` ${LAST[0]}`)).toBe(false);
});

test('the career’s own inventions are no real people', () => {
  const c = makeCareer();
  const [one, other] = c.world.teams[0]!.roster.MEI;
  one!.gerado = true;
  c.presidents = { KIV: 'Théo Camarim', QVM: null };
  const real = realOf(c, ['Maria  José']);
  expect(
    [one!.nome, other!.nome, 'Théo Camarim', 'maria jose'].map((n) => real.has(norm(n))),
  ).toEqual([false, true, true, true]);
  expect(real.size).toBe(161);
});
