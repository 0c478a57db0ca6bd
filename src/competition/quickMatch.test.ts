import { expect, test } from 'vitest';
import { makeAthlete, makeClub, makeClubs } from './clubs.fixture.ts';
import type { LineupEntry } from './lineup.ts';
import type { ScorerLine } from './matchResult.ts';
import { playMatch, quickMatch, type Squad } from './quickMatch.ts';
import { ratings } from './ratings.ts';
import { shootOut } from './shootout.ts';

/** Draws that make nothing happen, but for those at the given places. */
function script(draws: Record<number, number>) {
  const random = () => draws[random.taken++] ?? 0.999;
  random.taken = 0;
  return random;
}

const entry = (nome: string, pos: LineupEntry['pos'], shootout = 0): LineupEntry => {
  return { pos, ...makeAthlete(nome, { atributos: { shootout } }), rating: 0.5 };
};
const squad = (abbr: string, presidents: Squad['presidents'] = []): Squad => {
  return { abbr, athletes: [entry('zag', 'ZAG'), entry('ata', 'ATA')], presidents, rate: 0.1 };
};
const lines = (scorers: ScorerLine[]) =>
  scorers.map(({ team, name, points, minute }) => `${minute} ${team} ${name} ${points}`);

test('a minute decides both sides before it names a scorer', () => {
  const { scorers } = playMatch([squad('A'), squad('B')], script({ 3: 0, 4: 0, 5: 0.1, 6: 0.5 }));
  expect(lines(scorers)).toEqual(['0 A zag 1', '0 B ata 1']);
});

test('presidents kick before the goals of their minute, and a club without one is drawn too', () => {
  const president = { name: 'pres', goals: 1, attempts: 2, games: 1, pontuacao: null };
  // Minute 5, the away side first: its pick and kick, the other's pick, then the minute's goals.
  const random = script({ 0: 0, 1: 0.5, 14: 0.49, 16: 0 });
  const { scorers } = playMatch([squad('A'), squad('B', [president])], random);
  expect(lines(scorers)).toEqual(['5 B pres 1', '5 A ata 1']);
});

test('goals count double from 17 to 19, and come easier to who trails by two', () => {
  // President's minute 35; a goal in each of the first two minutes puts A two ahead.
  const random = script({ 0: 0.999, 3: 0, 6: 0, 39: 0.1, 40: 0.1 });
  const { scorers } = playMatch([squad('A'), squad('B')], random);
  expect(lines(scorers)).toEqual(['0 A ata 1', '1 A ata 1', '17 B ata 2']);
});

test('whole matches keep the rules of the format', () => {
  const clubs = makeClubs();
  const table = ratings(clubs);
  const endings = new Set<string>();
  for (let seed = 1; seed <= 400; seed++) {
    const result = quickMatch(clubs, 'KIV', 'R8N', { ratings: table, seed });
    const { score, winner, shootout, scorers, conclusion } = result;
    const points = (team: string, until: number) =>
      scorers.reduce(
        (sum, goal) => sum + (goal.team === team && goal.minute! < until ? goal.points : 0),
        0,
      );
    expect(score).toEqual([points('KIV', 37), points('R8N', 37)]);
    for (const { minute, points, how } of scorers) {
      expect(points).toBe(minute! >= 17 && minute! <= 19 ? 2 : 1);
      if (how === 'presidente') expect(minute! < 5 || (minute! > 16 && minute! < 23)).toBe(false);
      expect(how === 'matchball').toBe(minute === 36);
    }
    const regular = [points('KIV', 36), points('R8N', 36)];
    if (regular[0] === regular[1]) {
      expect(scorers.at(-1)?.how).not.toBe('matchball');
      expect(shootout![winner]).toBeGreaterThan(shootout![1 - winner]!);
    } else {
      const lead = Math.max(...regular);
      expect([score[winner], conclusion]).toEqual([lead + 1, 'matchball']);
      expect(score[1 - winner]).toBeLessThanOrEqual(lead);
      expect(scorers.at(-1)!.team).toBe(result.teams[winner]);
      endings.add(winner === regular.indexOf(lead) ? 'leader wins' : 'leader is passed');
    }
    endings.add(conclusion);
  }
  expect(endings.size).toBe(4);
});

test('a shootout ends as soon as it is decided', () => {
  const seven = 'ABCDEFG'.split('').map((nome, i) => entry(nome, 'MEI', 20 - i));
  const three = script({ 0: 0, 2: 0, 4: 0 });
  expect([shootOut(seven, seven, three), three.taken]).toEqual([[3, 0], 6]);
  // Level after five: the sixth taker scores, but only the eighth round tells the sides apart.
  const sudden = script({ 10: 0, 11: 0, 15: 0 });
  expect([shootOut(seven, seven, sudden), sudden.taken]).toEqual([[1, 2], 16]);
  const coin = script({ 60: 0.4 });
  expect([shootOut(seven, seven, coin), coin.taken]).toEqual([[1, 0], 61]);
});

test('the best takers kick first, and start again after the last', () => {
  const takers = [entry('weak', 'ATA', 1), { ...entry('strong', 'ZAG', 9), rating: 1 }];
  // 0.85 is a goal for the strong one only, who kicks in every other round.
  const random = script({ 0: 0.85, 2: 0.85, 4: 0.85, 1: 0, 3: 0, 5: 0, 7: 0 });
  expect(shootOut(takers, takers, random)).toEqual([2, 4]);
});

test('a side without athletes never scores', () => {
  const president = { name: 'pres', goals: 9, attempts: 9, games: 9, pontuacao: 20 };
  const clubs = [...makeClubs(), makeClub('NIL', {}, [president])];
  for (let seed = 1; seed <= 50; seed++) {
    const { score, winner } = quickMatch(clubs, 'NIL', 'KIV', { seed });
    expect([score[0], winner]).toEqual([0, 1]);
  }
  expect(quickMatch(clubs, 'NIL', 'NIL').conclusion).toBe('shootout');
  expect(() => quickMatch(clubs, 'KIV', 'XYZ')).toThrow('time ausente: KIV × XYZ');
});
