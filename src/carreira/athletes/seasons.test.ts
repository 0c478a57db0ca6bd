import { expect, test } from 'vitest';
import { athletesOf } from '#clubs';
import {
  allFixtures,
  applyDevelopment,
  careerCloseEdition,
  currentBatch,
  isPlayoff,
  ratings,
  simulateBatch,
} from '#competition';
import { makeCareer, restored } from '../career.fixture.ts';
import type { CareerState } from '../state/index.ts';
import * as CarreiraAtletas from './index.ts';
import { joinClub } from './joinClub.ts';

const { addDays, afterFixture, arrive, available, matchData, passDay } = CarreiraAtletas;

function playBatch(c: CareerState) {
  const { fixtures } = currentBatch(c.comp)!;
  const playoff = isPlayoff(fixtures[0]!);
  const register = matchData(c, applyDevelopment(c.world, c.dev), 'sim', { playoff });
  const R = ratings(register);
  simulateBatch(register, c.comp, { ratings: R });
  for (const fixture of fixtures) {
    for (const nome of fixture.result!.lineups!.flat()) {
      const keepers = c.world.teams.find(({ abbr }) => abbr === c.ath[nome]!.club)!.roster.GOL;
      const nobodyElse = !keepers.some((keeper) => available(c, keeper.nome));
      expect(available(c, nome) || (c.ath[nome]!.pos === 'GOL' && nobodyElse), nome).toBe(true);
    }
    expect(afterFixture(c, fixture, null, { R })).not.toBeNull();
  }
  const after = JSON.stringify(c);
  for (const fixture of fixtures) expect(afterFixture(c, fixture, null, { R })).toBeNull();
  expect(JSON.stringify(c)).toBe(after);
  for (let day = 0; day < 4; day++) {
    passDay(c, c.date);
    c.date = addDays(c.date, 1);
    arrive(c);
  }
}

function closeEdition(c: CareerState) {
  const before = { ...c.dev };
  const { season } = c;
  CarreiraAtletas.closeEdition(c);
  careerCloseEdition(c.world, c);
  if (c.season === season) CarreiraAtletas.renewals(c);
  else CarreiraAtletas.newSeason(c, before);
}

function checkAthletes(c: CareerState) {
  const sum = (of: (record: CareerState['ath'][string]) => number) =>
    Object.values(c.ath).reduce((total, record) => total + of(record), 0);
  for (const [nome, record] of Object.entries(c.ath)) {
    const { cond, pront, bond, susp, club, th13, s, notas } = record;
    const within = [cond >= 20, cond <= 100, pront >= 0, pront <= 1, bond >= 0, bond <= 100];
    expect([...within, susp >= 0, s.pc <= s.pt, notas.length <= 5], nome).not.toContain(false);
    if (club !== c.user) expect(bond, nome).toBe(40);
    if (th13) expect([th13.reg <= 4, th13.po <= 1], nome).toEqual([true, true]);
  }
  const played = allFixtures(c.comp).flatMap(({ result }) => result ?? []);
  const goals = played.flatMap(({ scorers }) => scorers).filter(({ how }) => how !== 'presidente');
  if (c.comp.kind === 'league') {
    expect(sum(({ s }) => s.g)).toBe(goals.length);
    expect(sum(({ s }) => s.nn)).toBe(played.length * 14);
  }
}

test('two seasons keep every athlete in bounds, and a save at any moment changes nothing', () => {
  const c = makeCareer(11);
  const [guest] = c.world.teams.find(({ abbr }) => abbr === 'QVM')!.roster.ATA;
  CarreiraAtletas.release(c, 'QVM', guest!.nome);
  joinClub(c, guest!.nome, 'KIV', { isThirteenth: true, pontuacao: 20 });
  let saved = restored(c);

  while (c.season < 3) {
    for (const career of [c, saved]) {
      // Nobody here minds losing.
      career.board.patience = 100;
      if (career.comp.stage === 'finished') closeEdition(career);
      else playBatch(career);
    }
    checkAthletes(c);
    saved = restored(saved);
    expect(JSON.stringify(saved)).toBe(JSON.stringify(c));
  }

  const rostered = c.world.teams.flatMap((club) =>
    athletesOf(club).map(({ athlete }) => [athlete.nome, club.abbr]),
  );
  const free = c.free.map(({ nome }) => [nome, null]);
  expect(free.length).toBeGreaterThan(0);
  const records = Object.entries(c.ath).map(([nome, { club }]) => [nome, club]);
  expect(new Map([...rostered, ...free] as [string, string | null][])).toEqual(
    new Map(records as [string, string | null][]),
  );
  expect(rostered.length + free.length).toBe(records.length);
  expect(c.ath[guest!.nome]!.tot.nn).toBeGreaterThan(4);
  for (const club of c.world.teams) {
    expect(CarreiraAtletas.payroll(club), club.abbr).toBeLessThanOrEqual(200_000);
    expect(Math.min(...Object.values(club.roster).map((list) => list.length))).toBeGreaterThan(0);
  }
});

test('a turned season leaves a line, forgets its numbers and says where an athlete is going', () => {
  const c = makeCareer();
  const [one, other] = c.world.teams[0]!.roster.MEI.map(({ nome }) => nome) as [string, string];
  const { abbr } = c.world.teams[0]!;
  const record = c.ath[one]!;
  record.s = { ...record.s, j: 12, g: 7, a: 3, ns: 85.1, nn: 12 };
  CarreiraAtletas.teamMorale(c, abbr, 8, 'decisao', true);
  CarreiraAtletas.teamMorale(c, abbr, -3, 'derrota');
  c.dev = { [`${abbr}|${one}`]: 0.4, [`${abbr}|${other}`]: 0.1 };
  c.season = 2;
  CarreiraAtletas.newSeason(c, { [`${abbr}|${one}`]: 0.25, [`${abbr}|${other}`]: 0.3 });

  expect(record.hist).toEqual([{ season: 1, j: 12, g: 7, a: 3, avg: 7.09 }]);
  expect([record.s.j, c.ath[other]!.hist]).toEqual([0, []]);
  expect([one, other, 'Ninguém'].map((nome) => CarreiraAtletas.trend(c, nome))).toEqual([
    'Em alta',
    'Em queda',
    null,
  ]);
  expect(c.clubs[abbr]!.morale).toBe(57);
});

test('closing an edition gives each trait once, clears cards and shortens contracts', () => {
  const c = makeCareer();
  const club = c.world.teams[0]!;
  const [keeper, rival] = [club, c.world.teams[1]!].map(({ roster }) => roster.GOL[0]!.nome);
  const [forward] = club.roster.ATA;
  c.ath[keeper!]!.s = { ...c.ath[keeper!]!.s, def: 15, gs: 5 };
  c.ath[rival!]!.s = { ...c.ath[rival!]!.s, def: 14, gs: 6 };
  const record = c.ath[forward!.nome]!;
  record.tot = { ...record.tot, g: 15, a: 14, ns: 115.2, nn: 16 };
  Object.assign(record, { yel: 2, susp: 1 });
  const seasons = [1, 99, 0].map((contractSeasons, i) =>
    Object.assign(club.roster.MEI[i]!, { category: 'WILDCARD', contractSeasons }),
  );
  const draftee = Object.assign(club.roster.MEI[3]!, { category: 'DRAFT', contractSeasons: 1 });

  expect(CarreiraAtletas.closeEdition(c).map(({ nome, id }) => [nome, id])).toEqual([
    [keeper, 'paredao'],
    [forward!.nome, 'regular'],
    [forward!.nome, 'artilheiro'],
  ]);
  expect(record.traits.map(({ why }) => why)).toEqual([
    '16 jogos, média 7,2',
    '15 gols na carreira',
  ]);
  expect([record.yel, record.susp]).toEqual([0, 0]);
  expect([...seasons, draftee].map(({ contractSeasons }) => contractSeasons)).toEqual([
    0, 99, 0, 1,
  ]);
  expect(CarreiraAtletas.closeEdition(c)).toEqual([]);
});
