import { expect, test } from 'vitest';
import { testTeam } from '../match.fixture.ts';
import type { TeamInput } from '../state/index.ts';
import { normalizeTeam } from './normalizeTeam.ts';

const club = (changes: Partial<TeamInput> = {}): TeamInput => ({ ...testTeam('R8N'), ...changes });
const ids = (...numbers: number[]) => numbers.map((n) => `R8N-${n}`);

test.each([
  ['an injured starter', ids(1, 2, 3, 4, 5, 6, 16)],
  ['two keepers', ids(1, 8, 3, 4, 5, 6, 7)],
  ['no keeper', ids(2, 3, 4, 5, 6, 7, 9)],
  ['one twice', ids(1, 2, 3, 4, 5, 6, 6)],
  ['a stranger', [...ids(1, 2, 3, 4, 5, 6), 'AZU-7']],
])('a line-up with %s is chosen anew', (_, starters) => {
  const team = club({ starters });
  team.players![15]!.apto = false;
  team.players![7]!.skill = 0.9;
  team.players![7]!.atributos = null;
  const spec = normalizeTeam(team);
  expect(spec.starters).toHaveLength(7);
  expect(spec.starters[0]).toBe('R8N-8');
  expect(spec.starters).not.toContain('R8N-16');
  expect(spec.starters).not.toContain('R8N-1');
});

test('outfield starters come on in the wanted order, the others after them', () => {
  const spec = normalizeTeam(club({ escalationOrder: ids(7, 1, 9, 5) }));
  expect(spec.starters).toEqual(ids(1, 2, 3, 4, 5, 6, 7));
  expect(spec.escalationOrder).toEqual(ids(7, 5, 2, 3, 4, 6));
});

test('shifts of the day are capped, and only morale reaches the sheet', () => {
  const spec = normalizeTeam(
    club({ moraleMods: { 'R8N-2': 0.2, 'R8N-3': -1 }, chemistryMods: { 'R8N-2': 0.2 } }),
  );
  const [, second, third, fourth] = spec.players;
  expect(second!.skill).toBeCloseTo(0.68);
  expect(second).toMatchObject({ moraleMod: 0.05, chemistryMod: 0.03 });
  expect(third!.skill).toBeCloseTo(0.55);
  expect(fourth).toMatchObject({ skill: 0.6, moraleMod: 0 });
});

test('what is missing or unknown is filled or dropped', () => {
  const spec = normalizeTeam({
    id: 'R8N',
    players: [{ nome: 'Ação Rápida 2', position: 'gol' }, { preparo: { cond: 3 } }],
    cards: ['gol-duplo', 'constructor', { type: 'penalti', extra: true }],
    presidents: [{ nome: 'Ana' }],
    tactics: { version: 3 } as never,
  });
  expect(spec).toMatchObject({
    abbr: 'R8N',
    name: 'R8N',
    starters: ['R8N|acao-rapida-2', 'R8N|2'],
    presidents: [{ name: 'Ana', goals: 0, attempts: 0, pontuacao: null }],
    tactics: null,
  });
  expect(spec.players[1]).toMatchObject({ name: '#2', pos: 'MEI', preparo: { cond: 1, pront: 0 } });
  expect(spec.cards.map((card) => [card.id, card.extra])).toEqual([
    ['R8N|card1', false],
    ['R8N|card3', true],
  ]);
});

test('what should be a list and is none counts as empty', () => {
  const wrong = { starters: 7, escalationOrder: 'R8N-2', presidents: {}, cards: 'penalti' };
  const spec = normalizeTeam({ ...testTeam('R8N'), ...wrong } as unknown as TeamInput);
  expect(spec).toMatchObject({ presidents: [], cards: [] });
  expect(spec.starters).toHaveLength(7);
});

test('a club that was normalised before stays as it is', () => {
  const tactics = { version: 2, withBall: { 'R8N-2': { hx: 0.3, hy: 0.5, zone: null } } } as const;
  const mods = { 'R8N-2': 0.04 };
  const spec = normalizeTeam(club({ tactics, moraleMods: mods, chemistryMods: mods }));
  expect(normalizeTeam(spec)).toEqual(spec);
  expect(spec.tactics).not.toBe(tactics);
});

test('a club needs two athletes, fit or not', () => {
  const players = [{ name: 'Um', apto: false }, { name: 'Dois' }];
  expect(normalizeTeam(club({ players })).starters).toHaveLength(2);
  expect(() => normalizeTeam(club({ players: [{ name: 'Um' }] }))).toThrow(
    'VelboEngine: time R8N sem goleiro + 1 jogador de linha',
  );
});
