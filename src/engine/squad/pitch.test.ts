import { expect, test } from 'vitest';
import { liveMatch, testMatch } from '../match.fixture.ts';
import { active } from '../state/index.ts';
import { setFormat } from './formats.ts';
import { lesionar } from './injuries.ts';
import { enterPitch, keeperSpot, leavePitch } from './pitch.ts';
import { possess, select, trackControl } from './possession.ts';

const playing = () => {
  const m = liveMatch({ mode: 'play', lesoes: true });
  m.events = [];
  const man = (id: string) => m.byId.get(id)!;
  return { m, man };
};

test('whoever leaves takes neither the ball nor the person along', () => {
  const { m, man } = playing();
  possess(m, man('AZU-7'));
  expect(m.control).toBe('AZU-7');
  m.ball.vx = 3;
  leavePitch(m, man('AZU-7'));
  expect(m.ball).toMatchObject({ owner: null, vx: 0, shot: false });
  expect(man(m.control!)).toMatchObject({ team: 0, active: true, keeper: false });

  for (const p of active(m, 0)) if (!p.keeper) leavePitch(m, p);
  expect(m.control).toBeNull();
  enterPitch(m, man('AZU-9'), { x: 20, y: 5 });
  expect(m.control).toBe('AZU-9');
  // In goal nobody is moved by hand.
  enterPitch(m, man('AZU-10'), { x: 20, y: 9 });
  enterPitch(m, man('AZU-9'), keeperSpot(m, 0));
  expect(m.control).toBe('AZU-10');
});

test.each([
  [3.99, 'AZU-3', 1],
  [4, 'AZU-3', 0],
  [1, 'RUB-3', 0],
])('a pass of %d s, last touched by %s', (seconds, last, completed) => {
  const { m, man } = playing();
  m.elapsed = 10 + seconds;
  m.lastPass = { from: 'AZU-3', at: 10, completed: null };
  m.ball.last = last;
  possess(m, man('AZU-4'));
  expect(man('AZU-3').stats.passesCertos).toBe(completed);
  expect(m.lastPass.completed).toBe(completed ? 'AZU-4' : null);
});

test('switching goes round, past keepers and leavers', () => {
  const { m, man } = playing();
  man('AZU-2').subOut = true;
  m.control = 'AZU-7';
  expect(select(m, false)).toBe(true);
  expect(m.control).toBe('AZU-3');
  Object.assign(m.ball, { x: man('AZU-3').x, y: man('AZU-3').y });
  expect(select(m, true)).toBe(false);
});

test('a free ball leaves the possession memory as it is', () => {
  const { m, man } = playing();
  const at = (tick: number, owner: string | null) => {
    m.tick = tick;
    m.elapsed = tick;
    m.ball.owner = owner;
    const { team, since } = trackControl(m);
    return [team, since];
  };
  m.ctrl = null;
  expect([at(1, 'AZU-2'), at(2, null), at(2, 'RUB-2'), at(3, 'RUB-2'), at(4, 'RUB-3')]).toEqual([
    [0, 1],
    [0, 1],
    [0, 1],
    [1, 3],
    [1, 3],
  ]);
  expect(man('AZU-2').team).toBe(0);
});

test('an injured carrier gives the ball and his place to the entrant', () => {
  const { m, man } = playing();
  man('AZU-12').skill = 0.9;
  man('AZU-8').skill = 1;
  Object.assign(man('AZU-5'), { x: 20, y: 31.4, fx: 0, fy: 1 });
  possess(m, man('AZU-5'));
  expect(lesionar(m, man('AZU-5'))).toEqual({ out: 'AZU-5', in: 'AZU-12' });
  expect(m.events.map((e) => e.kind)).toEqual(['injury', 'substitution']);
  expect(man('AZU-12')).toMatchObject({ active: true, x: 20, y: 31.4, keeper: false });
  expect(m.teams[0].escalationOrder).toContain('AZU-12');
  expect(m).toMatchObject({ stage: 'restart', restartKind: 'ATENDIMENTO', restartTeam: 0 });
  expect(m.ball.owner).toBe('AZU-12');
  expect(m.ball.y).toBeLessThan(32);
  expect(m.event).toBe('LESÃO · ENTRA AZU 12');
  expect(lesionar(m, man('AZU-5'))).toBeNull();
});

test('an injury in a reduced format uses up no regular', () => {
  const m = testMatch();
  lesionar(m, m.byId.get('AZU-2')!);
  expect(active(m, 0).map((p) => p.id)).toEqual(['AZU-1', 'AZU-9']);
  setFormat(m, 7, true);
  expect(active(m, 0)).toHaveLength(7);
});

test('somebody always follows an injured keeper', () => {
  const { m, man } = playing();
  const keeper = () => active(m, 0).filter((p) => p.keeper);
  possess(m, man('AZU-1'));
  lesionar(m, man('AZU-1'));
  expect(keeper()).toMatchObject([{ id: 'AZU-8', x: 0.6, y: 16 }]);
  expect(m.ball.owner).toBe('AZU-8');
  expect(m.ball.x).toBeGreaterThan(1);

  lesionar(m, man('AZU-8'));
  expect(keeper()).toMatchObject([{ gk: false, x: 0.6 }]);
  expect(active(m, 0)).toHaveLength(7);

  for (const p of m.players) if (!p.active) p.apto = false;
  lesionar(m, keeper()[0]!);
  expect(keeper()).toHaveLength(1);
  expect(active(m, 0)).toHaveLength(6);
  expect(m.events.slice(-2)).toMatchObject([
    { kind: 'keeper-change', reason: 'injury' },
    { kind: 'substitution', in: null, reason: 'injury-no-bench' },
  ]);
});
