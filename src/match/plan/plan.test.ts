import { expect, test } from 'vitest';
import { playerIdFor, type TeamRow } from '#clubs';
import { generator, hashText } from '#common';
import { ATK_OK, DEF_OK, MARK_ROLES, STYLE_OK, ZONE_IDS } from '#engine';
import { clubOf, clubs } from '../roster.fixture.ts';
import { create } from '../session/index.ts';
import * as Plan from './index.ts';

type GamePlan = Plan.GamePlan;

const namesOf = (team: TeamRow) => Plan.rosterOf(team).map(({ nome }) => nome);
const outfieldNames = (plan: GamePlan) => Plan.outfield(plan).map(({ name }) => name);

/** Whoever writes to it from now on throws. */
function freeze<T extends object>(record: T): T {
  for (const member of Object.values(record)) if (member instanceof Object) freeze(member);
  return Object.freeze(record);
}

type Edit = (plan: GamePlan, team: TeamRow, pick: <T>(items: readonly T[]) => T) => GamePlan;

/** Everything that the screens can ask for, and some that they can't. */
const EDITS: Record<string, Edit> = {
  swapStarter: (plan, team, pick) =>
    Plan.swapStarter(plan, team, pick(namesOf(team)), pick([...namesOf(team), 'Ninguém'])),
  setFormation: (plan, team, pick) =>
    Plan.setFormation(plan, team, pick([...Plan.FORMATIONS.map(({ id }) => id), 'constructor'])),
  setZone: (plan, team, pick) =>
    Plan.setZone(
      plan,
      pick([...namesOf(team), 'constructor']),
      pick(['withBall', 'withoutBall']),
      pick([...ZONE_IDS, 'Z9']),
    ).plan,
  setInstr: (plan, team, pick) => Plan.setInstr(plan, pick(namesOf(team)), { attack: 'subir' }),
  setStyle: (plan, _, pick) =>
    Plan.setStyle(plan, pick([{ preset: 'posse' }, { bloco: 'alto' }, { ment: 'ofensiva' }])),
  moveEscalation: (plan, team, pick) =>
    Plan.moveEscalation(plan, team, pick([-1, 0, 1, 2, 3, 4, 5, 6]), pick([-1, 1])),
  setPhaseSlot: (plan, team, pick) =>
    Plan.setPhaseSlot(
      plan,
      team,
      pick(['dice', 'matchball']),
      pick(['attack', 'defense']),
      pick([0, 1, 2, 3, 4, 5]),
      pick([...namesOf(team), '', 'Ninguém']),
    ),
  setPhaseKeeper: (plan, team, pick) => Plan.setPhaseKeeper(plan, team, pick([true, false])),
  activatePhaseFormats: (plan, team) => Plan.activatePhaseFormats(plan, team),
  setPhasePlayer: (plan, team, pick) =>
    Plan.setPhasePlayer(
      plan,
      team,
      pick(['dice', 'matchball']),
      pick([0, 1, 2, 3, 4, 5, 6]),
      pick(['attack', 'defense']),
      pick([-1, 0, 1, 2, 3, 4, 5]),
      pick([...namesOf(team), 'Ninguém']),
    ),
  setPhaseZone: (plan, team, pick) =>
    Plan.setPhaseZone(
      plan,
      team,
      pick(['dice', 'matchball']),
      pick([1, 2, 3, 4, 5]),
      pick(['attack', 'defense']),
      pick(namesOf(team)),
      pick([...ZONE_IDS, 'Z9']),
    ),
};

function expectSound(plan: GamePlan, team: TeamRow): void {
  const six = outfieldNames(plan).sort();
  expect(new Set(six).size).toBe(6);
  expect(plan.lineup.GOL).toHaveLength(1);
  expect([...plan.escalation].sort()).toEqual(six);
  for (const zones of Object.values(plan.zones)) {
    expect(Object.keys(zones).sort()).toEqual(six);
    expect(new Set(Object.values(zones)).size).toBe(6);
  }
  for (const [kind, packs] of Object.entries(plan.preferences.formats ?? {})) {
    for (const [n, pack] of Object.entries(packs)) {
      for (const role of ['attack', 'defense'] as const) {
        expect(new Set(pack[role]).size, `${kind} ${n}`).toBe(Number(n));
        expect(Object.keys(pack.zones[role]).sort()).toEqual([...pack[role]].sort());
        expect(new Set(Object.values(pack.zones[role])).size).toBe(Number(n));
      }
    }
  }
  const fitted = Plan.normalize(plan, team);
  expect(Plan.normalize(fitted, team)).toEqual(fitted);
  expect(JSON.parse(JSON.stringify(plan))).toStrictEqual(plan);
}

const cases = clubs.flatMap((team) =>
  Plan.FORMATIONS.map(({ id }) => [team.abbr, id, team] as const),
);

test.each(cases)('any edits leave a sound plan: %s, %s', (abbr, formation, team) => {
  const random = generator(hashText(abbr + formation));
  const pick = <T>(items: readonly T[]): T => items[Math.floor(random() * items.length)]!;
  freeze(team);
  let plan = Plan.defaultPlan(team, formation);
  expect(plan.formation).toBe(formation);
  for (let i = 0; i < 60; i++) {
    const edit = pick(Object.values(EDITS));
    plan = edit(freeze(plan), team, pick);
    expectSound(plan, team);
  }

  const { engine } = create(clubs, { pair: [abbr, abbr === 'KIV' ? 'R8N' : 'KIV'], plans: [plan] });
  const ids = Plan.starters(plan).map(({ name }) => playerIdFor(abbr, name));
  expect(engine.teams[0].starters).toEqual(ids);
  const { coach } = engine.getView();
  expect(coach[0].formation?.id).toBe(plan.formation);
  expect(coach[0].style).toEqual(plan.style);
  for (const name of outfieldNames(plan)) {
    expect(coach[0].plan[playerIdFor(abbr, name)]).toEqual({
      with: plan.zones.withBall[name],
      without: plan.zones.withoutBall[name],
      instr: plan.instructions[name],
    });
  }
});

const r8n = clubOf('R8N');
const plan = Plan.defaultPlan(r8n);
const [defender, , midfielder] = outfieldNames(plan) as [string, string, string];
const keeper = plan.lineup.GOL[0]!;
const reserveOf = (pos: 'GOL' | 'MEI') =>
  r8n.roster[pos].find(({ nome }) => !plan.lineup[pos].includes(nome))!.nome;

test('who comes in for a starter takes over all that the plan says of him', () => {
  const told = Plan.setInstr(plan, midfielder, { defense: 'marcar', markTarget: 'nove' });
  const entrant = reserveOf('MEI');
  const changed = Plan.swapStarter(told, r8n, midfielder, entrant);
  const renamed = JSON.stringify(told).replaceAll(`"${midfielder}"`, `"${entrant}"`);
  expect(changed).toEqual(JSON.parse(renamed));
});

test('only a keeper comes in for the keeper, and nobody who plays already', () => {
  const refused = [
    [keeper, reserveOf('MEI')],
    [midfielder, reserveOf('GOL')],
    [midfielder, defender],
    [reserveOf('MEI'), midfielder],
    [midfielder, 'Ninguém'],
  ] as const;
  for (const [leaver, entrant] of refused) {
    expect(Plan.swapStarter(plan, r8n, leaver, entrant)).toEqual(plan);
  }
  const changed = Plan.swapStarter(plan, r8n, keeper, reserveOf('GOL'));
  expect(changed.lineup.GOL).toEqual([reserveOf('GOL')]);
});

test.each(Plan.FORMATIONS)('$label stands as far left as right, whatever it follows', ({ id }) => {
  const { zones } = Plan.defaultPlan(r8n, id);
  for (const places of Object.values(zones)) {
    const mirrored = Object.values(places).map((zone) => {
      const column = ZONE_IDS.indexOf(zone) % 5;
      return ZONE_IDS[ZONE_IDS.indexOf(zone) + 4 - 2 * column];
    });
    expect(mirrored.sort()).toEqual(Object.values(places).sort());
  }
  for (const before of Plan.FORMATIONS) {
    const changed = Plan.setFormation(Plan.defaultPlan(r8n, before.id), r8n, id);
    expect(changed.zones).toEqual(zones);
  }
});

test('a zone that somebody chose outlasts a change of formation', () => {
  const moved = Plan.setZone(plan, midfielder, 'withBall', 'A5').plan;
  const { zones } = Plan.setFormation(moved, r8n, 'ofensivo');
  expect(zones.withBall[midfielder]).toBe('A5');
  expect(zones.withoutBall).toEqual(Plan.defaultPlan(r8n, 'ofensivo').zones.withoutBall);
});

test('athletes exchange their zones', () => {
  const { withBall } = plan.zones;
  const mine = withBall[midfielder]!;
  const taken = withBall[defender]!;
  const swapped = Plan.setZone(plan, midfielder, 'withBall', taken);
  expect(swapped.moved).toEqual([midfielder, defender]);
  expect(swapped.plan.zones.withBall).toMatchObject({ [midfielder]: taken, [defender]: mine });
  expect(swapped.plan.zones.withoutBall).toEqual(plan.zones.withoutBall);

  expect(Plan.setZone(plan, midfielder, 'withBall', mine)).toEqual({ plan, moved: [midfielder] });
  for (const [name, zone] of [
    [keeper, 'A1'],
    [midfielder, 'Z9'],
    ['constructor', 'A1'],
  ] as const) {
    expect(Plan.setZone(plan, name, 'withBall', zone)).toEqual({ plan, moved: [] });
  }
});

test('a preset sets the whole style, a dial makes it custom, a mentality does not', () => {
  const style = (...patches: Partial<Plan.PlanStyle>[]) =>
    patches.reduce(Plan.setStyle, plan).style;
  const posse = style({ preset: 'posse' });
  expect(posse).toMatchObject({ passe: 'curto', bloco: 'alto', ment: 'equilibrada' });
  expect(style({ preset: 'posse' }, { bloco: 'baixo' })).toEqual({
    ...posse,
    preset: '',
    bloco: 'baixo',
  });
  expect(style({ preset: 'posse' }, { ment: 'ofensiva' })).toEqual({ ...posse, ment: 'ofensiva' });
  expect(style({ preset: 'posse' }, { preset: '' })).toEqual(Plan.STYLE_IDENTITY);
});

test('a line that is short borrows the best of its neighbours first', () => {
  const { ZAG, MEI, ATA } = r8n.roster;
  const best = (line: typeof MEI) => line.toSorted((a, b) => b.pontuacao - a.pontuacao);
  const injured = {
    ...r8n,
    roster: { ...r8n.roster, ZAG: ZAG.map((p) => ({ ...p, apto: p === ZAG[1] })) },
  };
  const lineup = Plan.buildLineup(injured, 'muralha');
  const midfield = best(MEI).map(({ nome }) => nome);
  expect(lineup.ZAG).toEqual([ZAG[1]!.nome, midfield[0], midfield[1]]);
  expect(lineup.MEI).toEqual(midfield.slice(2, 4));
  expect(lineup.ATA).toEqual([best(ATA)[0]!.nome]);

  const level = {
    ...r8n,
    roster: { GOL: [], ZAG, ATA, MEI: MEI.map((p) => ({ ...p, pontuacao: 9 })) },
  };
  expect(Plan.buildLineup(level, 'equilibrado')).toMatchObject({
    GOL: [],
    MEI: MEI.slice(0, 3).map(({ nome }) => nome),
  });
});

test('every word on offer is one that the match knows', () => {
  const values = (options: readonly Plan.Option[]) => options.map(([value]) => value).sort();
  const told = Object.values(Plan.ATK).flat();
  expect([...new Set(values(told))]).toEqual([...ATK_OK].sort());
  expect(values(Plan.DEF)).toEqual(['', ...DEF_OK].sort());
  expect(values(Plan.MARK)).toEqual(['', ...MARK_ROLES].sort());
  expect(values(Plan.MENT)).toEqual([...STYLE_OK.ment].sort());
  for (const [key, , options] of Plan.DIALS) {
    expect(values(options)).toEqual([...STYLE_OK[key]].sort());
  }
});
