import type { Register } from '#clubs';
import type { Pair } from '#engine';
import { winnerOf } from './fixtures.ts';
import { type EditionOptions, newEdition } from './newEdition.ts';
import { shuffle } from './random.ts';
import type { CupEdition, Fixture } from './records.ts';
import { circle } from './schedule.ts';
import { type StandingRow, table } from './standings.ts';

export interface CupOptions extends EditionOptions {
  /** The clubs that head groups A and B. */
  heads?: readonly string[];
}

type Group = 'A' | 'B';

const GROUP_SIZE = 5;
/** Of the five Challenger games, so that one group always has the advantage. */
const CHALLENGER_WINS = 3;

function drawGroups(teams: readonly string[], wanted: readonly string[], seed: number) {
  const heads = wanted.filter((abbr) => teams.includes(abbr)).slice(0, 2);
  const others = teams.filter((abbr) => !heads.includes(abbr));
  const drawn = shuffle(others, seed);
  const group = (head = drawn.shift()!) => [head, ...drawn.splice(0, GROUP_SIZE - 1)];
  return { A: group(heads[0]), B: group(heads[1]) };
}

/** Each round ends with the Challenger, in which the two resting clubs meet. */
function scheduleGroups(groups: Record<Group, string[]>): Fixture[][] {
  const other = circle(groups.B);
  return circle(groups.A).map((a, i) => {
    const round = i + 1;
    const b = other[i]!;
    const gamesOf = (group: Group, games: Pair<string>[]): Fixture[] =>
      games.map(([home, away], k) => {
        return { id: `C${group}${round}-${k + 1}`, home, away, result: null, round, group };
      });
    const resting = { home: a.resting!, away: b.resting! };
    return [
      ...gamesOf('A', a.games),
      ...gamesOf('B', b.games),
      { id: `CC${round}`, ...resting, result: null, round, challenger: true },
    ];
  });
}

/** Two groups of five, then playoffs for which the advantaged group sends one club more. */
export function newCup(
  register: Register,
  { heads = [], ...options }: CupOptions = {},
): CupEdition {
  const edition = newEdition(register, options, 'cup');
  const groups = drawGroups(edition.teams, heads, edition.seed);
  const rounds = scheduleGroups(groups);
  return { ...edition, kind: 'cup', name: 'Tolvar Cup', stage: 'groups', groups, rounds };
}

export function cupTables({ groups, rounds }: CupEdition): Record<Group, StandingRow[]> {
  const games = rounds.flat().filter(({ challenger }) => !challenger);
  const tableOf = (group: Group) => table(groups[group], games, { noMatchball: true });
  return { A: tableOf('A'), B: tableOf('B') };
}

/** Picks the playoff clubs. The best one waits; the quarter-finals of the others are returned. */
export function closeGroups(cup: CupEdition): Pair<string>[] {
  const challengers = cup.rounds.flat().filter(({ challenger }) => challenger);
  const wonByA = challengers.filter((game) => cup.groups.A.includes(winnerOf(game)!)).length;
  const tables = cupTables(cup);
  const best = (group: Group, count: number) =>
    tables[group].slice(0, count).map(({ abbr }) => abbr);
  const [advantaged, other]: Pair<Group> = wonByA >= CHALLENGER_WINS ? ['A', 'B'] : ['B', 'A'];
  const V = best(advantaged, 4);
  const D = best(other, 3);
  cup.advantage = advantaged;
  cup.seeds = { V, D };
  return [
    [V[2]!, D[1]!],
    [D[2]!, V[1]!],
    [D[0]!, V[3]!],
  ];
}

export function cupSemifinals({ seeds, playoffs }: CupEdition): Pair<string>[] {
  const [first, second, third] = playoffs.qf.map(winnerOf);
  return [
    [seeds!.V[0]!, first!],
    [second!, third!],
  ];
}
