import { clamp, round } from '#common';
import { RULES as ATHLETES } from '../athletes/rules.ts';
import { weekday } from '../base/index.ts';
import type {
  CareerDate,
  CareerState,
  Duration,
  Intensity,
  TrainingSession,
} from '../state/index.ts';
import { slotsOf } from './plan.ts';
import { FOCOS, RULES } from './rules.ts';
import { cpuSession } from './staff.ts';

/** What a club trains on a day that is free for it; nothing when the user planned rest. */
export function sessionsOf(
  c: CareerState,
  abbr: string,
  date: CareerDate,
  condition?: number,
): TrainingSession[] {
  const planned = abbr === c.user ? slotsOf(c, weekday(date)) : null;
  return planned?.filter((session) => session !== null) ?? [cpuSession(date, abbr, condition)];
}

export const isRecovery = ({ foco }: TrainingSession): boolean => FOCOS[foco].cat === 'recuperacao';

interface Factors {
  intensidade: Readonly<Record<Intensity, number>>;
  duracao: Readonly<Record<Duration, number>>;
}

/** What is unknown counts as usual. */
const factors = ({ int, dur }: TrainingSession, { intensidade, duracao }: Factors): number =>
  (intensidade[int] ?? 1) * (duracao[dur] ?? 1);

/** How much more than a usual session it takes and gives. */
export const effortOf = (session: TrainingSession): number => factors(session, RULES);

/** Condition that a session costs; recovery counts negative. */
export const cargaOf = (session: TrainingSession): number =>
  round(RULES.cargaBase * effortOf(session) * FOCOS[session.foco].carga, 1);

/** What an athlete takes from a session, by his condition (20 to 100) and morale (0 to 100). */
export function aproveitamento(condition: number, morale: number) {
  const { condMin, condMax, aprovCond, aprovMoral } = RULES;
  const fitness = clamp((condition - condMin) / (condMax - condMin), 0, 1);
  const cond = aprovCond.piso + (1 - aprovCond.piso) * fitness ** aprovCond.expoente;
  const mood = clamp(morale / 100, 0, 1);
  const moral = aprovMoral.piso + (aprovMoral.teto - aprovMoral.piso) * mood;
  return { fator: cond * moral, cond, moral };
}

/** That a session hurts an athlete; condition and physique 0 to 1. */
export function risk(
  session: TrainingSession,
  condition: number,
  physique: number,
  returning: boolean,
): number {
  const { base, condicao, recuperacao, fisico, max } = RULES.risco;
  const chance =
    base *
    factors(session, RULES.risco) *
    (isRecovery(session) ? recuperacao : 1) *
    (1 + (1 - clamp(condition, 0, 1)) * (condicao - 1)) *
    (returning ? ATHLETES.injury.comeback : 1) *
    (1 - clamp(physique, 0, 1) * fisico);
  return clamp(chance, 0, max);
}
