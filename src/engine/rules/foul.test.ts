import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { athlete, type FoulCall, type Match } from '../state/index.ts';
import { applyFoul, classifyFoulRestart, judgeContact } from './foul.ts';

/** "RUB-2" tackles "AZU-7", who runs towards x = 50. */
function tackle(behind: boolean, speed: number, desarme = 0.5) {
  const m = liveMatch();
  const carrier = Object.assign(athlete(m, 'AZU-7')!, { x: 30, y: 16, fx: 1, fy: 0 });
  const tackler = Object.assign(athlete(m, 'RUB-2')!, {
    x: behind ? 29 : 31,
    y: 16,
    vx: speed,
    vy: 0,
  });
  tackler.attrs!.desarme = desarme;
  return { m, carrier, tackler };
}

interface Tackle {
  won?: boolean;
  behind?: boolean;
  committed?: boolean;
  desarme?: number;
}
test.each<[string, Tackle, number]>([
  ['an average tackler who wins the ball', { won: true }, 0.03],
  ['one who loses the duel', {}, 0.11],
  ['a poor one from behind', { behind: true, desarme: 0 }, 0.35],
  ['a poor one who commits himself', { behind: true, committed: true, desarme: 0 }, 0.51],
])('how often %s commits a foul', (_, how, chance) => {
  const { won = false, behind = false, committed = false, desarme = 0.5 } = how;
  const { m, carrier, tackler } = tackle(behind, 3, desarme);
  const tackles = 40000;
  let fouls = 0;
  for (let i = 0; i < tackles; i++) {
    if (judgeContact(m, carrier, tackler, committed, won)) fouls++;
  }
  expect(Math.abs(fouls / tackles - chance)).toBeLessThan(0.01);
});

test.each([
  ['an ordinary foul', { behind: false, speed: 3, committed: false }, [0.75, 0.25, 0], 2],
  ['a reckless one from behind', { behind: true, speed: 7, committed: false }, [0, 0.92, 0.08], 2],
  ['a committed reckless one', { behind: false, speed: 7, committed: true }, [0, 1, 0], 1],
])('cards and draws of %s', (_, { behind, speed, committed }, shares, draws) => {
  const { m, carrier, tackler } = tackle(behind, speed);
  const cards = { none: 0, yellow: 0, red: 0 };
  const drawn = new Set<number>();
  let fouls = 0;
  while (fouls < 2000) {
    const before = m.rng.calls;
    const foul = judgeContact(m, carrier, tackler, committed, false);
    if (!foul) continue;
    drawn.add(m.rng.calls - before);
    cards[foul.card]++;
    fouls++;
  }
  expect([...drawn]).toEqual([draws]);
  const found = [cards.none / fouls, cards.yellow / fouls, cards.red / fouls];
  for (const [i, share] of shares.entries()) expect(found[i]).toBeCloseTo(share, 1);
  expect(cards.red > 0).toBe(shares[2]! > 0);
});

test.each<[string, (m: Match) => void]>([
  ['out of play', (m) => Object.assign(m, { stage: 'restart' })],
  ['in the shootout', (m) => Object.assign(m, { phase: 'shootout' })],
  ['in a one-off kick', (m) => Object.assign(m, { setPiece: {} })],
  ['by a president', (m) => Object.assign(athlete(m, 'RUB-2')!, { president: true })],
])('nothing is judged %s', (_, change) => {
  const { m, carrier, tackler } = tackle(true, 8);
  change(m);
  const { calls } = m.rng;
  expect(judgeContact(m, carrier, tackler, true, false)).toBeNull();
  expect(m.rng.calls).toBe(calls);
});

test.each([
  ['on the edge of the defender’s area', 'AZU-7', 'RUB-2', 37, 29, 'PENALTI'],
  ['outside it', 'AZU-7', 'RUB-2', 36.9, 16, 'FALTA'],
  ['by an attacker in it', 'RUB-2', 'AZU-7', 45, 16, 'FALTA'],
])('a foul %s', (_, fouled, offender, x, y, kind) => {
  const m = liveMatch();
  const attacker = Object.assign(athlete(m, fouled)!, { x, y });
  const foul = { attacker, defender: athlete(m, offender)! };
  expect(classifyFoulRestart(m, foul)).toMatchObject({ kind, pos: { x, y } });
});

test.each<[FoulCall['card'], string]>([
  ['none', 'FALTA DIRETA · AZU'],
  ['yellow', 'AMARELO · RUB 2 · 2 MIN'],
])('card "%s": play stops, and one thing is announced', (card, announced) => {
  const { m, carrier, tackler } = tackle(true, 4);
  const foul = { attacker: carrier, defender: tackler, committed: false, behind: true, speed: 4 };
  applyFoul(m, { ...foul, card });
  expect(m).toMatchObject({ stage: 'freekick', event: announced, restartKind: 'FALTA' });
  expect(m.fk).toMatchObject({ team: 0, taker: 'AZU-7', offender: 'RUB-2' });
  expect(m.ball.owner).toBe('AZU-7');
  expect(tackler.active).toBe(card === 'none');
});
