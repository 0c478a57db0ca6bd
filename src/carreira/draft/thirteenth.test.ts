import { expect, test } from 'vitest';
import { athletesOf, findClub } from '#clubs';
import { release } from '../athletes/index.ts';
import { protectedCareer, userClub } from './draft.fixture.ts';
import { blocked13, candidates13, releaseThirteenth, thirteenth } from './index.ts';

test('every club gets the best thirteenth man that is left, after the user', () => {
  const c = protectedCareer();
  expect(thirteenth(c)).toEqual({ error: 'Fase do 13º encerrada' });
  c.draft.stage = 'thirteenth';
  const star = athletesOf(findClub(c.world, 'QVM')!).find(({ pos }) => pos === 'ATA')!.athlete;
  Object.assign(star, { category: 'WILDCARD', pontuacao: 20, salary: 250_000 });
  release(c, 'QVM', star.nome);
  userClub(c).roster.GOL = userClub(c).roster.GOL.slice(0, 1);
  const keeper = candidates13(c, 'KIV').find(({ pos }) => pos === 'GOL')!;
  expect(candidates13(c, 'KIV')[0]).toMatchObject({ nome: star.nome, kind: 'free', from: 'QVM' });
  expect(thirteenth(c, 'Ninguém')).toEqual({ error: 'Atleta indisponível' });

  const result = thirteenth(c, keeper.nome);
  const { events } = result as Extract<typeof result, { ok: true }>;
  const [first] = c.world.teams;
  expect(events).toHaveLength(10);
  expect(events.slice(0, 2)).toEqual([
    { nome: keeper.nome, club: 'KIV', pos: 'GOL' },
    { nome: star.nome, club: first!.abbr, pos: 'ATA' },
  ]);
  const signed = first!.roster.ATA.at(-1)!;
  expect(signed).toMatchObject({ isThirteenth: true, salary: 200_000, category: 'WILDCARD' });
  const usage = c.ath[star.nome]!.th13!;
  expect(usage).toEqual({ season: 1, reg: 0, po: 0 });
  Object.assign(usage, { reg: 4 });
  expect([false, true].map((playoff) => blocked13(c, star.nome, playoff))).toEqual([true, false]);

  c.season = 2;
  releaseThirteenth(c);
  expect(c.free).toMatchObject([{ nome: star.nome, from: first!.abbr, season: 2 }]);
  expect(c.draft.pool[keeper.nome]).toMatchObject({ from: 'KIV', player: { isThirteenth: false } });
  expect([c.ath[star.nome]!.club, c.ath[star.nome]!.th13]).toEqual([null, undefined]);
});
