import { expect, test } from 'vitest';
import { eventsOf, testTeam } from './match.fixture.ts';
import { NimbraEngine } from './nimbraEngine.ts';
import { testReferee } from './referee.fixture.ts';
import { type DropContext, type MatchEvent, other, SIDES, type Side } from './state/index.ts';
import { VelboEngine } from './velbo/velboEngine.ts';

const SEEDS = Array.from({ length: 10 }, (_, i) => i + 1);
const played = new Map<number, NimbraEngine>();

function watch(Engine: typeof NimbraEngine, seed: number): NimbraEngine {
  const m = new Engine([testTeam('AZU'), testTeam('RUB')], { mode: 'watch', seed });
  const referee = testReferee(m);
  while (!m.finished) {
    m.step();
    referee();
  }
  return m;
}

function watched(seed: number): NimbraEngine {
  const m = played.get(seed) ?? watch(NimbraEngine, seed);
  played.set(seed, m);
  return m;
}

/** Kick-offs by another side than whose turn it was after what had happened. */
function stolenKickoffs(m: NimbraEngine): MatchEvent[] {
  const drops: Partial<Record<DropContext, Side>> = {};
  let due: Side | null = null;
  return m.events.filter((e) => {
    if (e.kind === 'first-possession') drops[e.context] = e.team;
    if (e.kind === 'phase-boundary') due = other(drops[e.minute === 17 ? 'opening' : 'dice'] ?? 0);
    if (e.kind === 'goal') due = other(e.team);
    if (e.kind === 'set-piece-result') due = other(e.attackingTeam);
    return e.kind === 'kickoff' && e.team !== due;
  });
}

test.each([
  ...SEEDS.map((seed) => ({ seed, generation: 'nimbra', play: watched })),
  ...SEEDS.map((seed) => ({
    seed,
    generation: 'velbo',
    play: (n: number) => watch(VelboEngine, n),
  })),
])("match $seed of $generation runs by the league's format to its winner", ({ seed, play }) => {
  const m = play(seed);
  expect(m.events.every((event, i) => event.id === i + 1)).toBe(true);
  expect(eventsOf(m, 'ramp').map((e) => [e.clock / 60, e.n])).toEqual([
    [1, 3],
    [2, 4],
    [3, 5],
    [4, 6],
    [5, 7],
  ]);
  const boundaries = eventsOf(m, 'phase-boundary');
  expect(boundaries.map((e) => e.minute)).toEqual([17, 20, 23, 36]);
  expect(stolenKickoffs(m)).toEqual([]);

  const fullTime = boundaries.at(-1)!.id;
  const goals = eventsOf(m, 'goal').filter((e) => e.id < fullTime);
  const score = SIDES.map((side) =>
    goals.reduce((sum, e) => (e.team === side ? sum + e.points : sum), 0),
  );
  const winner = m.winner!;
  if (score[0] === score[1]) {
    expect(m.conclusion).toBe('shootout');
    expect(m.shootout!.score[winner]).toBeGreaterThan(m.shootout!.score[other(winner)]);
  } else {
    expect(m.conclusion).toBe('matchball');
    expect(m.score[winner]).toBe(Math.max(...score) + 1);
  }
});

test.each<[string, number, number, (m: NimbraEngine) => number]>([
  ['goals', 4, 12, (m) => eventsOf(m, 'goal').length],
  ['shots', 16, 42, (m) => eventsOf(m, 'shot').length],
  ['saves', 9, 30, (m) => eventsOf(m, 'save').length],
  ['passes', 55, 110, (m) => eventsOf(m, 'pass').length],
  ['% of passes that arrive', 45, 80, (m) => (100 * sum(m, 'passesCertos')) / sum(m, 'passes')],
  ['tackles won', 15, 45, (m) => sum(m, 'desarmes')],
  ['fouls', 1, 12, (m) => eventsOf(m, 'foul').length],
])('a match has as many %s as a real one: %i to %i', (_, least, most, count) => {
  const mean = SEEDS.reduce((total, seed) => total + count(watched(seed)), 0) / SEEDS.length;
  expect(mean).toBeGreaterThan(least);
  expect(mean).toBeLessThan(most);
});

const sum = (m: NimbraEngine, stat: 'passes' | 'passesCertos' | 'desarmes'): number =>
  m.players.reduce((total, p) => total + p.stats[stat], 0);
