import { expect, test } from 'vitest';
import { type Role, rivalKeeper, steered } from '../play/branch.fixture.ts';
import { stage } from '../play/stage.fixture.ts';
import type { Match, SetPieceState, Shootout } from '../state/index.ts';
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
  m.shootout = { team: 0, elapsed: 0 } as Shootout;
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

const RUNS = [
  ['shootout', shootout],
  ['card', (m: Match) => oneOff(m, 'shootout')],
] as const;

test.each(RUNS)(
  'before a taker who runs at him in a %s he backs off, half-way to the ball',
  (_, run) => {
    expect([30, 20, 12].map((away) => 50 - duel(away, run).spot.x)).toEqual([
      expect.closeTo(12.6),
      expect.closeTo(9.4),
      expect.closeTo(5.64),
    ]);
  },
);

test.each(RUNS)(
  'in a %s he goes for a ball that is near, sooner in one run than in the next',
  (_, run) => {
    const rushes = (away: number) =>
      Array.from({ length: 60 }, (_, tick) => {
        const { keeper } = duel(away, (m) => {
          run(m);
          m.tick = 1000 + tick;
        });
        return keeper.gkState === 'RUSH';
      }).filter(Boolean).length;
    expect([2.9, 5.5, 8.1].map(rushes)).toEqual([60, expect.toSatisfy((n) => n > 15 && n < 45), 0]);
  },
);

test('at a penalty he keeps to his line and steps from side to side', () => {
  const { m, keeper, spot } = duel(9, (m) => oneOff(m, 'penalty'));
  expect(spot.x).toBeCloseTo(49.85, 5);
  m.elapsed += 1.3;
  const next = steered(m, keeper, keeperBranch);
  expect(next.y - 16).toBeCloseTo(16 - spot.y, 5);
  expect(Math.abs(next.y - spot.y)).toBeCloseTo(0.3, 5);
});
