import type { Position } from '#clubs';
import type { Pair, Side } from '#engine';
import type { MatchTotals } from './athletes.ts';
import type { CareerDate } from './document.ts';

/** The games in which those who can be drafted play for a place; too few of them, no games. */
export type TryoutState = PlayedTryout | { season: number; skipped: true };

export interface PlayedTryout {
  season: number;
  skipped?: undefined;
  /** In the order of their letters. */
  teams: TryoutTeam[];
  /** Those of the first day come first. */
  games: TryoutGame[];
  /** By name, from his first game on. */
  stats: Record<string, TryoutStats>;
  /** Day on which the advance last stopped for them. */
  stop: CareerDate | null;
}

export interface TryoutTeam {
  /** Its letter. */
  abbr: string;
  names: Record<Position, string[]>;
  /** Who played its first game. */
  first: string[];
}

export interface TryoutGame {
  id: string;
  home: string;
  away: string;
  day: 0 | 1;
  date: CareerDate;
  result: {
    score: Pair<number>;
    winner: Side;
    shootout: Pair<number> | null;
    scorers: { name: string; team: string }[];
    mvp: { nome: string; team: string; nota: number } | null;
  } | null;
  /** It was played in the arena. */
  watched: boolean;
}

export type TryoutStats = MatchTotals;
