import type { AttributeField } from '#clubs';
import type { CareerDate } from './document.ts';

export type FocusId =
  | 'fisico'
  | 'velocidade'
  | 'finalizacao'
  | 'passe'
  | 'drible'
  | 'goleiros'
  | 'marcacao'
  | 'tatica'
  | 'bolasParadas'
  | 'coletivo'
  | 'recuperacao';
export type Intensity = 'leve' | 'media' | 'alta';
/** Minutes. */
export type Duration = 30 | 60 | 90;
/** Why a day has no training of its own: a match, its eve, the day after it. */
export type DayBlock = 'jogo' | 'vespera' | 'pos';

export interface TrainingSession {
  foco: FocusId;
  int: Intensity;
  dur: Duration;
}

export interface TrainingState {
  /** What training has added to an athlete's attributes, by name and field. */
  att: Record<string, Partial<Record<AttributeField, number>>>;
  /** And to his rating. */
  nota: Record<string, number>;
  /** His gains of the last 28 days: day number, index of the field, ten-thousandths gained. */
  led: Record<string, [day: number, field: number, gain: number][]>;
  /** What the user's club did, by date. */
  feito: Record<CareerDate, TrainingLogEntry>;
  /** Focus of an athlete's individual training. */
  ind: Record<string, Exclude<FocusId, 'recuperacao'>>;
  /** By club: day on which too much training last cost it morale. */
  load: Record<string, CareerDate>;
  /** The user's week by weekday, 0 on Sundays: two slots, null for rest. Staff decide the others. */
  plan: Record<string, (TrainingSession | null)[]>;
  /** The last day that was trained. */
  last?: CareerDate | null;
}

export interface TrainingLogEntry {
  s: FocusId[];
  b: DayBlock | null;
  /** Athletes who could train, and who gained something. */
  n: number;
  g: number;
  /** Load; recovery counts negative. */
  c: number;
  /** Names of those who got hurt. */
  i: string[];
  /** The squad's mean condition, when it was overloaded. */
  o: number | null;
}
