import { expect, test } from 'vitest';
import { liveMatch, testTeam } from '../match.fixture.ts';
import { setFormat, takePlaces } from '../squad/formats.ts';
import { possess } from '../squad/possession.ts';
import { type EngineTacticsSpec, type Match, PARAMS } from '../state/index.ts';
import { phaseLineupStep } from './phaseLineup.ts';

const ids = (...numbers: number[]) => numbers.map((n) => `AZU-${n}`);

/** Three a side; the first side wants 6 and 7 with the ball, 2 and 3 without it. */
function start(): Match {
  const pack = { attack: ids(6, 7), defense: ids(2, 3) };
  const tactics: EngineTacticsSpec = {
    version: 2,
    preferences: { attackWithGk: true, formats: { dice: { 3: pack } } },
  };
  const m = liveMatch({ teams: [{ ...testTeam('AZU'), tactics }, testTeam('RUB')] });
  m.phase = 'dice';
  m.clock = 1250;
  setFormat(m, 3, false, [ids(6, 7, 4), ['RUB-2', 'RUB-3', 'RUB-4']]);
  takePlaces(m);
  m.events = [];
  return m;
}

function play(m: Match, owner: string, seconds: number): void {
  possess(m, m.byId.get(owner)!);
  for (let i = 0; i < seconds * 120; i++) {
    m.tick++;
    m.elapsed += PARAMS.STEP;
    phaseLineupStep(m);
  }
}

test('a club with a plan changes its outfielders with possession, one at a time', () => {
  const m = start();
  play(m, 'AZU-6', 2);
  expect(m.fieldSub).toEqual([null, null]);

  play(m, 'RUB-2', 1.1);
  expect(m.fieldSub[0]).toBeNull();
  m.byId.get('AZU-7')!.x = 22;
  m.byId.get('AZU-7')!.y = 3;
  play(m, 'RUB-2', 1);
  expect(m.fieldSub[0]).toMatchObject({ outId: 'AZU-7', inId: 'AZU-2', role: 'defense' });
  expect(m.reducedPool![0]).toEqual(ids(2, 3, 6, 7));

  play(m, 'AZU-6', 0.1);
  expect(m.fieldSub[0]).toBeNull();
  expect(m.byId.get('AZU-7')).toMatchObject({ active: true, subOut: false });
  expect(m.byId.get('AZU-2')).toMatchObject({ active: false, transit: 'out' });
  expect(m.events.at(-1)).toMatchObject({ kind: 'sub-cancel', reason: 'POSSESSION_CHANGED' });
});

test('the keeper goes first, and nobody is asked for who may not play', () => {
  const m = start();
  m.byId.get('AZU-1')!.active = false;
  play(m, 'RUB-2', 2);
  expect(m.fieldSub[0]).toBeNull();

  m.byId.get('AZU-1')!.active = true;
  for (const id of ids(2, 3, 4, 5)) m.byId.get(id)!.suspendedUntil = 1400;
  play(m, 'RUB-2', 0.1);
  expect(m.fieldSub[0]).toBeNull();
});
