import { expect, test } from 'vitest';
import type { PlayerRecord } from '../state/index.ts';
import { carrierBranch } from './carrier.ts';
import { type Spots, scene, steered, who } from './testScene.ts';

/** What the carrier "AZU-7" decides, with his back to goal unless `state` turns him. */
function decision(spots: Spots, state: Partial<PlayerRecord> = {}): PlayerRecord {
  const m = scene(spots);
  const p = Object.assign(who(m, 'AZU-7'), { fx: -1, fy: 0, think: 0, tackle: 1, ...state });
  steered(m, p.id, carrierBranch);
  return p;
}

test('he shoots at a goal that lies open, however briefly he has had the ball', () => {
  const p = decision({ 'AZU-7': [39, 20] });
  expect(p.portaChute).toBe('obrigatoria');
  expect(p.action?.kind).toBe('shoot');
});

const ROUNDED: Spots = { 'RUB-1': [48, 11.5] };
const IN_GOAL: Spots = { 'RUB-1': [47, 13.2] };
const IN_LANE: Spots = { 'RUB-3': [43.7, 18.2] };

test.each<[string, Spots, intent: string]>([
  ['through a closed lane when the goal is clearly open', { ...ROUNDED, ...IN_LANE }, 'served'],
  ['through a free lane when the chance is only good', IN_GOAL, 'served'],
  ['not through a closed one then', { ...IN_GOAL, ...IN_LANE }, 'shot'],
])('he serves a better placed mate %s', (_, opponents, outcome) => {
  const spots = { 'AZU-7': [41.5, 16], 'AZU-6': [46, 19.5], ...opponents } satisfies Spots;
  const p = decision(spots, { fx: 0.3, fy: -0.95, carry: 0.2 });
  expect(p.intent === 'PASSE: CHANCE MELHOR' ? 'served' : p.action?.kind).toBe(
    outcome === 'served' ? 'served' : 'shoot',
  );
});

test('a pivot serves a mate whose chance is only a little better', () => {
  const spots: Spots = { 'AZU-7': [41.5, 16], 'AZU-6': [42.6, 16.3], ...ROUNDED };
  const pivot = { attack: 'pivo', defense: null, markTarget: null };
  expect(decision(spots).action?.kind).toBe('shoot');
  expect(decision(spots, { instr: pivot }).action?.kind).toBe('pass');
});

test('under pressure he passes, but keeps a ball near goal that the mate could do less with', () => {
  const pressed = (x: number): Spots => ({
    'AZU-7': [x, 20],
    'AZU-6': [x - 8, 20],
    'RUB-3': [x + 3, 19],
    'RUB-1': [49, 16],
  });
  expect(decision(pressed(25), { carry: 1 }).intent).toBe('PASSE: PRESSÃO');
  expect(decision(pressed(39), { carry: 1 }).intent).toBe('INSISTE');
  expect(decision(pressed(25), { carry: 0.5 }).intent).toBe('CONDUZ');
});

test('a ball in the air comes before speed', () => {
  const m = scene({ 'AZU-7': [25, 16] });
  m.ball.z = 0.6;
  const p = Object.assign(who(m, 'AZU-7'), { dash: 0.2 });
  expect(steered(m, p.id, carrierBranch).speed).toBe(3);
  expect(p.dash).toBe(0);
});

test('a shootout attempt that runs out of time ends in a shot', () => {
  const attempt = (elapsed: number, y: number) => {
    const m = scene({ 'AZU-7': [30, y], 'RUB-1': [37, 16] });
    m.phase = 'shootout';
    m.stage = 'shootout-live';
    m.shootout = {
      first: 0,
      nextTeam: 0,
      score: [0, 0],
      taken: [0, 0],
      history: [],
      orders: [[], []],
      team: 0,
      taker: 'AZU-7',
      elapsed,
      touchedKeeper: false,
    };
    who(m, 'AZU-7').think = 0;
    steered(m, 'AZU-7', carrierBranch);
    return m.ball.owner === null;
  };
  expect(attempt(3.5, 16)).toBe(false);
  expect(attempt(3.6, 16)).toBe(true);
  expect(attempt(3.6, 27)).toBe(false);
});
