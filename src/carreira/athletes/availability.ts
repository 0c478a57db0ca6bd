import { athletesOf, findClub } from '#clubs';
import { addDays, diffDays } from '../base/index.ts';
import type {
  AthleteCareer,
  CareerDate,
  CareerState,
  InjuryGrade,
  InjuryRecord,
} from '../state/index.ts';
import { RULES } from './rules.ts';

export type AthleteStatus =
  | { key: 'apto'; label: 'Apto' }
  /** `days` from today to `until`, when he is fit again. */
  | { key: 'lesao'; label: 'Lesionado'; grade: InjuryGrade; until: CareerDate; days: number }
  | { key: 'susp'; label: 'Suspenso'; games: number }
  /** Back, but until then easily hurt again. */
  | { key: 'retorno'; label: 'Em retorno'; until: CareerDate }
  | { key: 'cansado'; label: 'Desgastado' };

export const isInjured = (c: CareerState, { inj }: AthleteCareer): boolean =>
  inj !== null && c.date < inj.until;

/** The first day on which an injury no longer shows. */
export const returnEnd = ({ until }: InjuryRecord): CareerDate =>
  addDays(until, RULES.injury.returnDays);

/** Fit again, but easily hurt. */
export const isReturning = (c: CareerState, { inj }: AthleteCareer): boolean =>
  inj !== null && c.date >= inj.until && c.date < returnEnd(inj);

export function status(c: CareerState, nome: string): AthleteStatus {
  const record = c.ath[nome];
  if (!record) return { key: 'apto', label: 'Apto' };
  const { inj, susp, cond } = record;
  if (inj && isInjured(c, record)) {
    const { grade, until } = inj;
    return { key: 'lesao', label: 'Lesionado', grade, until, days: diffDays(c.date, until) };
  }
  if (susp > 0) return { key: 'susp', label: 'Suspenso', games: susp };
  if (inj && isReturning(c, record)) {
    return { key: 'retorno', label: 'Em retorno', until: returnEnd(inj) };
  }
  if (cond < RULES.cond.tired) return { key: 'cansado', label: 'Desgastado' };
  return { key: 'apto', label: 'Apto' };
}

/** Neither injured nor suspended. */
export function available(c: CareerState, nome: string): boolean {
  const record = c.ath[nome];
  return !record || !(isInjured(c, record) || record.susp > 0);
}

/** How many of a squad can play, and why the others can't. */
export function summary(c: CareerState, abbr: string) {
  const counts = { total: 0, aptos: 0, lesao: 0, susp: 0 };
  const club = findClub(c.world, abbr);
  for (const { athlete } of club ? athletesOf(club) : []) {
    const { key } = status(c, athlete.nome);
    counts.total++;
    counts[key === 'lesao' || key === 'susp' ? key : 'aptos']++;
  }
  return counts;
}
