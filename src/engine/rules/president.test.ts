import { expect, test } from 'vitest';
import { liveMatch, testTeam } from '../match.fixture.ts';
import type { Match } from '../state/index.ts';
import { presidentAvatar, presidentEligible, presidentPenalty } from './president.ts';
import { concludeSetPiece } from './setPiece.ts';
import { secretCardWindowOpen, specialsPhaseOpen } from './specials.ts';

const presidents = [
  { name: 'Ana', goals: 3, attempts: 4, pontuacao: 12 },
  { name: 'Rui', goals: 2, attempts: 3, pontuacao: 10 },
  { name: 'Novo' },
  { name: 'Lia', goals: 5, attempts: 5, pontuacao: 20 },
];
const match = () => liveMatch({ teams: [{ ...testTeam('AZU'), presidents }, testTeam('RUB')] });

test.each<[string, (m: Match) => void, specials: boolean, cards: boolean, president: boolean]>([
  ['10:00', () => {}, true, true, true],
  ['17:00 with a shot in flight', (m) => (m.clock = 1020), true, false, true],
  ['23:00', (m) => Object.assign(m, { clock: 1380, phase: 'normal2' }), true, true, true],
  ['36:00 with a shot in flight', (m) => Object.assign(m, { clock: 2160 }), true, false, false],
  [
    'the double minutes',
    (m) => Object.assign(m, { clock: 1030, phase: 'double' }),
    false,
    false,
    false,
  ],
  ['a goal pause', (m) => (m.stage = 'goal'), true, true, true],
  ['the countdown', (m) => (m.stage = 'countdown'), false, false, false],
])('the windows at %s', (_, at, specials, cards, president) => {
  const m = match();
  at(m);
  expect(specialsPhaseOpen(m)).toBe(specials);
  expect(secretCardWindowOpen(m)).toBe(cards);
  expect(presidentEligible(m, 0)).toBe(president);
  expect(presidentEligible(m, 1)).toBe(false);
});

test.each([
  [0, 'Ana', 0.69],
  [1, 'Rui', 0.6],
  [2, 'Novo', 0.2],
  [3, 'Lia', 0.97],
  [5, 'Ana', 0.69],
  [undefined, 'Ana', 0.69],
  ['constructor', 'Ana', 0.69],
])('president %s is %s', (which, name, skill) => {
  const m = match();
  presidentAvatar(m, 0, 1);
  const avatar = presidentAvatar(m, 0, which)!;
  expect(avatar).toMatchObject({ id: 'president|AZU', name, index: 32 });
  expect(avatar.skill).toBeCloseTo(skill, 9);
  expect(m.players).toHaveLength(33);
});

test('a president kicks once and goes again', () => {
  const m = match();
  expect(presidentPenalty(m, 0, 1)).toEqual({
    accepted: true,
    pending: true,
    taker: 'president|AZU',
  });
  expect(m).toMatchObject({ stage: 'setpiece-ready', timer: 0.4, event: 'PÊNALTI · Rui' });
  concludeSetPiece(m, true);
  expect(m.players.at(-1)).toMatchObject({ president: true, active: false });
  expect(presidentPenalty(m, 0)).toEqual({ accepted: false, reason: 'president-used' });
  expect(presidentPenalty(m, 1)).toEqual({ accepted: false, reason: 'not-eligible' });
});
