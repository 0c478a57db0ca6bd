import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { setFormat } from '../squad/formats.ts';
import { leavePitch } from '../squad/pitch.ts';
import { active, type Match, type Stage } from '../state/index.ts';
import { step } from '../step.ts';
import { startKickoff } from './kickoff.ts';

const leave = (m: Match, ...ids: string[]) => {
  for (const id of ids) m.byId.get(id)!.active = false;
};

test('the first forward kicks off, everybody else in his own half', () => {
  for (const half of [0, 1] as const) {
    const m = liveMatch();
    m.half = half;
    const d = half === 0 ? -1 : 1;
    startKickoff(m, 1);
    expect(m.ball).toMatchObject({ x: 25, y: 16, owner: 'RUB-6' });
    expect(m.byId.get('RUB-6')!.place).toEqual({ x: 25 - d * 0.45, y: 16 });
    for (const p of active(m)) {
      const ahead = (p.place!.x - 25) * (p.team === 1 ? d : -d);
      if (p.id !== 'RUB-6') expect(ahead).toBeLessThan(-1.899);
    }
    expect(m).toMatchObject({ stage: 'restart', clockStarted: true, restartAuto: false });
    expect(m.deadBall).toMatchObject({ kind: 'SAÍDA DE BOLA', x: 25, y: 16 });
  }
});

test.each<[string, Stage, number, number]>([
  ['in running play waits for those who come back from the other goal', 'live', 2.5, 5],
  ['after a goal has them there at once', 'goal', 0.59, 0.61],
])('a kick-off %s', (_, stage, least, most) => {
  const m = liveMatch();
  const scorer = m.byId.get('AZU-7')!;
  Object.assign(scorer, { x: 46, y: 14 });
  m.stage = stage;
  startKickoff(m, 1);
  const start = m.elapsed;
  while (m.stage === 'restart') step(m);
  expect(m.elapsed - start).toBeGreaterThan(least);
  expect(m.elapsed - start).toBeLessThan(most);
  expect(scorer.x).toBeLessThan(25);
  expect(m.byId.get('RUB-6')!.fx).toBeCloseTo(-1, 1);
});

test('without a forward another outfielder kicks off, then the keeper, then nobody', () => {
  const m = liveMatch();
  leave(m, 'AZU-6', 'AZU-7');
  startKickoff(m, 0);
  expect(m.ball.owner).toBe('AZU-2');
  leave(m, 'AZU-2', 'AZU-3', 'AZU-4', 'AZU-5');
  startKickoff(m, 0);
  expect(m.ball.owner).toBe('AZU-1');
  leave(m, 'AZU-1');
  startKickoff(m, 0);
  expect(m).toMatchObject({ stage: 'live', deadBall: null, ball: { owner: null, x: 25, y: 16 } });
});

test('a pass from before the whistle is not completed by the kick-off', () => {
  const m = liveMatch();
  m.ball.last = 'AZU-4';
  m.lastPass = { from: 'AZU-4', at: m.elapsed, completed: null };
  startKickoff(m, 0);
  expect(m.byId.get('AZU-4')!.stats.passesCertos).toBe(0);
});

test('two who scored without their keeper are one and the keeper at the kick-off', () => {
  const m = liveMatch();
  m.phase = 'matchball';
  // A third one serves a card.
  setFormat(m, 3, false);
  leavePitch(m, m.byId.get('AZU-1')!);
  // He was making room for the keeper.
  m.byId.get('AZU-2')!.subOut = true;
  m.stage = 'goal';
  startKickoff(m, 1);
  expect(active(m, 0)).toMatchObject([
    { id: 'AZU-1', keeper: true },
    { id: 'AZU-2', subOut: false },
  ]);
  expect(active(m, 1)).toHaveLength(3);
  expect(m.byId.get('AZU-1')!.x).toBeLessThan(2);
});
