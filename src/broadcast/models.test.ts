import { expect, test } from 'vitest';
import type { CeremonyMoment, WatchedView } from './moment.ts';
import { clock } from './names.ts';
import { presentation } from './presentation.ts';
import { formatTag, scoreboard } from './scoreboardModel.ts';
import { theme } from './theme.ts';

const cardAt = (time: number): CeremonyMoment => ({
  kind: 'card',
  id: 1,
  time,
  duration: 7,
  hold: true,
  team: 0,
  cardId: 'c',
  revealAt: 3,
  cardType: 'jogador-estrela',
  joker: false,
  jokerAs: null,
  cardLabel: 'Jogador Estrela',
  cardEffect: 'próximo gol vale 2',
  headline: 'Jogador Estrela',
  does: 'próximo gol vale 2',
  owner: 'R8N',
});
const dice = {
  kind: 'dice',
  id: 'dice',
  hold: false,
  duration: 8,
  revealAt: 5.8,
  face: 2,
} as const;

test.each([
  [{}, null, 'normal', 'R8N × KIVORA'],
  [{ stage: 'live' }, { kind: 'replay', time: 1 }, 'normal', 'R8N × KIVORA'],
  [
    {},
    { kind: 'replay', frames: [], goalTeam: 1, scorer: 'Zé', points: 2 },
    'replay',
    'GOL DE KIVORA · ZÉ · VALE 2',
  ],
  [{ finished: true, winner: 1, phase: 'matchball' }, null, 'final', 'KIVORA VENCE'],
  [
    { finished: true, winner: 1, shootout: { score: [2, 3] } },
    null,
    'final',
    'KIVORA VENCE NO SHOOTOUT · 2 × 3',
  ],
  [{ phase: 'matchball', target: 5 }, null, 'matchball', 'PRIMEIRO A 5 VENCE'],
  [{ phase: 'matchball', target: 0 }, null, 'matchball', 'O PRÓXIMO GOL DECIDE'],
  [{ stage: 'interval', score: [2, 1] }, null, 'interval', 'R8N 2 × 1 KIVORA · TROCA DE LADO'],
  [{ stage: 'dice-roll', diceValue: 1 }, null, 'dice', 'O DADO DECIDE'],
  [{}, { ...dice, time: 5.7, value: 1 }, 'dice', 'O DADO DECIDE'],
  [{}, { ...dice, time: 5.8, value: 1 }, 'dice', '1 × 1 + GOLEIROS'],
  [{}, { kind: 'president', team: 0, presidentName: 'Ana' }, 'president', 'ANA · R8N'],
  [{}, cardAt(2.9), 'card', 'HORA DE REVELAR'],
  [{}, cardAt(3), 'card', 'JOGADOR ESTRELA'],
])('%j with the moment %j is "%s": "%s"', (view, moment, kind, detail) => {
  expect(theme(view as WatchedView, moment as CeremonyMoment | null)).toMatchObject({
    kind,
    detail,
  });
});

test('graphics come in and go out with their moment, and a card once it is turned', () => {
  const shown = (moment: CeremonyMoment) => {
    const { fade, cardFade } = presentation({}, moment);
    return [fade, cardFade].map((value) => Math.round(100 * value) / 100);
  };
  const faded = (time: number) => shown({ ...dice, value: 2, time })[0];
  expect([0, 0.17, 0.34, 7.58, 8].map(faded)).toEqual([0, 0.5, 1, 1, 0]);
  expect([2.9, 3, 3.25, 3.5, 7].map((time) => shown(cardAt(time))[1])).toEqual([0, 0, 0.5, 1, 0]);
});

/** Everything that can stand beside a club. */
const busy = {
  clock: 600,
  players: ['a', 'b', 'c', 'd'].map((id, i) => ({ id, name: `Athlete ${id}`, number: i + 1 })),
  sanctions: [
    { team: 0, player: 'a', kind: 'secret', until: 700 },
    { team: 0, player: 'b', kind: 'yellow', until: 660 },
    { team: 0, player: 'c', kind: 'red', until: 900 },
    { team: 0, player: 'd', kind: 'red', until: 600 },
    { team: 1, player: 'd', kind: 'yellow', until: 601 },
  ],
  cardDoubleUntil: [0, 675.9],
  starPlayer: [null, 'a'],
  gkSub: [{ state: 'GK_READY' }, { state: 'GK_EXITING' }],
  setPiece: { attackingTeam: 0, purpose: 'card-reverso', kind: 'penalty' },
} as unknown as WatchedView;
const chips = (...args: Parameters<typeof scoreboard>) =>
  scoreboard(...args).teams.map(({ events }) =>
    events.map(({ label, timer }) => (timer ? `${label} ${timer}` : label)),
  );

test('chips stand in their order, three at most; none tells what a hidden card did', () => {
  expect(chips(busy)).toEqual([
    ['3 ATHLETE C 05:00', '2 ATHLETE B 01:00', '1 ATHLETE A 01:40'],
    ['PÊNALTI REVERSO', '4 ATHLETE D 00:01', 'GOL ×2 01:15'],
  ]);
  const hidden = [
    ['3 ATHLETE C 05:00', '2 ATHLETE B 01:00'],
    ['4 ATHLETE D 00:01', 'TROCA DE GOLEIRO'],
  ];
  expect(chips(busy, null, { concealCard: true })).toEqual(hidden);
  hidden[0]!.unshift('CARTA SECRETA');
  expect(chips(busy, cardAt(2.9))).toEqual(hidden);
  expect(chips(busy, cardAt(3))[0]![0]).toBe('JOGADOR ESTRELA');
});

test.each([
  [{ phase: 'normal1' }, ''],
  [{ phase: 'ramp', format: { label: '1×1 + goleiro' } }, 'ESCALONADO · 1×1 + GOLEIRO'],
  [{ phase: 'dice', format: { n: 3, label: '3×3' } }, 'DADO · 3×3'],
  [{ phase: 'dice', format: { n: 7, label: '7×7' } }, ''],
  [{ phase: 'matchball', target: 5 }, 'META 5'],
  [{ phase: 'matchball', target: 5, finished: true }, ''],
])('the format of %j is "%s"', (view, text) => {
  expect(formatTag(view as WatchedView)).toBe(text);
});

test.each([
  [1025.7, '17:05'],
  [2160, '36:00'],
  [-1, '00:00'],
])('%d seconds are %s on the clock', (seconds, text) => {
  expect(clock(seconds)).toBe(text);
});
