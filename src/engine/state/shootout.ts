import type { Pair, Side } from './sides.ts';

export interface Shootout {
  first: Side;
  nextTeam: Side;
  score: Pair<number>;
  taken: Pair<number>;
  history: ShootoutAttempt[];
  /** Takers of the first five attempts. */
  orders: Pair<string[]>;
  /** The attempt in progress, or the last one. */
  team: Side | null;
  taker: string | null;
  elapsed: number;
  touchedKeeper: boolean;
}

export interface ShootoutAttempt {
  team: Side;
  player: string;
  made: boolean;
  /** Seconds it lasted. */
  elapsed: number;
}

export type Conclusion = 'matchball' | 'shootout';
