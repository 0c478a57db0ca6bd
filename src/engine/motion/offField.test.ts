import { expect, test } from 'vitest';
import { startKickoff } from '../flow/kickoff.ts';
import { startShootout } from '../flow/shootout.ts';
import { liveMatch } from '../match.fixture.ts';
import { testReferee } from '../referee.fixture.ts';
import { card } from '../rules/booking.ts';
import { requestFieldSub } from '../rules/fieldSub.ts';
import { startSetPiece } from '../rules/setPiece.ts';
import { setFormat } from '../squad/formats.ts';
import { athlete, type Match, type PlayerRecord } from '../state/index.ts';
import { step } from '../step.ts';

/** Somebody at the far end is sent off. */
function sentOff(m: Match): PlayerRecord {
  const p = Object.assign(athlete(m, 'AZU-5')!, { x: 44, y: 27 });
  card(m, 0, p.id, 'red');
  expect(p.active).toBe(false);
  return p;
}

test.each<[string, (m: Match) => void]>([
  ['in open play', () => {}],
  ['while he walks off to be replaced', (m) => requestFieldSub(m, 0, 'AZU-5', 'AZU-12')],
  ['right before the interval', (m) => Object.assign(m, { clock: 1199, phase: 'double' })],
  [
    'right before a seventh man comes on',
    (m) => {
      Object.assign(m, { clock: 295, phase: 'ramp' });
      setFormat(m, 6, true);
    },
  ],
])('whoever is sent off %s runs to the bench', (_, prepare) => {
  const m = liveMatch();
  prepare(m);
  const p = sentOff(m);
  const referee = testReferee(m);
  const start = m.elapsed;
  while (p.transit) {
    step(m);
    referee();
  }
  expect(p.y).toBeCloseTo(-1.6, 1);
  expect(m.elapsed - start).toBeGreaterThan(5);
  expect(m.elapsed - start).toBeLessThan(15);
});

test.each<[string, (m: Match) => void]>([
  [
    'a one-off kick',
    (m) => {
      const taker = athlete(m, 'RUB-7');
      startSetPiece(m, { attackingTeam: 1, kind: 'penalty', taker, purpose: 'card-penalty' });
    },
  ],
  ['a shootout', startShootout],
  [
    'the kick-off after a goal',
    (m) => {
      m.stage = 'goal';
      startKickoff(m, 0);
    },
  ],
])('nobody sees him any more once %s begins', (_, begins) => {
  const m = liveMatch();
  const p = sentOff(m);
  step(m);
  begins(m);
  expect(p).toMatchObject({ active: false, transit: null });
});
