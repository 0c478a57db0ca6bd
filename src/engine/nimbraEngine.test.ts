import { expect, test } from 'vitest';
import { generator } from '#common';
import { armedTeam } from './match.fixture.ts';
import { NimbraEngine } from './nimbraEngine.ts';
import { anyOrder, testPerson } from './person.fixture.ts';
import type { EngineSnapshot } from './snapshot.ts';
import type { EngineOptions, Stage } from './state/index.ts';
import { VelboEngine } from './velbo/velboEngine.ts';

const clubs = [armedTeam('AZU'), armedTeam('RUB')];

/** Refusals are counted, and not played again. */
const withoutRefusals = (snapshot: EngineSnapshot): EngineSnapshot => ({
  ...snapshot,
  core: { ...snapshot.core, rejected: 0 },
});

/** Saves a match, plays two seconds of it and of its restored copy, and goes on with the copy. */
function saveAndGoOn(Engine: typeof NimbraEngine, engine: NimbraEngine, seed: number) {
  const copy = Engine.restore(engine.serialize());
  for (const m of [engine, copy]) {
    const person = testPerson(seed);
    for (let i = 0; i < 240 && !m.finished; i++) {
      person(m);
      m.step();
    }
  }
  expect(copy.serialize()).toEqual(engine.serialize());
  return copy;
}

const starts: EngineOptions[] = [
  { mode: 'watch', seed: 3, rate: 30 },
  { mode: 'play', seed: 5, rate: 30, lesoes: true, difficulty: 'dificil' },
  { mode: 'play', seed: 6, scenario: 'shootout' },
  { mode: 'coach', seed: 7, scenario: 'matchball' },
];
const engines = [NimbraEngine, VelboEngine].flatMap((Engine) =>
  starts.map((options) => ({ Engine, version: Engine.VERSION, options })),
);

test.each(engines)(
  'saved in every stage and played again, a match of $version is the same: $options',
  ({ Engine, options }) => {
    let engine = new Engine(clubs, options);
    const person = testPerson(1);
    const steps = new Map<Stage, number>();
    while (!engine.finished) {
      const taken = (steps.get(engine.stage) ?? 0) + 1;
      steps.set(engine.stage, taken);
      if (taken === 2 || taken === 60) engine = saveAndGoOn(Engine, engine, taken);
      if (engine.finished) break;
      person(engine);
      engine.step();
    }

    const { scenario, ...built } = options;
    const logs = { commands: engine.commands, inputLog: engine.inputLog };
    const descriptor = { ...built, training: scenario, teamSpecs: clubs, ...logs };
    const again = Engine.replay(JSON.parse(JSON.stringify(descriptor)));
    expect(withoutRefusals(again.serialize())).toEqual(withoutRefusals(engine.serialize()));
  },
);

/** Empties a record and all that it holds. */
function ruin(record: object): void {
  for (const [key, member] of Object.entries(record)) {
    if (typeof member === 'object' && member !== null) ruin(member);
    delete record[key as keyof typeof record];
  }
}

test.each([NimbraEngine, VelboEngine])(
  'looking at a match and asking in vain change nothing: %o',
  (Engine) => {
    const engine = new Engine(clubs, { mode: 'play', seed: 2, rate: 30 });
    const person = testPerson(2);
    const draw = generator(2);
    let refused = 0;
    while (!engine.finished) {
      person(engine);
      engine.step();
      if (engine.tick % 500 !== 0) continue;
      let before = engine.serialize();
      ruin(engine.getView());
      ruin(engine.matchStats());
      ruin(engine.summary());
      for (let i = 0; i < 10; i++) {
        if (engine.submit(anyOrder(engine, draw)).accepted) before = engine.serialize();
        else refused++;
      }
      expect(withoutRefusals(engine.serialize())).toEqual(withoutRefusals(before));
    }
    expect(refused).toBeGreaterThan(100);
  },
);

test('a replay gives up on a match that does not end', () => {
  // Nobody answers the dice's selection. The faster the clock, the sooner a match should be over.
  const stuck = { teamSpecs: clubs, seed: 1, mode: 'play', rate: 100, commands: [] } as const;
  const input = { tick: 9500, seq: 0, x: 1, y: 0, charge: false };
  expect(NimbraEngine.replay({ ...stuck, inputLog: [] })).toMatchObject({
    finished: false,
    tick: 9000,
  });
  expect(NimbraEngine.replay({ ...stuck, inputLog: [input] })).toMatchObject({
    tick: 9620,
    input: { x: 1 },
  });
});
