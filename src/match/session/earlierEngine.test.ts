import { expect, test } from 'vitest';
import { playerIdFor } from '#clubs';
import { VelboEngine } from '#engine';
import { clubOf } from '../roster.fixture.ts';
import { MatchSession } from './matchSession.ts';
import { createReplay } from './replaySession.ts';

const teams = [clubOf('R8N'), { team: clubOf('KIV'), cards: ['penalti'] }];

test.each([1, 2, 3, 4, 5, 6])(
  'without an engine two clubs of the roster play the earlier one to its end: %i',
  (seed) => {
    const session = new MatchSession({ teams, seed });
    expect(session.engine).toBeInstanceOf(VelboEngine);
    session.runToEnd();
    const { events, conclusion, scoreA, scoreB, shootout, engineVersion } = session.finish();
    expect(engineVersion).toBe('velbo-v2.11');

    const fullTime = events.findIndex((e) => e.kind === 'phase-boundary' && e.minute === 36);
    const goals = (until: number) =>
      [0, 1].map((team) =>
        events
          .slice(0, until)
          .reduce((sum, e) => (e.kind === 'goal' && e.team === team ? sum + e.points : sum), 0),
      );
    expect(goals(events.length)).toEqual([scoreA, scoreB]);
    const [home, visitors] = goals(fullTime);
    expect(conclusion).toBe(home === visitors ? 'shootout' : 'matchball');
    expect(shootout === null).toBe(home !== visitors);
  },
);

test('what a session says of such a match reaches the engine', () => {
  const row = clubOf('R8N');
  const [first, second] = row.roster.ATA.map(({ nome }) => nome);
  const lineup = {
    GOL: row.roster.GOL.slice(0, 1),
    ZAG: row.roster.ZAG.slice(0, 2),
    MEI: row.roster.MEI.slice(0, 2),
    ATA: row.roster.ATA.slice(0, 2),
  };
  const club = { ...row, lineup, tactics: { escalationOrder: [second!, first!] } };
  const own = { abbr: 'XYZ', players: [{ pos: 'GOL' }, { pos: 'ATA' }] };
  const { engine } = new MatchSession({
    teams: [club, own],
    userTeam: 1,
    seed: 7.9,
    clockProfile: 'real1x',
    lesoes: true,
  });
  expect(engine).toMatchObject({
    mode: 'play',
    userTeam: 1,
    seed: 7,
    rate: 1,
    lesoesLigadas: true,
  });
  expect(engine.teams[0].starters).toHaveLength(7);
  expect(engine.teams[0].escalationOrder.slice(0, 2)).toEqual([
    playerIdFor('R8N', second!),
    playerIdFor('R8N', first!),
  ]);
  expect(engine.teams[1].starters).toEqual(['XYZ|1', 'XYZ|2']);

  expect(new MatchSession({ teams }).engine).toMatchObject({
    mode: 'watch',
    userTeam: null,
    rate: 10,
  });
  for (const wrong of [undefined, [row]]) {
    expect(() => new MatchSession({ teams: wrong })).toThrow(
      'config.teams com 2 times obrigatório',
    );
  }
});

/** Leaves a record what it had before the engines shared their state. */
const without = (record: object, ...fields: string[]) =>
  Object.fromEntries(Object.entries(record).filter(([field]) => !fields.includes(field)));

test('matches saved by the earlier engine go on, and are shown again', () => {
  const session = new MatchSession({ teams, mode: 'play', seed: 3 });
  session.stepFixed(600);
  session.setInput({ x: 1, y: 0, charge: false });
  session.command('dribble');
  session.stepFixed(600);

  const saved = JSON.parse(JSON.stringify(session.snapshot()));
  const { core, players } = saved.engine;
  core.teams = session.engine.teams;
  core.ball = without(core.ball, 'vz', 'spin', 'kick');
  core.inputLog = core.inputLog.map((input: object) => without(input, 'seq'));
  saved.engine = {
    ...without(saved.engine, 'escalationOrder', 'difficulty', 'assist'),
    core: without(core, 'claim', 'passPlan', 'fk', 'mentality', 'mentalityCpuNextAt', 'assist'),
    players: players.map((p: object) => without(p, 'action', 'dribble', 'holding', 'place')),
  };
  const restored = MatchSession.restore(saved);
  const replay = createReplay(without({ ...saved.engine, ...core }, 'version') as typeof core);
  replay.stepFixed(session.engine.tick);
  for (const match of [session, restored, replay]) match.stepFixed(2400);
  for (const { engine } of [restored, replay]) {
    expect(engine.events).toEqual(session.engine.events);
    expect(engine.players).toEqual(session.engine.players);
  }
});
