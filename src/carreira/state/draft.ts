import type { Position, RosterPlayer } from '#clubs';
import type { CareerDate } from './document.ts';

export interface DraftState {
  season: number;
  stage: 'protect' | 'mercato' | 'live' | 'thirteenth' | 'done';
  /** Who can be picked, by name; what is left stays for the next season. */
  pool: Record<string, PoolEntry>;
  /** The clubs of the 30 picks; empty until it is needed. */
  order: string[];
  /** Index of the pick on the clock. */
  cur: number;
  picks: DraftPick[];
  /** A computer club's, for the user to answer. */
  offer: PickOffer | null;
  /** There has been one in this draft. */
  offered: boolean;
  trades: PickTrade[];
}

export interface PoolEntry {
  player: RosterPlayer;
  /** The place in a roster that he goes back to. */
  pos: Position;
  /** The club that let him go; none for a prospect. */
  from: string | null;
  /** A generated prospect. */
  gen?: true;
}

export type DraftPick = PickedAthlete | PassedPick;
export interface PassedPick {
  /** 1 to 30. */
  n: number;
  round: number;
  club: string;
  nome: null;
  pass: true;
}
export interface PickedAthlete {
  /** None for a place that was filled when the draft ended. */
  n: number | null;
  round: number | null;
  club: string;
  nome: string;
  pos: Position;
  from: string | null;
  gen: boolean;
  auto: boolean;
  /** His place among those who could be picked, and his score. */
  rank: number;
  score: number;
  pass?: undefined;
}

export interface PickTrade {
  date: CareerDate;
  /** Who gives up the earlier pick, and who gets it. */
  from: string;
  to: string;
  /** Numbers of the picks that the user gives and gets. */
  give: number;
  get: number;
  /** What he pays; negative when he is paid. */
  price: number;
}
export interface PickOffer {
  club: string;
  /** Numbers of the user's pick and of the club's. */
  mine: number;
  theirs: number;
  /** What the club pays on top. */
  money: number;
}
