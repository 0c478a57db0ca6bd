import { expect, test } from 'vitest';
import { inProcesses } from '#testing';
import { people, register } from '../career.fixture.ts';
import * as Carreira from '../career.ts';
import { makePlayer } from '../player.fixture.ts';
import type { CareerState } from '../state/index.ts';
import { clubOf, type Life } from './life.fixture.ts';

const { advance, create } = Carreira;

/** First day of every edition, League and Cup in turns. */
const OPENINGS = [
  ...['2026-02-16', '2026-05-18', '2027-02-15', '2027-05-17', '2028-02-14'],
  ...['2028-05-15', '2029-02-12', '2029-05-14', '2030-02-18', '2030-05-20'],
];

test('whatever a user answers, his career goes on, and its books, squads and calendar are right', async () => {
  const seeds = Array.from({ length: 20 }, (_, i) => i + 1);
  const module = new URL('life.fixture.ts', import.meta.url);
  const lives = await inProcesses<number, Life>(module, 'live', seeds, 3);
  for (const { openings, fault } of lives) {
    expect(fault).toBeNull();
    expect(openings).toEqual(OPENINGS);
  }
  const stops = new Set(lives.flatMap((life) => life.stops));
  // All that days can stop for has happened to somebody.
  expect([...stops].sort()).toEqual([
    ...['decisao', 'demissao', 'draft', 'fase', 'hora', 'janela', 'jogo', 'mensagem'],
    ...['mercado', 'renovacao', 'tryout'],
  ]);
});

test('a career that is stored at every stop goes on as if it never had been', () => {
  const play = (seed: number, reload: (c: CareerState) => CareerState) => {
    let c = create(register, people, { seed, user: clubOf(seed) });
    const act = makePlayer(seed);
    while (c.season <= 2) {
      advance(c);
      c = reload(c);
      act(c);
      c = reload(c);
    }
    return JSON.stringify(c);
  };
  const stored = (c: CareerState): CareerState => {
    expect(Carreira.isCareer(c)).toBe(true);
    Carreira.save(c);
    const loaded = Carreira.load(c.saveId)!;
    delete loaded.saveId;
    return loaded;
  };
  for (const seed of [2, 9]) expect(play(seed, stored)).toBe(play(seed, (c) => c));
});
