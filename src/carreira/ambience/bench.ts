import { athletesOf, type Position, type TeamRow } from '#clubs';
import { available, score } from '../athletes/index.ts';
import { ownMorale } from '../athletes/morale.ts';
import { waitLeft } from '../base/index.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

const { games, wait } = RULES.minutes;
/** Games in a row on the bench that hurt an athlete, and his morale then. */
const LONG = { games: 4, morale: -2, why: 'banco' };

export interface BenchedAthlete {
  nome: string;
  pos: Position;
  /** Games in a row that he sat out although he could have played. */
  jogos: number;
}

/** Who could play today and is no worse than half of his squad. */
function goodEnough(c: CareerState, club: TeamRow): BenchedAthlete[] {
  const squad = athletesOf(club).flatMap(({ athlete, pos }) => {
    const record = c.ath[athlete.nome];
    if (!record || athlete.isThirteenth) return [];
    const { nome } = athlete;
    return { nome, pos, jogos: record.sem ?? 0, value: score(c, club.abbr, athlete) };
  });
  const values = squad.map(({ value }) => value).sort((a, b) => a - b);
  const median = values[Math.floor(values.length / 2)] ?? 0;
  return squad
    .filter(({ nome, value }) => value >= median && available(c, nome))
    .map(({ nome, pos, jogos }) => ({ nome, pos, jogos }));
}

/** Who of the user's athletes wants to play more; he says so once, and then not for a while. */
export function minutesComplaints(c: CareerState): BenchedAthlete[] {
  const { minutes } = init(c).amb;
  const complaints = goodEnough(c, clubOf(c, c.user)).filter(
    ({ nome, jogos }) =>
      jogos >= games && !c.market.promises[nome] && waitLeft(minutes[nome], wait, c.date) === 0,
  );
  for (const { nome } of complaints) minutes[nome] = c.date;
  return complaints;
}

/** Who in any club has now been on the bench for too long; it weighs on him, once. */
export function benchWatch(c: CareerState): (BenchedAthlete & { club: string })[] {
  return c.world.teams.flatMap((club) => {
    // Between two games of his club, the count stands still while others play.
    const suffers = ({ nome }: BenchedAthlete) =>
      c.ath[nome]!.mor.some(({ why, until }) => why === LONG.why && until! > c.date);
    const benched = goodEnough(c, club).filter((one) => one.jogos === LONG.games && !suffers(one));
    for (const { nome } of benched) ownMorale(c, c.ath[nome]!, LONG.morale, LONG.why);
    return benched.map((one) => ({ club: club.abbr, ...one }));
  });
}
