import type { Position, RosterPlayer } from '#clubs';
import type { CareerDate } from './document.ts';

export interface AthleteCareer {
  /** None for a free agent or a prospect. */
  club: string | null;
  pos: Position;
  /** Condition, 20 to 100. */
  cond: number;
  /** Rhythm of play, 0 to 1. */
  pront: number;
  /** The present or the last one; it stays after he is fit again. */
  inj: InjuryRecord | null;
  /** Games that he is still banned for. */
  susp: number;
  /** Yellow cards that count towards the next ban. */
  yel: number;
  /** His own; the squad's come on top. */
  mor: MoraleEntry[];
  /** With the user's coach, 0 to 100. */
  bond: number;
  /** Injuries in his career. */
  injN: number;
  /** Day of his club's last game that counted for him, played or not. */
  last: CareerDate | null;
  /** Of the season, and of his career. */
  s: CareerTotals;
  tot: CareerTotals;
  /** Ratings of his last five matches, oldest first. */
  notas: number[];
  /** The seasons in which he played. */
  hist: { season: number; j: number; g: number; a: number; avg: number | null }[];
  /** Seasons that changed how good he is. */
  dev: { season: number; delta: number }[];
  traits: { id: string; season: number; why: string }[];
  /** Day of the user's last talk with him. */
  talk: CareerDate | null;

  /** Games of his club in a row that he sat out although he could have played. */
  sem?: number;
  /** Day of his last training. */
  tr?: CareerDate;
  th13?: ThirteenthUsage;
  /** Only generated people have one. */
  perfil?: ProspectProfile;
  /** The season after which he was forgotten; his totals are all that is left of him. */
  fim?: number;
}

/** What is counted wherever he plays. */
export interface MatchTotals {
  /** Matches, goals and assists. */
  j: number;
  g: number;
  a: number;
  /** Saves, and goals conceded. */
  def: number;
  gs: number;
  /** Sum and number of his ratings. */
  ns: number;
  nn: number;
}

export interface CareerTotals extends MatchTotals {
  /** Minutes. */
  min: number;
  /** Yellow and red cards. */
  am: number;
  vm: number;
  /** Tackles. */
  ds: number;
  /** Passes: completed, and all. */
  pc: number;
  pt: number;
}

export type InjuryGrade = 'leve' | 'moderada' | 'grave';
export interface InjuryRecord {
  grade: InjuryGrade;
  from: CareerDate;
  /** The first day on which he is fit again. */
  until: CareerDate;
  days: number;
  /** His return has been reported. */
  told: boolean;
}

export interface MoraleEntry {
  /** Signed points. */
  v: number;
  /** The day from which it no longer counts; none lasts until the season turns. */
  until: CareerDate | null;
  why: string;
}

export interface FreeAgent {
  nome: string;
  pos: Position;
  /** The club that let him go. */
  from: string | null;
  /** When he became free. */
  season: number;
  /** As he left the roster. */
  player: RosterPlayer;
}

/** Games that a thirteenth man has played in the edition. */
export interface ThirteenthUsage {
  season: number;
  reg: number;
  /** In playoffs. */
  po: number;
}

export interface ProspectProfile {
  idade: number;
  /** Potential, 0 to 1. */
  pot: number;
  /** Professionalism and ambition, 30 to 100. */
  prof: number;
  amb: number;
  /** The hot-headed get more cards. */
  temp: 'explosivo' | 'calmo';
  gerado: true;
  /** The season that brought him. */
  desde: number;
}
