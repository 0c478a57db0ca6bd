import { beforeEach, expect, test } from 'vitest';
import { athletesOf } from '#clubs';
import { release } from '../athletes/index.ts';
import type { CareerState } from '../state/index.ts';
import { protectedCareer, userClub } from './draft.fixture.ts';
import { promote, ranking, wantsWildcard } from './index.ts';

let c: CareerState;
beforeEach(() => {
  c = protectedCareer();
  c.date = '2026-02-03';
});

test('an undrafted athlete becomes a wildcard while a window is open and a place free', () => {
  const outfield = ranking(c).filter(({ pos }) => pos !== 'GOL');
  const [star] = outfield;
  star!.p.pontuacao = 17;
  expect(promote(c, star!.nome)).toEqual({ error: 'Sem vaga de wildcard' });
  const left = athletesOf(userClub(c)).filter(({ athlete }) => athlete.category === 'WILDCARD');
  for (const { athlete } of left.slice(0, 3)) release(c, 'KIV', athlete.nome);
  c.date = '2026-02-11';
  expect(promote(c, star!.nome)).toEqual({ error: 'Mercado fechado' });
  expect(promote(c, 'Ninguém')).toEqual({ error: 'Atleta fora do pool' });
  c.date = '2026-02-03';

  expect(promote(c, star!.nome, 5)).toEqual({ ok: true, nome: star!.nome, seasons: 3 });
  const [joined] = userClub(c).roster[star!.pos].slice(-1);
  expect(joined).toMatchObject({ category: 'WILDCARD', salary: 0, contractSeasons: 3 });
  expect(joined!.releaseClause).toBeGreaterThan(0);

  const answers = outfield.slice(1).map(({ nome }) => promote(structuredClone(c), nome));
  const refusals = answers.filter((answer) => 'error' in answer);
  expect(refusals.length).toBeGreaterThan(0);
  expect(refusals.length).toBeLessThan(answers.length / 2);
  expect(answers.find((answer) => 'ok' in answer)).toMatchObject({ seasons: 2 });
});

test('good scores or good matches make an athlete want a wildcard', () => {
  const { nome, p, from } = ranking(c).at(-1)!;
  const { tot } = c.ath[nome]!;
  const wants = (changes: object) => {
    Object.assign(tot, { nn: 0, ns: 0 }, changes);
    return wantsWildcard(c, nome, p);
  };
  expect([{}, { nn: 2, ns: 18 }, { nn: 3, ns: 24.6 }].map(wants)).toEqual([false, false, true]);
  c.dev[`${from}|${nome}`] = 10;
  expect(wants({})).toBe(false);
  p.pontuacao = 17;
  expect(wants({})).toBe(true);
});
