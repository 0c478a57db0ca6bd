/*
 * Builds matches from the fixture clubs and checks both what `buildConfig` makes of incomplete or
 * wrong options and whether `autoDecisions` can carry a match to its end. Whole matches go through
 * `playOut`, which alternates decisions with blocks of fixed steps and returns the final record.
 * The other tests read the built teams, or the engine before its first step. Expected cards and
 * formations depend on club and seed, so a change to the deck's order or to the draw changes them.
 */
import { expect, test } from 'vitest';
import { playerIdFor, type TeamRow } from '#clubs';
import { activatePhaseFormats, defaultPlan, FORMATIONS } from '../plan/index.ts';
import { clubOf, clubs } from '../roster.fixture.ts';
import {
  autoDecisions,
  buildConfig,
  create,
  drawRandom,
  type MatchOptions,
  SECRET_DECK,
  selectionIds,
} from './index.ts';

/** Plays a match to its end as the match screen does when nobody looks. */
function playOut(register: TeamRow[], match: MatchOptions) {
  const session = create(register, match);
  // The tick limit keeps a match that hangs from looping forever; `finish` then throws, and the
  // test fails.
  while (!session.finished && session.engine.tick < 120_000) {
    // Decisions come before each block of 240 steps, two seconds of play, so a stage that waits
    // for an answer gets one before time moves on.
    autoDecisions(session);
    session.stepFixed(240);
  }
  return session.finish();
}

test.each([
  ['watch', 'QVM', 'OKR'],
  ['coach', 'TZM', 'RXA'],
  ['watch', 'WBN', 'KIV'],
  ['coach', 'R8N', 'PRAX'],
  ['watch', 'JOP', 'HYT'],
] as const)('a match runs to its end, twice the same: %s %s × %s', (mode, ...pair) => {
  // The clubs get different formations, the first and second of the list.
  const plans = pair.map((abbr, i) =>
    activatePhaseFormats(defaultPlan(clubOf(abbr), FORMATIONS[i]!.id), clubOf(abbr)),
  );
  const match = { mode, seed: 11, pair, plans };
  const result = playOut(clubs, match);
  // The default `matchId` contains the time of creation, so it may differ between two equal runs.
  // The rest of the record must not.
  expect({ ...playOut(clubs, match), matchId: result.matchId }).toEqual(result);

  const goals = result.events.filter((event) => event.kind === 'goal');
  // Adds up what each goal was worth instead of counting goals.
  const points = (team: number) =>
    goals.reduce((sum, goal) => sum + (goal.team === team ? goal.points : 0), 0);
  expect([result.scoreA, result.scoreB]).toEqual([points(0), points(1)]);
  expect(result.winnerTeamId).toBe(pair[result.winnerSide === 'A' ? 0 : 1]);
  // Two sides of seven make the 14.
  const played = Object.values(result.playerStats).filter(({ entrou }) => entrou);
  expect(played.length).toBeGreaterThanOrEqual(14);
});

test('a side too small for the formats does not hold the match up', () => {
  const { roster, ...row } = clubOf('R8N');
  // At most four athletes are left, one keeper and three forwards, fewer than the seven of a full
  // side.
  const few = { GOL: roster.GOL.slice(0, 1), ZAG: [], MEI: [], ATA: roster.ATA.slice(0, 3) };
  const register = [{ ...row, roster: few }, clubOf('KIV')];
  const result = playOut(register, { mode: 'coach', seed: 4 });
  const selections = result.events.filter(({ kind }) => kind === 'selection');
  expect(selections.length).toBeGreaterThan(1);
});

test('whom nobody chose: the proposal, then those on the pitch, then the better', () => {
  const athlete = (id: string, changes = {}) => {
    return {
      id,
      team: 0 as const,
      gk: false,
      active: false,
      skill: 0.5,
      president: false,
      ...changes,
    };
  };
  const players = [
    athlete('keeper', { gk: true, active: true }),
    athlete('proposed'),
    athlete('plain'),
    athlete('good', { skill: 0.9 }),
    athlete('on', { active: true }),
    athlete('rival', { team: 1 }),
    athlete('president', { president: true }),
    athlete('injured'),
  ];
  // The rival and the president stay eligible, so leaving them out is up to `selectionIds`.
  const eligible = players.map(({ id }) => id).filter((id) => id !== 'injured');
  const choose = (ids: string[], n: number, gk: boolean) =>
    selectionIds({ players, selection: { team: 0, n, gk, ids, eligible } });
  // The injured and the rival are dropped and the repeated name counts once. The free places go to
  // the one on the pitch, then by skill, 0.9 before 0.5. The keeper comes last although he is
  // active, because no keeper was asked for.
  expect(choose(['injured', 'proposed', 'rival', 'proposed'], 5, false)).toEqual([
    'proposed',
    'on',
    'good',
    'plain',
    'keeper',
  ]);
  // With a keeper required and none proposed, he takes the first place and pushes out the last
  // name. In the next case he is already among the proposed, so their order stands.
  expect(choose(['proposed', 'plain'], 2, true)).toEqual(['keeper', 'proposed']);
  expect(choose(['proposed', 'keeper'], 2, true)).toEqual(['proposed', 'keeper']);
});

test('nothing is decided for a paused match', () => {
  const session = create(clubs, { mode: 'coach' });
  session.engine.stage = 'interval';
  session.pause();
  expect(autoDecisions(session)).toEqual([]);
  session.resume();
  // The same stage now yields a decision, which shows that the pause alone had emptied the list.
  expect(autoDecisions(session)).toEqual([{ kind: 'skipInterval', accepted: true }]);
});

test.each<[MatchOptions, string]>([
  [{ mode: 'auto' as 'watch' }, 'O MVP aceita os modos watch, play e coach.'],
  [{ seed: Number.NaN }, 'Semente da partida inválida.'],
  [{ pair: ['KIV', 'ABC'] }, 'Elenco ausente: ABC'],
])('a match that cannot be built says why: %o', (match, message) => {
  expect(() => create(clubs, match)).toThrow(message);
  // The register is checked first, so its message wins over whatever else is wrong with the match.
  expect(() => create(null, match)).toThrow('Cadastro de times indisponível.');
});

test('what a match does not say is replaced', () => {
  // A club cannot meet itself, so the default pair steps in. The seed is taken as an unsigned
  // 32-bit number, which turns -1 into 2 ** 32 - 1.
  const { teams, options } = buildConfig({ teams: clubs }, { pair: ['KIV', 'KIV'], seed: -1 });
  expect(teams.map(({ abbr }) => abbr)).toEqual(['R8N', 'KIV']);
  expect(options).toMatchObject({ mode: 'watch', userTeam: null, seed: 2 ** 32 - 1, rate: 10 });
  expect(teams.map(({ formation }) => formation)).toEqual([undefined, undefined]);

  // The list has a plan for the first club only. Having a list at all is what makes the second
  // club draw a formation; without one, as above, both stay undefined.
  const { engine } = create(clubs, {
    mode: 'play',
    plans: [defaultPlan(clubOf('R8N'), 'muralha')],
  });
  expect(engine).toMatchObject({ seed: 42, userTeam: 0 });
  expect(engine.teams[0].formation?.name).toBe('Muralha');
  // Drawn from club and seed.
  expect(engine.teams[1].formation?.id).toBe('muralha');
  const positions = engine.teams[1].starters.map((id) => engine.byId.get(id)?.pos);
  expect(positions.toSorted()).toEqual(['ATA', 'GOL', 'MEI', 'MEI', 'ZAG', 'ZAG', 'ZAG']);
});

test('each club holds the card it was dealt, else one of its seed', () => {
  const cards = (match: MatchOptions) => buildConfig(clubs, match).teams.map((team) => team.cards);
  const seeded = cards({});
  expect(seeded).toEqual([['gol-duplo'], ['penalti']]);
  // A spectator has no card of his own, so `userCard` is ignored. Names that are no card type fall
  // back to the seeded draw, even 'constructor', which a lookup by object key would find.
  expect(cards({ userCard: 'coringa', cards: ['x', 'constructor'] })).toEqual(seeded);
  expect(cards({ mode: 'play', userCard: 'coringa' })).toEqual([['coringa'], seeded[1]]);
  // A card from the list beats `userCard`, and null leaves the second club to its draw.
  expect(cards({ cards: ['penalti', null], mode: 'play', userCard: 'coringa' })).toEqual([
    ['penalti'],
    seeded[1],
  ]);
  // The rarest types hold one place in ten, so the chance that 500 draws miss a given one is 0.9
  // ** 500, below 1e-22.
  const dealt = new Set(Array.from({ length: 500 }, drawRandom));
  expect(dealt).toEqual(new Set(SECRET_DECK));
});

test('a career brings the shape of its athletes', () => {
  const [first, second, third] = clubOf('KIV').roster.MEI.map(({ nome }) => nome);
  // Conditions follow the order of the pair, so the empty one belongs to R8N and the other to KIV.
  const career = {
    lesoes: true,
    teams: [
      {},
      {
        [first!]: { cond: 0.7, moral: 0.02, quimica: -0.01, retorno: true },
        [second!]: { cond: 0.9, pront: 0.8, moral: 0 },
      },
    ],
  } as const;
  const play = (match: MatchOptions) => {
    const { engine } = create(clubs, match);
    return [first, second, third].map((name) => engine.byId.get(playerIdFor('KIV', name!))!);
  };
  const [a, b, c] = play({ career });
  // Without `pront` a known condition counts as 0.5. The third athlete has no condition at all and
  // so gets no `personId`.
  expect(a).toMatchObject({ cond0: 0.7, pront: 0.5, emRetorno: true, personId: `KIV|${first}` });
  expect(b).toMatchObject({ cond0: 0.9, pront: 0.8, emRetorno: false });
  expect(c).toMatchObject({ cond0: 1, personId: null });
  // Morale and chemistry both shift the skill: 0.02 - 0.01 = 0.01.
  expect(a!.skill - play({})[0]!.skill).toBeCloseTo(0.01);
});
