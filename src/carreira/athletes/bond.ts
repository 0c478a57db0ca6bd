import { clamp } from '#common';
import type { AthleteCareer, CareerState } from '../state/index.ts';
import { RULES } from './rules.ts';

const { strong, weak } = RULES.bond;

export function moveBond(record: AthleteCareer, by: number) {
  record.bond = clamp(record.bond + by, 0, 100);
}

export const isUsers = (c: CareerState, { club }: AthleteCareer): boolean => club === c.user;

export function bondLabel(bond: number): string {
  if (bond >= strong) return 'Laço forte com o técnico';
  if (bond <= weak) return 'Laço fraco com o técnico';
  return 'Laço normal com o técnico';
}
