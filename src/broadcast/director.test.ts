import { expect, test } from 'vitest';
import type { MatchEvent } from '#engine';
import { TolvarDirector } from './director.ts';
import type { WatchedView } from './moment.ts';

const view: WatchedView = {
  teams: [
    { id: 'R8N', abbr: 'R8N', name: 'R8N' },
    { id: 'KIV', abbr: 'KIV', name: 'Kivora' },
  ],
  players: [{ id: 'ze', name: 'Zé Prata' }] as WatchedView['players'],
  hands: [[{ id: 'joker', type: 'coringa' }], []] as unknown as WatchedView['hands'],
};
const card = (id: number, fields: object = {}) =>
  ({
    id,
    kind: 'secret-card',
    team: 0,
    cardType: 'gol-duplo',
    cardId: 'c',
    ...fields,
  }) as MatchEvent;
const setPiece = (id: number, purpose: string) =>
  ({ id, kind: 'set-piece-start', attackingTeam: 1, purpose, taker: 'ze' }) as MatchEvent;

function directorAfter(...events: MatchEvent[]): TolvarDirector {
  const director = new TolvarDirector();
  director.observe(view, events);
  return director;
}

test('cards played at once are turned one after the other, each of them once', () => {
  const director = directorAfter(card(1), card(1), card(2));
  director.observe(view, [card(1), card(2)]);
  expect(director.concealingCard).toBe(true);
  director.advance(3);
  // The second one still waits.
  expect(director.concealingCard).toBe(true);
  director.advance(9);
  expect(director.active).toBeNull();
  director.observe(view, []);
  expect(director.moment(view)).toMatchObject({ kind: 'card', id: 2, time: 0 });
  director.advance(3);
  expect(director.concealingCard).toBe(false);
  director.advance(4);
  director.observe(view, []);
  expect(director.moment(view)).toBeNull();
});

test('a goal shown again puts a card off that was not turned yet, and ends one that was', () => {
  for (const [turned, next] of [
    [2.9, 'card'],
    [3, undefined],
  ] as const) {
    const director = directorAfter(card(1));
    director.advance(turned);
    director.start('replay', { duration: 5 });
    expect(director.moment(view)?.kind).toBe('replay');
    expect(director.concealingCard).toBe(next === 'card');
    director.advance(5);
    director.observe(view, []);
    expect(director.moment(view)?.kind).toBe(next);
    expect(director.moment(view)?.time ?? 0).toBe(0);
  }
});

test('its clock is real time, and stands while the match is paused', () => {
  const director = directorAfter(setPiece(1, 'card-penalty'), setPiece(2, 'president'));
  expect(director.moment(view)).toMatchObject({
    kind: 'president',
    team: 1,
    presidentName: 'ZÉ PRATA',
  });
  director.advance(-1);
  director.advance(1, true);
  expect(director.active?.time).toBe(0);
  director.advance(13.62);
  expect(director.holding).toBe(true);
  director.advance(0.02);
  expect(director.holding).toBe(false);
});

test.each([
  [
    { stage: 'dice-roll', timer: 8 },
    { time: 0, duration: 8, hold: false },
  ],
  [{ stage: 'dice-roll', timer: -0.5 }, { time: 8.5 }],
  [
    { stage: 'dice-select', phase: 'dice' },
    { time: 7.9, duration: 9 },
  ],
  [{ stage: 'dice-select', phase: 'normal2' }, null],
] as const)('the dice of %j is presented as %j', (dice, moment) => {
  const shown = new TolvarDirector().moment(dice as WatchedView);
  if (moment) expect(shown).toMatchObject(moment);
  else expect(shown).toBeNull();
});

test.each([
  [{}, 'GOL DUPLO', 'CADA GOL DE R8N VALE 2 POR 4 MINUTOS'],
  [{ team: 1, cardType: 'suspensao', target: 'ze' }, 'SUSPENSÃO', 'ZÉ PRATA FORA POR 4 MINUTOS'],
  [{ cardType: 'suspensao' }, 'SUSPENSÃO', 'UM JOGADOR DE KIVORA FORA POR 4 MINUTOS'],
  [{ cardType: 'penalti' }, 'PÊNALTI', 'PÊNALTI NA MARCA'],
  [
    { cardType: 'penalti', cardId: 'joker', player: 'ze' },
    'CORINGA',
    'VIRA PÊNALTI · PÊNALTI NA MARCA · ZÉ PRATA COBRA',
  ],
  [
    { cardType: 'coringa', cardId: 'joker', jokerAs: 'steal' },
    'CORINGA',
    'ROUBA A CARTA DE KIVORA',
  ],
])('the card of %j is "%s": "%s"', (fields, cardLabel, cardEffect) => {
  expect(directorAfter(card(1, fields)).active).toMatchObject({ cardLabel, cardEffect });
});
