import { expect, test } from 'vitest';
import { type CareerState, Carreira } from '#carreira';
import { findClub } from '#clubs';
import { TacticsPlan } from '#match';
import { makeCareer } from '../../carreira/career.fixture.ts';
import { gamePlanOf, planAfter } from './gamePlan.ts';

const { A } = Carreira;
const { defaultPlan, setInstr, setStyle, starters, swapStarter } = TacticsPlan;

const today = (c: CareerState) => gamePlanOf(c, findClub(Carreira.matchData(c, 'arena'), c.user)!);
const whoStarts = (c: CareerState) =>
  A.starters(c, Carreira.matchData(c), c.user, 'equilibrado', c.matchPlan?.lineup);
const namesIn = (plan: TacticsPlan.GamePlan) => new Set(starters(plan).map(({ name }) => name));

test.each<[string, (c: CareerState, nome: string) => void]>([
  ['suspended', (c, nome) => (c.ath[nome]!.susp = 1)],
  ['injured', (c, nome) => A.injure(c, nome, 'T')],
])('somebody stands in for a planned starter who is %s, and the plan stays', (_, bench) => {
  const c = makeCareer();
  const club = findClub(c.world, c.user)!;
  const usual = defaultPlan(club);
  const [, chosen] = club.roster.ATA.filter(({ nome }) => !usual.lineup.ATA.includes(nome));
  const [, star] = usual.lineup.MEI;
  const swapped = swapStarter(usual, club, usual.lineup.ATA[0]!, chosen!.nome);
  const own = setInstr(swapped, star!, { attack: 'subir' });
  c.matchPlan = own;
  expect(today(c)).toEqual(own);

  bench(c, star!);
  const [entrant] = [...namesIn(today(c))].filter((nome) => !namesIn(own).has(nome));
  const renamed = JSON.stringify(c.matchPlan).replaceAll(`"${star}"`, `"${entrant}"`);
  expect(today(c)).toEqual(JSON.parse(renamed));
  expect(namesIn(today(c))).toEqual(whoStarts(c));

  // He is back for the next match, whatever the user changes before this one.
  const bolder = (plan: TacticsPlan.GamePlan) => setStyle(plan, { ment: 'ofensiva' });
  const edited = swapStarter(bolder(today(c)), club, entrant!, usual.lineup.ATA[0]!);
  expect(planAfter(c, today(c), edited)).toEqual(bolder(own));
});

test('without a plan those start who are named everywhere else', () => {
  const c = makeCareer();
  for (const { abbr } of c.world.teams) {
    c.user = abbr;
    expect(namesIn(today(c))).toEqual(whoStarts(c));
  }
});
