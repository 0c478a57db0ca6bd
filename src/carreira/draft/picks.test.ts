import { expect, test } from 'vitest';
import { POSITIONS } from '#clubs';
import { windows } from '../market/index.ts';
import { liveDraft, protectedCareer, userClub } from './draft.fixture.ts';
import { current, draftsOf, legal, missing, pick, ranking, slotsOf, start, step } from './index.ts';

test('the draft waits for its day and for the window to close', () => {
  const c = protectedCareer();
  c.date = '2026-02-10';
  expect(start(c)).toEqual({ error: 'Draft ainda não abriu' });
  c.date = '2026-02-11';
  windows(c)[0]!.close = '2026-02-11';
  expect(start(c)).toEqual({ error: 'Draft ainda não abriu' });
  c.market.closed['1:pre'] = true;
  expect([start(c), step(c) !== null]).toEqual([{ ok: true }, true]);
});

test.each([
  // Keepers, defenders, midfielders and forwards of a roster, its free places, and what is legal.
  { squad: [2, 3, 3, 3], slots: 3, allowed: 'ZAG MEI ATA' },
  { squad: [1, 3, 3, 3], slots: 2, allowed: 'GOL ZAG MEI ATA' },
  { squad: [1, 3, 3, 3], slots: 1, allowed: 'GOL' },
  { squad: [1, 3, 0, 3], slots: 2, allowed: 'GOL MEI' },
  { squad: [1, 3, 0, 3], slots: 3, allowed: 'GOL ZAG MEI ATA' },
  { squad: [0, 3, 3, 3], slots: 2, allowed: 'GOL' },
])('$squad with $slots places may take $allowed', ({ squad, slots, allowed }) => {
  const c = liveDraft();
  const { roster } = userClub(c);
  const [example] = roster.MEI;
  let drafted = 6 - slots;
  for (const [i, pos] of POSITIONS.entries()) {
    roster[pos] = Array.from({ length: squad[i]! }, () => {
      return { ...example!, category: drafted-- > 0 ? 'DRAFT' : 'WILDCARD' };
    });
  }
  expect(slotsOf(c, 'KIV')).toBe(slots);
  expect(POSITIONS.filter((pos) => legal(c, 'KIV', pos)).join(' ')).toBe(allowed);
});

test('the user picks on his turn, within the rules, and the athlete starts anew', () => {
  const c = liveDraft(['QVM', 'KIV']);
  expect(pick(c, ranking(c)[0]!.nome)).toEqual({ error: 'Não é a sua vez' });
  expect(step(c)).toMatchObject({ type: 'pick', pick: { n: 1, round: 1, club: 'QVM', rank: 1 } });
  expect([step(c), step(c)]).toEqual([
    { wait: true, n: 2 },
    { wait: true, n: 2 },
  ]);
  expect(pick(c, 'Ninguém')).toEqual({ error: 'Atleta fora do pool' });
  const { roster } = userClub(c);
  const keeper = ranking(c).find(({ pos }) => pos === 'GOL')!;
  roster.GOL = [...roster.GOL, ...roster.GOL].slice(0, 2);
  expect(pick(c, keeper.nome)).toEqual({ error: 'Já tem dois goleiros' });

  const wanted = ranking(c).find(({ pos, from }) => pos === 'MEI' && from)!;
  roster.ZAG[0]!.numero = wanted.p.numero;
  c.dev[`${wanted.from}|${wanted.nome}`] = 0.7;
  const { score, rank } = ranking(c).find(({ nome }) => nome === wanted.nome)!;
  const picked = { n: 2, round: 1, club: 'KIV', nome: wanted.nome, from: wanted.from, score, rank };
  expect(pick(c, wanted.nome)).toMatchObject({ ok: true, pick: { ...picked, auto: false } });
  const joined = roster.MEI.at(-1)!;
  expect(joined).toMatchObject({ category: 'DRAFT', salary: 0, fotoClube: wanted.from });
  expect(joined.numero).not.toBe(wanted.p.numero);
  expect([c.dev[`KIV|${wanted.nome}`], c.draft.pool[wanted.nome]]).toEqual([0.7, undefined]);
  expect(current(c)).toMatchObject({ n: 3 });
});

test('the draft ends even when the user owes a keeper and none is left', () => {
  const c = liveDraft();
  for (const { nome, pos } of ranking(c)) if (pos === 'GOL') delete c.draft.pool[nome];
  const club = userClub(c);
  club.roster.GOL = [];
  const [outfielder] = club.roster.MEI;
  // One place left, which only a keeper may fill.
  club.roster.MEI.push(...Array(2).fill({ ...outfielder!, category: 'DRAFT' }));
  expect([slotsOf(c, 'KIV'), missing(c, 'KIV')]).toEqual([1, [{ pos: 'GOL', falta: 2 }]]);
  const steps = Array.from({ length: 31 }, () => step(c)!);
  expect(steps.filter((event) => event.type === 'passa' && event.club === 'KIV')).toHaveLength(3);
  expect(steps.at(-1)?.type).toBe('fim');
  expect([c.draft.stage, step(c)]).toEqual(['thirteenth', null]);
});

test('a club with more places than picks fills them at the end, and a full one passes', () => {
  const c = liveDraft();
  const [kept] = draftsOf(userClub(c));
  kept!.p.category = 'WILDCARD';
  const full = c.world.teams.find(({ abbr }) => abbr !== 'KIV')!;
  for (const athlete of Object.values(full.roster).flat()) athlete.category = 'DRAFT';
  const before = slotsOf(c, 'KIV');
  for (let event = step(c); event?.type !== 'fim'; event = step(c)) {
    if (event && 'wait' in event) pick(c, ranking(c).find(({ pos }) => legal(c, 'KIV', pos))!.nome);
  }
  const own = c.draft.picks.filter((made) => made.club === 'KIV');
  expect([own.length, own.filter(({ n }) => n === null).length]).toEqual([before, before - 3]);
  expect(c.draft.picks.filter(({ pass }) => pass).map((made) => made.club)).toEqual(
    Array(3).fill(full.abbr),
  );
});
