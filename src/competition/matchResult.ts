import type { Position } from '#clubs';
import type { AthleteStats, Pair, Side, TeamStats, TeamTotals } from '#engine';
import type { GoalKind, UNCREDITED } from './goals.ts';

/** What a match is for. */
export type MatchContext =
  | { kind: 'friendly' }
  | { kind: 'league' | 'career'; fixture: string }
  | { kind: 'tryout'; id: string };

/** A goal, and whose it was. */
export interface ScorerLine {
  /** Abbreviation of the club that got the points. */
  team: string;
  name: string;
  /** 1, or 2 while goals count double. */
  points: number;
  how: GoalKind;
  /** Minute of a simulated goal, 0 to 35, and 36 in the match-ball stage. */
  minute?: number;
  /** Regulation seconds of a goal on the pitch. */
  clock?: number;
  assist?: string | null;
}

/** What is known of every match, simulated or played in the arena. */
interface Outcome {
  /** Abbreviations; the first side is "A", and the user's when he plays or coaches. */
  teams: Pair<string>;
  score: Pair<number>;
  winner: Side;
  /** Kicks scored, when a shootout decided. */
  shootout: Pair<number> | null;
  conclusion: 'matchball' | 'shootout';
  /** In the order of the goals. */
  scorers: ScorerLine[];
}

export interface SimulatedResult extends Outcome {
  source: 'sim';
  /** Names, keepers first. */
  lineups: Pair<string[]>;
}

export interface PlayerStats extends AthleteStats {
  name: string;
  /** Athlete id. */
  id: string;
  /** Who he is in a career. */
  personId: string | null;
  pos: Position;
  side: 'A' | 'B';
  /** He started or came on. */
  entrou: boolean;
  minutos: number;
  starter: boolean;
}

export interface ClubStats extends TeamTotals {
  /** Share of the possession, 0 to 1; none before anybody had the ball. */
  posse: number | null;
}

export interface TimelineEntry {
  k: 'goal' | 'card' | 'injury' | 'secret-card';
  team: string;
  /** Regulation minute, 1 to 40. */
  min: number;
  /** Empty when it is nobody's. */
  who: string;
  /** "yellow", "red" or the type of a secret card. */
  card: string | null;
  /** Points of a goal. */
  pts: number | null;
  assist: string | null;
  /** Of a goal that is no athlete's of the club. */
  how: (typeof UNCREDITED)[number] | null;
}

export interface MatchInjury {
  team: string;
  name: string;
  minute: number;
}

interface PhotoCaption {
  /** A goal, or the scene after the final whistle. */
  kind: 'gol' | 'final';
  /** The scoring club. */
  team?: string;
  /** Empty when it is nobody's goal. */
  scorer: string;
  /** Regulation seconds. */
  clock: number;
  how?: 'jogo' | 'presidente';
}
export interface ShotPhoto extends PhotoCaption {
  /** JPEG as a data address. */
  data: string;
}
/** A photo that was put into the photo store. */
export interface MatchPhoto extends PhotoCaption {
  id: string;
}

export interface ArenaResult extends Outcome {
  source?: 'arena';
  mode: 'play' | 'coach' | 'watch';
  context: MatchContext | null;
  /** By "A:" or "B:" and the athlete's name; presidents are left out. */
  playerStats: Record<string, PlayerStats>;
  stats: { teams: Pair<ClubStats> } | null;
  /** The engine's own counters. */
  teamStats: Pair<TeamStats>;
  /** Expected goals. */
  xg: Pair<number>;
  timeline: TimelineEntry[];
  injuries: MatchInjury[];
  /** As taken; a career moves them to the photo store and keeps `photos`. */
  shots?: ShotPhoto[];
  photos?: MatchPhoto[];
}

export type MatchResult = SimulatedResult | ArenaResult;
