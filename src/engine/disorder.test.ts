/*
 * Plays whole matches to their end under awkward conditions: a person who only confirms
 * selections, then one who acts at random while fouls are thrown in. The referee from the fixture
 * looks at the match after each step. Everything random here comes from seeds, so a failing case
 * can be repeated.
 */
import { expect, test } from 'vitest';
import { generator } from '#common';
import { armedTeam, eventsOf } from './match.fixture.ts';
import { NimbraEngine } from './nimbraEngine.ts';
import { testPerson } from './person.fixture.ts';
import { testReferee } from './referee.fixture.ts';
import { active, type EngineOptions, type FoulCall, isDuel } from './state/index.ts';
import { VelboEngine } from './velbo/velboEngine.ts';

/** Somebody who brings men down and has them booked, keepers more than others. */
function brawler(seed: number): (m: NimbraEngine) => void {
  const draw = generator(seed);
  const any = <T>(items: readonly T[]): T => items[Math.floor(draw() * items.length)]!;
  return (m) => {
    const open = m.stage === 'live' && !m.fk && !isDuel(m);
    // The draw is made only in open play, and about one such step in a thousand goes on to a foul.
    if (!open || draw() > 0.001) return;
    const men = active(m);
    // In 30 percent of the fouls the defender is picked among the keepers alone; otherwise anyone
    // on the pitch may be picked, keepers too.
    const defender = any(draw() < 0.3 ? men.filter((p) => p.keeper) : men);
    const attacker = any(men.filter((p) => p.team !== defender?.team));
    const card = any<FoulCall['card']>(['none', 'yellow', 'yellow', 'red']);
    // An empty list makes `any` return undefined in spite of its type, for example when no keeper
    // is active.
    if (!defender || !attacker) return;
    m.applyFoul({ attacker, defender, committed: true, behind: true, speed: 4, card });
  };
}

test.each([1, 4, 6])('a person who does nothing loses match %i by football', (seed) => {
  const m = new NimbraEngine([armedTeam('AZU'), armedTeam('RUB')], { mode: 'play', seed });
  const referee = testReferee(m);
  while (!m.finished) {
    // Sends back the ids already proposed, so the selection is answered without a choice of its
    // own.
    if (m.selection) m.submit({ kind: 'select', payload: { ids: m.selection.ids } });
    m.step();
    referee();
  }
  // In 'play' the person has side 0 by default, so side 1 has to win.
  expect(m.winner).toBe(1);
});

const starts: EngineOptions[] = [
  { mode: 'play', seed: 1 },
  { mode: 'play', seed: 2, lesoes: true },
  { mode: 'coach', seed: 3, lesoes: true },
  { mode: 'coach', seed: 4, userTeam: 1 },
];
const engines = [NimbraEngine, VelboEngine].flatMap((Engine) =>
  starts.map((options) => ({ Engine, version: Engine.VERSION, options })),
);

test.each(engines)(
  'no disorder keeps a match of $version from its end, or breaks its rules: $options',
  ({ Engine, options }) => {
    const m = new Engine([armedTeam('AZU'), armedTeam('RUB')], options);
    const troublemakers = [testPerson(m.seed), brawler(m.seed)];
    const referee = testReferee(m);
    while (!m.finished) {
      // The troublemakers act before the step, so the referee sees what the engine made of it.
      for (const act of troublemakers) act(m);
      m.step();
      referee();
    }
    // Shows that the brawler really had men booked; without cards the run would prove little.
    expect(eventsOf(m, 'card').length).toBeGreaterThan(10);
  },
);
