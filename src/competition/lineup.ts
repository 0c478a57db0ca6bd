import {
  athleteKey,
  byPosition,
  findClub,
  POSITIONS,
  type Position,
  type Register,
  type RosterPlayer,
  type TeamRow,
} from '#clubs';
import { clamp } from '#common';
import { FALLBACK, formationOf, type OutfieldPosition } from './formations.ts';
import { type RatingTable, ratings } from './ratings.ts';

export interface LineupEntry extends RosterPlayer {
  /** The position he fills, which need not be his own. */
  pos: Position;
  /** 0 to 1. */
  rating: number;
}
export type Lineup = Record<Position, LineupEntry[]>;

/** Names by the position they are to fill, as game plans keep them. */
export type PlannedLineup = Readonly<Partial<Record<Position, readonly string[]>>>;

/** No club is expected to score or let in fewer goals a game, or more. */
export const FEWEST_GOALS = 0.6;
const MOST_GOALS = 14;
const expectable = (goals: number): number => clamp(goals, FEWEST_GOALS, MOST_GOALS);

/** Expected goals a game. */
export interface TeamStrength {
  attack: number;
  concede: number;
}

const OUTFIELD = ['ZAG', 'MEI', 'ATA'] as const;

/** What an athlete's rating adds to his side's attack and defence. */
const ATTACK_WEIGHT: Record<OutfieldPosition, number> = { ZAG: 0.2, MEI: 0.55, ATA: 1 };
const DEFENCE_WEIGHT: Record<OutfieldPosition, number> = { ZAG: 1, MEI: 0.35, ATA: 0.05 };

type Needs = Readonly<Record<Position, number>>;

interface Candidate {
  athlete: RosterPlayer;
  rating: number;
}
type Squad = Record<Position, Candidate[]>;

const enter = ({ athlete, rating }: Candidate, pos: Position): LineupEntry => {
  // Adding both behind the copied fields takes six times as long, half of a quick match.
  return { pos, ...athlete, rating };
};

/** Whether a plan names a keeper and as many others as the formation needs, each once. */
function fits(squad: Squad, plan: PlannedLineup, needs: Needs): boolean {
  const names = POSITIONS.flatMap((pos) => plan[pos] ?? []);
  const outfielders = OUTFIELD.flatMap((pos) => squad[pos].map(({ athlete }) => athlete.nome));
  return (
    POSITIONS.every((pos) => plan[pos]?.length === needs[pos]) &&
    new Set(names).size === names.length &&
    !outfielders.includes(plan.GOL![0]!)
  );
}

/** The planned athletes in their places; whoever can't play leaves his free. */
function followPlan(squad: Squad, plan: PlannedLineup): Lineup {
  const candidates = POSITIONS.flatMap((pos) => squad[pos]);
  return byPosition((pos) =>
    plan[pos]!.flatMap((name) => {
      const candidate = candidates.find(({ athlete }) => athlete.nome === name);
      return candidate ? enter(candidate, pos) : [];
    }),
  );
}

/** The free places go to the best of each position; where it is short, to the best of its neighbours. */
function fillUp(lineup: Lineup, squad: Squad, needs: Needs): void {
  const chosen = POSITIONS.flatMap((pos) => lineup[pos].map(({ nome }) => nome));
  const free = byPosition((pos) =>
    squad[pos]
      .filter(({ athlete }) => !chosen.includes(athlete.nome))
      .sort((a, b) => b.rating - a.rating),
  );
  const fill = (pos: Position, source: Position) => {
    const best = free[source].splice(0, needs[pos] - lineup[pos].length);
    lineup[pos].push(...best.map((candidate) => enter(candidate, pos)));
  };
  for (const pos of POSITIONS) fill(pos, pos);
  for (const pos of OUTFIELD) {
    for (const source of FALLBACK[pos]) fill(pos, source);
  }
}

/**
 * Who plays: the planned athletes when the plan is valid, and the best rated where one of them is missing
 * or without a plan.
 */
export function lineup(
  club: TeamRow,
  formation: string | undefined,
  { players }: RatingTable,
  plan?: PlannedLineup | null,
): Lineup {
  const needs = { GOL: 1, ...formationOf(formation).counts };
  const squad = byPosition((pos) =>
    club.roster[pos].map((athlete) => {
      const rating = players.get(athleteKey(club.abbr, athlete.nome))?.rating ?? 0.5;
      return { athlete, rating };
    }),
  );
  const chosen: Lineup =
    plan && fits(squad, plan, needs)
      ? followPlan(squad, plan)
      : { GOL: [], ZAG: [], MEI: [], ATA: [] };
  fillUp(chosen, squad, needs);
  return chosen;
}

function weightedRating(lineup: Lineup, weights: Record<OutfieldPosition, number>): number {
  let total = 0;
  let weight = 0;
  for (const pos of OUTFIELD) {
    for (const { rating } of lineup[pos]) {
      total += rating * weights[pos];
      weight += weights[pos];
    }
  }
  return weight > 0 ? total / weight : 0.5;
}

export function strength(
  club: TeamRow,
  lineup: Lineup,
  formation: string | undefined,
  { record }: RatingTable,
): TeamStrength {
  const { j, gp, gc } = record.get(club.abbr) ?? { j: 1, gp: 2, gc: 2 };
  const { attack, defence } = formationOf(formation);
  const attackers = weightedRating(lineup, ATTACK_WEIGHT);
  const defenders = weightedRating(lineup, DEFENCE_WEIGHT);
  const keeper = lineup.GOL[0]?.rating ?? 0.5;
  return {
    attack: expectable((gp / j) * (0.7 + 0.6 * attackers) * attack),
    concede: expectable(((gc / j) * (1.3 - 0.45 * keeper - 0.25 * defenders)) / defence),
  };
}

/** The mean rating of a club's best lineup, 0 to 1. */
export function teamRating(register: Register, abbr: string, table = ratings(register)): number {
  const club = findClub(register, abbr);
  if (!club) return 0.5;
  const starters = Object.values(lineup(club, 'equilibrado', table)).flat();
  const total = starters.reduce((sum, { rating }) => sum + rating, 0);
  return total / Math.max(1, starters.length);
}
