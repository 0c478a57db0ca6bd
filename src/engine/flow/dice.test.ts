import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { endInterval } from './dice.ts';

test('the dice rolls once, in the interval only, and shows every face', () => {
  const faces = new Set<number>();
  for (let seed = 0; seed < 60; seed++) {
    const m = liveMatch({ seed });
    endInterval(m);
    expect(m.half).toBe(0);
    m.stage = 'interval';
    endInterval(m);
    endInterval(m);
    const dice = m.events.filter((e) => e.kind === 'dice');
    expect(dice).toHaveLength(1);
    expect(m).toMatchObject({ half: 1, phase: 'dice', stage: 'dice-roll', timer: 8 });
    faces.add(dice[0]!.face * 10 + dice[0]!.value);
  }
  expect([...faces].sort()).toEqual([13, 22, 31, 43, 52, 61]);
});
