import { expect, test } from 'vitest';
import { careerCloseEdition, newCareer, simulateBatch } from '#competition';
import { people, register } from '../career.fixture.ts';
import * as Carreira from '../career.ts';

const { create, migrate, batchDate } = Carreira;

test.each(register.teams.map(({ abbr }) => abbr))(
  'a career with %s begins before its first draft',
  (user) => {
    const c = create(register, people, { user, seed: 3, coach: 'Lia', today: '2025-07-01' });
    expect(c).toMatchObject({ date: '2026-01-29', compStart: '2026-02-16', created: '2025-07-01' });
    expect(c.inbox.map(({ def }) => def)).toEqual(['ivImprensa', 'ivDiretoria', 'kickoff']);
    for (const { abbr, transferBudget, presidents } of register.teams) {
      const coach = people.coaches.find(({ clubAbbr }) => clubAbbr === abbr)!.name;
      expect(c.clubs[abbr]).toMatchObject({
        cash: transferBudget,
        sponsor: { season: 1, value: 900_000 },
        morale: 60,
        patience: 60,
        coach: abbr === user ? 'Lia' : coach,
        captain: expect.any(String),
      });
      expect(c.presidents[abbr]).toBe(presidents[0]!.name);
    }
    const world = JSON.stringify(c.world);
    expect(Carreira.dataOf(c)).toEqual(Carreira.dataOf(c));
    expect(JSON.stringify(c.world)).toBe(world);
  },
);

test('without people of their own, clubs have the same coach and no president but the register’s', () => {
  const teams = register.teams.map((club) => ({ ...club, presidents: [] }));
  const c = create({ ...register, teams }, null, { user: 'KIV' });
  expect(new Set(Object.values(c.clubs).map(({ coach }) => coach))).toEqual(
    new Set(['Você', Carreira.CONFIG.genericCoaches[0]]),
  );
  expect(c.presidents.OKR).toBeNull();
});

test('a career of the first generation goes on where it stood', () => {
  const old = newCareer(register, { user: 'KIV', seed: 4, coach: 'Lia' });
  old.board.patience = 44;
  const league = migrate(old, register, people);
  expect(league).toMatchObject({ v: 2, date: '2026-02-14', coach: { name: 'Lia' }, inbox: [] });
  expect([league.clubs.KIV!.patience, league.draft.stage]).toEqual([44, 'done']);

  while (old.comp.stage !== 'finished') simulateBatch(register, old.comp);
  const between = migrate(old, register, people);
  expect([batchDate(between), between.date]).toEqual([null, '2026-02-16']);
  // Nobody had closed its League.
  Carreira.advance(between);
  expect([between.comp.kind, between.history.length]).toEqual(['cup', 1]);

  const cup = migrate({ ...old, comp: between.comp, phase: 'cup' }, register, people);
  expect([cup.compStart, cup.date]).toEqual(['2026-05-25', '2026-05-23']);
});

test('in a later season it has had its pre-season, and the window after its League is yet to come', () => {
  const old = newCareer(register, { user: 'KIV', seed: 4 });
  const playOut = () => {
    while (old.comp.stage !== 'finished') simulateBatch(register, old.comp);
  };
  for (const _edition of ['League', 'Cup']) {
    playOut();
    careerCloseEdition(register, old);
  }
  expect(Carreira.nextStop(migrate(old, register, people))).toMatchObject({ kind: 'jogo' });

  playOut();
  const c = migrate(old, register, people);
  const stops = new Set<string | null>();
  while (!Carreira.nextStop(c).today) {
    for (const { id, options } of Carreira.openDecisions(c)) {
      Carreira.answer(c, id, options![0]!.id);
    }
    stops.add(Carreira.advance(c).stop);
  }
  expect([...stops]).toEqual(expect.arrayContaining(['janela', 'mercado', 'hora']));
  expect(stops).not.toContain('renovacao');
});
