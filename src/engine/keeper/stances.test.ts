import { expect, test } from 'vitest';
import { type Role, rivalKeeper, steered } from '../play/branch.fixture.ts';
import { stage } from '../play/stage.fixture.ts';
import type { Match, SetPieceState } from '../state/index.ts';
import { keeperBranch } from './keeper.ts';

/** A taker with the ball so far from the goal, and nobody else but the keeper. */
function duel(away: number, prepare: (m: Match) => void, role: Role = {}) {
  const { m, men } = stage({ x: 50 - away, y: 16 }, { x: 48 - away, y: 16 }, rivalKeeper(49, 16));
  const taker = men[0]!;
  const keeper = Object.assign(men[1]!, role);
  m.ball.owner = taker.id;
  prepare(m);
  return { m, keeper, spot: steered(m, keeper, keeperBranch) };
}

function shootout(m: Match): void {
  m.phase = 'shootout';
  m.stage = 'shootout-live';
}

function oneOff(m: Match, kind: SetPieceState['kind']): void {
  m.stage = 'setpiece-live';
  m.setPiece = {
    attackingTeam: 0,
    kind,
    taker: m.ball.owner!,
    purpose: 'card-penalty',
    meta: null,
    kicked: false,
    elapsed: 0,
    manual: false,
    aim: 0,
    runUp: null,
  };
}

test.each([
  [20, 12.6, 13.2],
  [10, 5.5, 3.5],
  [5, 1.5, 1.2],
])('before a taker %d m away he waits %d m out, at a card kick %d m', (away, attempt, card) => {
  expect(50 - duel(away, shootout).spot.x).toBeCloseTo(attempt, 5);
  expect(50 - duel(away, (m) => oneOff(m, 'shootout')).spot.x).toBeCloseTo(card, 5);
});

test('at a penalty he keeps to his line and steps from side to side', () => {
  const { m, keeper, spot } = duel(9, (m) => oneOff(m, 'penalty'));
  expect(spot.x).toBeCloseTo(49.85, 5);
  m.elapsed += 1.3;
  const next = steered(m, keeper, keeperBranch);
  expect(next.y - 16).toBeCloseTo(16 - spot.y, 5);
  expect(Math.abs(next.y - spot.y)).toBeCloseTo(0.3, 5);
});
