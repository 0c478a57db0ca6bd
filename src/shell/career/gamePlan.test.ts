import { beforeEach, expect, test } from 'vitest';
import { type CareerState, Carreira } from '#carreira';
import { athletesOf, findClub, type TeamRow } from '#clubs';
import { TacticsPlan } from '#match';
import { makeCareer } from '../../carreira/career.fixture.ts';
import { gamePlanOf, isEdited, planAfter, usualPlan } from './gamePlan.ts';

type GamePlan = TacticsPlan.GamePlan;

const { A } = Carreira;
const { activatePhaseFormats, defaultPlan, setFormation, setInstr, setStyle, swapStarter } =
  TacticsPlan;

let c: CareerState;
/** All of the user's athletes. */
let club: TeamRow;
/** A plan of the user's own: a reserve starts in attack. */
let own: GamePlan;
beforeEach(() => {
  c = makeCareer();
  club = findClub(c.world, c.user)!;
  const usual = defaultPlan(club);
  const [first] = usual.lineup.ATA;
  const chosen = club.roster.ATA.find(({ nome }) => nome !== first);
  own = swapStarter(usual, club, first!, chosen!.nome);
  own = setInstr(own, own.lineup.MEI[1]!, { attack: 'subir' });
});

/** Those who can play today. */
const able = () => findClub(Carreira.matchData(c, 'arena'), c.user)!;
const today = () => gamePlanOf(c, able());
const after = (edited: GamePlan) => planAfter(c, able(), edited);
const whoStarts = () =>
  A.starters(c, Carreira.matchData(c), c.user, 'equilibrado', c.matchPlan?.lineup);
const namesIn = (plan: GamePlan) => TacticsPlan.starters(plan).map(({ name }) => name);
const suspend = (...names: string[]) => {
  for (const nome of names) c.ath[nome]!.susp = 1;
};
const bolder = (plan: GamePlan) => setStyle(plan, { ment: 'ofensiva' });

test('somebody stands in for a planned starter, and the plan stays', () => {
  c.matchPlan = own;
  expect(today()).toEqual(own);

  const star = own.lineup.MEI[1]!;
  A.injure(c, star, 'T');
  const entrant = namesIn(today()).find((nome) => !namesIn(own).includes(nome))!;
  const renamed = JSON.stringify(own).replaceAll(`"${star}"`, `"${entrant}"`);
  expect(today()).toEqual(JSON.parse(renamed));
  expect(usualPlan(c)).toEqual(own);

  // He is back for the next match, whoever else the user chooses for this one.
  const other = club.roster.ATA.find(({ nome }) => !namesIn(today()).includes(nome))!;
  const edited = swapStarter(bolder(today()), able(), entrant, other.nome);
  expect(after(edited)).toEqual(bolder(own));
});

test.each<[missing: string, leave: () => void]>([
  ['two of one line', () => suspend(...own.lineup.MEI.slice(1))],
  ['the keeper', () => suspend(...own.lineup.GOL)],
  ['both keepers', () => suspend(...club.roster.GOL.map(({ nome }) => nome))],
  ['somebody who has left the club', () => A.release(c, c.user, own.lineup.ZAG[0]!)],
  [
    'four of twelve',
    () => {
      const reserves = athletesOf(club).filter(
        ({ athlete }) => !namesIn(own).includes(athlete.nome),
      );
      for (const { athlete } of reserves.slice(5)) A.release(c, c.user, athlete.nome);
      suspend(...own.lineup.ZAG, ...own.lineup.ATA, own.lineup.MEI[0]!);
    },
  ],
])('without %s the others keep their places, and seven start, simulated or not', (_, leave) => {
  c.matchPlan = own;
  leave();
  const names = namesIn(today());
  expect([new Set(names).size, new Set(names)]).toEqual([7, whoStarts()]);
  const playing = athletesOf(able()).map(({ athlete }) => athlete.nome);
  expect(playing).toEqual(expect.arrayContaining(names));
  const kept = namesIn(own).map((nome, i) => !playing.includes(nome) || names[i] === nome);
  expect(kept).not.toContain(false);
  const gone = namesIn(own).filter((nome) => !A.playerOf(c, nome));
  expect(namesIn(after(bolder(today())))).toEqual(
    namesIn(own).map((nome, i) => (gone.includes(nome) ? names[i] : nome)),
  );
});

test('a plan that was made before the draft, without a keeper, has one after it', () => {
  c.matchPlan = own;
  const keepers = club.roster.GOL.splice(0);
  expect(namesIn(usualPlan(c))).toEqual(namesIn(own).slice(1));
  c.matchPlan = bolder(usualPlan(c));
  club.roster.GOL.push(...keepers);
  expect(new Set(namesIn(today()))).toEqual(whoStarts());
  expect(today().style.ment).toBe('ofensiva');
});

test('without a plan those start who are named everywhere else', () => {
  for (const { abbr } of c.world.teams) {
    c.user = abbr;
    expect(new Set(namesIn(today()))).toEqual(whoStarts());
  }
});

test.each<[plan: string, edit: (plan: GamePlan) => GamePlan]>([
  ['first', bolder],
  ['new', (plan) => setFormation(plan, able(), 'ofensivo')],
])('who misses the match of a %s plan has his place in the next one', (_, edit) => {
  const best = defaultPlan(club, edit(today()).formation);
  suspend(best.lineup.MEI[0]!);
  expect(new Set(namesIn(after(edit(today()))))).toEqual(new Set(namesIn(best)));
  expect(new Set(namesIn(usualPlan(c)))).toEqual(new Set(namesIn(defaultPlan(club))));
});

test('a look at the reduced formats is no edit, and takes nobody out who only misses a match', () => {
  const looked = activatePhaseFormats(own, club);
  expect([looked, bolder(looked)].map((plan) => isEdited(club, own, plan))).toEqual([false, true]);
  c.matchPlan = activatePhaseFormats(own, club);
  suspend(own.lineup.ATA[0]!);
  expect(after(activatePhaseFormats(bolder(today()), able()))).toEqual(
    bolder(c.matchPlan as GamePlan),
  );
});

test('a coach takes his ideas to his next club, and not his old starters', () => {
  c.matchPlan = bolder(own);
  // One of them has gone there before him, and isn't good enough.
  const [follower] = own.lineup.MEI;
  const { pos, ...athlete } = TacticsPlan.byName(club, follower!)!;
  findClub(c.world, 'OKR')!.roster[pos].push({ ...athlete, pontuacao: 5 });
  Object.assign(c, { fired: true, phase: 'fired', offers: ['OKR'] });
  Carreira.acceptOffer(c, 'OKR');
  expect(today().style.ment).toBe('ofensiva');
  expect(namesIn(today())).not.toContain(follower);
  expect(new Set(namesIn(today()))).toEqual(whoStarts());
});
