import { expect, test } from 'vitest';
import { liveMatch, testTeam } from '../match.fixture.ts';
import type { Match, SecretCardType } from '../state/index.ts';
import { cardDurationEnd } from './secretCardEffects.ts';
import { jokerStealAvailable, playCard } from './secretCards.ts';
import { aiCardTick } from './secretCardsCpu.ts';
import { concludeSetPiece } from './setPiece.ts';

/** A person has the first side and its cards, "AZU|card1" and so on. */
const match = (own: SecretCardType[], rival: SecretCardType[] = []): Match =>
  liveMatch({
    userTeam: 0,
    teams: [
      { ...testTeam('AZU'), cards: own },
      { ...testTeam('RUB'), cards: rival },
    ],
  });
const play = (m: Match, extras: object = {}) => playCard(m, 0, { cardId: 'AZU|card1', ...extras });

test.each([
  ['10:00', 600, 840],
  ['13:00', 780, 1020],
  ['15:00', 900, 1500],
  ['16:40', 1000, 1600],
  ['20:00', 1200, 1620],
  ['23:20', 1400, 1640],
  ['33:20', 2000, 2160],
])('four minutes from %s', (_, from, end) => {
  expect(cardDurationEnd(from, 240)).toBe(end);
});

test('each card does its work and is used up', () => {
  const effects: [SecretCardType, string | undefined, object, (m: Match) => void][] = [
    ['gol-duplo', undefined, { until: 840 }, (m) => expect(m.cardDoubleUntil).toEqual([840, 0])],
    [
      'suspensao',
      'RUB-4',
      { target: 'RUB-4', until: 840 },
      (m) => expect(m.byId.get('RUB-4')).toMatchObject({ active: false, suspendedUntil: 840 }),
    ],
    [
      'penalti',
      'AZU-3',
      { pending: true, player: 'AZU-3' },
      (m) => expect(m.setPiece).toMatchObject({ kind: 'penalty', purpose: 'card-penalty' }),
    ],
    [
      'penalti-shootout',
      'AZU-3',
      { pending: true, player: 'AZU-3' },
      (m) => expect(m.setPiece).toMatchObject({ kind: 'shootout', attackingTeam: 0 }),
    ],
    [
      'jogador-estrela',
      'AZU-3',
      { player: 'AZU-3' },
      (m) => expect(m.starPlayer).toEqual(['AZU-3', null]),
    ],
    [
      'penalti-reverso',
      'RUB-4',
      { pending: true, player: 'RUB-4' },
      (m) => {
        expect(m.setPiece).toMatchObject({ attackingTeam: 1, purpose: 'card-reverso' });
        concludeSetPiece(m, false);
        expect(m.score).toEqual([1, 0]);
      },
    ],
  ];
  for (const [type, playerId, extras, check] of effects) {
    // As itself, and as what a joker becomes.
    for (const card of [type, 'coringa'] as const) {
      const m = match([card]);
      const result = play(m, { playerId, as: type });
      expect(result).toEqual({ accepted: true, cardId: 'AZU|card1', type, ...extras });
      const event = m.events.find((e) => e.kind === 'secret-card');
      expect(event).toMatchObject({ team: 0, cardType: type, cardId: 'AZU|card1' });
      const as = card === 'coringa' ? type : null;
      expect(m.hands[0][0]).toMatchObject({ used: true, revealed: true, usedAt: 600, as });
      check(m);
    }
  }
});

test.each<[string, SecretCardType, object, (m: Match) => void, object]>([
  ["a rival's card", 'gol-duplo', { cardId: 'RUB|card1' }, () => {}, { reason: 'card-not-owned' }],
  ['a used card', 'gol-duplo', {}, (m) => (m.hands[0][0]!.used = true), { reason: 'card-used' }],
  ['17:00', 'gol-duplo', {}, (m) => (m.clock = 1020), { reason: 'window-closed' }],
  [
    'a joker as a joker',
    'coringa',
    { as: 'coringa' },
    () => {},
    { reason: 'invalid-joker-choice' },
  ],
  [
    'an inherited word',
    'coringa',
    { as: 'toString' },
    () => {},
    { reason: 'invalid-joker-choice' },
  ],
  [
    'an empty rival hand',
    'coringa',
    { as: 'steal' },
    (m) => (m.hands[1] = []),
    { reason: 'nothing-to-steal' },
  ],
  [
    'no taker',
    'penalti',
    {},
    () => {},
    { reason: 'target-required', eligible: [2, 3, 4, 5, 6, 7].map((n) => `AZU-${n}`) },
  ],
  ['a keeper', 'penalti', { playerId: 'AZU-1' }, () => {}, { reason: 'invalid-target' }],
  ['a reserve', 'suspensao', { playerId: 'RUB-9' }, () => {}, { reason: 'invalid-target' }],
  ['the wrong side', 'suspensao', { playerId: 'AZU-3' }, () => {}, { reason: 'invalid-target' }],
])('refused, and nothing changes: %s', (_, card, extras, prepare, refusal) => {
  const m = match([card], ['penalti']);
  prepare(m);
  const before = structuredClone({ ...m });
  expect(play(m, extras)).toMatchObject({ accepted: false, ...refusal });
  expect({ ...m }).toEqual(before);
});

test('a stolen card is played by the thief and never stolen back', () => {
  const m = match(['coringa'], ['gol-duplo', 'coringa']);
  expect(play(m, { as: 'steal' })).toMatchObject({
    as: 'steal',
    stolen: 'RUB|card1',
    stolenType: 'gol-duplo',
  });
  expect(m.hands[1].map((card) => card.id)).toEqual(['RUB|card2']);
  expect(m.hands[0][1]).toMatchObject({ stolen: true, from: 1, revealed: true, used: false });
  expect(jokerStealAvailable(m, 1)).toBe(false);
  expect(playCard(m, 0, { cardId: 'RUB|card1' })).toMatchObject({ accepted: true });
  expect(m.cardDoubleUntil).toEqual([840, 0]);
});

/** The rival's first card within a long stretch of this match. */
function cpuPlays(hand: SecretCardType[], score: [number, number]): string {
  const m = match(['penalti'], hand);
  Object.assign(m, { phase: 'normal2', clock: 2100, score });
  for (let s = 0; s < 2000 && m.hands[1].every((card) => !card.used); s++) aiCardTick(m, 1);
  expect(m.hands[0]).toMatchObject([{ used: false }]);
  return m.events.find((e) => e.kind === 'secret-card')!.cardType;
}

test("the computer's card suits the score", () => {
  const hand: SecretCardType[] = ['penalti-reverso', 'suspensao', 'gol-duplo', 'jogador-estrela'];
  expect(cpuPlays(hand, [1, 0])).toBe('gol-duplo');
  expect(cpuPlays(hand, [0, 1])).toBe('suspensao');
  expect(cpuPlays(hand, [1, 1])).toBe('gol-duplo');
});

test('the computer thinks once a second of live play, and draws only when it may act', () => {
  const m = match([], ['suspensao']);
  const calls = () => m.rng.calls;
  const before = calls();
  for (let i = 0; i < 3; i++) aiCardTick(m, 0.3);
  expect(calls()).toBe(before);
  aiCardTick(m, 0.3);
  expect(calls()).toBe(before + 1);
  m.stage = 'goal';
  aiCardTick(m, 5);
  m.stage = 'live';
  m.clock = 1100;
  aiCardTick(m, 5);
  expect(calls()).toBe(before + 1);
});
