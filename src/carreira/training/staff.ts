import { clamp, hashText } from '#common';
import type { CareerDate, FocusId, TrainingSession } from '../state/index.ts';
import { DUR, INT, RULES } from './rules.ts';

const CYCLE = [
  'fisico',
  'passe',
  'marcacao',
  'finalizacao',
  'velocidade',
  'tatica',
  'drible',
] as const satisfies FocusId[];

/**
 * What a club's staff train on a day, the same in every career; `condition` is the squad's mean, 0 to
 * 1.
 */
export function cpuSession(date: CareerDate, abbr: string, condition = 1): TrainingSession {
  const mean = clamp(condition, 0, 1);
  if (mean < RULES.ia.poupa) return { foco: 'recuperacao', int: 'leve', dur: 30 };
  const hash = hashText(`${date}|${abbr}`);
  return {
    foco: CYCLE[hash % CYCLE.length]!,
    int: mean < RULES.ia.alivia ? 'leve' : INT[hash % INT.length]!,
    dur: DUR[(hash >>> 3) % DUR.length]!,
  };
}
