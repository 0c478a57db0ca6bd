import type { Position } from '#clubs';
import type { TimelineEntry } from '#competition';
import type { Pair } from '#engine';
import type { CareerDate } from './document.ts';

/** The user's last match. */
export interface LastMatch {
  fixture: string;
  /** Of its round. */
  label: string;
  opp: string;
  won: boolean;
  /** "3 a 2", the user's goals first. */
  score: string;
  date: CareerDate;
  mc: MatchCenterRecord;
}

/** Lists of two begin with the home club. */
export interface MatchCenterRecord {
  fixture: string;
  label: string;
  date: CareerDate;
  home: string;
  away: string;
  score: Pair<number>;
  shootout: Pair<number> | null;
  winner: string;
  src: 'arena' | 'sim';
  goals: {
    team: string;
    name: string;
    pts: number;
    min: number | null;
    assist: string | null;
    how: string | null;
  }[];
  /** None for a simulated match. */
  stats: Pair<MatchCenterStats> | null;
  /** The best first. */
  ratings: RatingRow[];
  mvp: RatingRow | null;
  timeline: TimelineEntry[];
  /** The round's other games. */
  others: [
    home: string,
    away: string,
    homeGoals: number,
    awayGoals: number,
    shootout: Pair<number> | null,
  ][];
}

export type RatingRow = [
  nome: string,
  pos: Position,
  club: string,
  nota: number | null,
  goals: number,
  assists: number,
];

export interface MatchCenterStats {
  posse: number | null;
  chutes: number;
  alvo: number;
  xg: number;
  passes: number;
  certos: number;
  desarmes: number;
  defesas: number;
  faltas: number;
  amarelos: number;
  vermelhos: number;
}
