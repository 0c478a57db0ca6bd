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

/**
 * The plan's athletes in its own places, or nothing when it doesn't fit club and formation. Whoever
 * can't play leaves his place to the best of those whom the plan doesn't name.
 */
function followPlan(squad: Squad, plan: PlannedLineup, needs: Needs): Lineup | null {
  const names = POSITIONS.flatMap((pos) => plan[pos] ?? []);
  const fits =
    POSITIONS.every((pos) => plan[pos]?.length === needs[pos]) &&
    new Set(names).size === names.length;
  if (!fits) return null;
  const everybody = POSITIONS.flatMap((pos) => squad[pos]);
  const planned = new Map(everybody.map((candidate) => [candidate.athlete.nome, candidate]));
  const reserves = byPosition((pos) =>
    squad[pos].filter(({ athlete }) => !names.includes(athlete.nome)),
  );
  const lineup = byPosition((pos) =>
    plan[pos]!.flatMap((name) => {
      const candidate = planned.get(name);
      return candidate ? enter(candidate, pos) : [];
    }),
  );
  fillUp(lineup, reserves, needs);
  const [keeper] = lineup.GOL;
  const complete = POSITIONS.every((pos) => lineup[pos].length === needs[pos]);
  return complete && squad.GOL.some(({ athlete }) => athlete.nome === keeper!.nome) ? lineup : null;
}

/** The free places go to the best of each position; where it is short, to the best of its neighbours. */
function fillUp(lineup: Lineup, squad: Squad, needs: Needs): void {
  const free = byPosition((pos) => squad[pos].toSorted((a, b) => b.rating - a.rating));
  const fill = (pos: Position, source: Position) => {
    const chosen = free[source].splice(0, needs[pos] - lineup[pos].length);
    lineup[pos].push(...chosen.map((candidate) => enter(candidate, pos)));
  };
  for (const pos of POSITIONS) fill(pos, pos);
  for (const pos of OUTFIELD) {
    for (const source of FALLBACK[pos]) fill(pos, source);
  }
}

function pickBest(squad: Squad, needs: Needs): Lineup {
  const lineup: Lineup = { GOL: [], ZAG: [], MEI: [], ATA: [] };
  fillUp(lineup, squad, needs);
  return lineup;
}

/** Who plays: the planned athletes when the plan is valid, else the best rated. */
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
  return (plan && followPlan(squad, plan, needs)) ?? pickBest(squad, needs);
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
