import { clamp, round } from '#common';
import type { AthleteCareer } from '../state/index.ts';
import { RULES } from './rules.ts';

const { min, max } = RULES.cond;

export function moveCondition(record: AthleteCareer, by: number) {
  record.cond = round(clamp(record.cond + by, min, max), 1);
}

/** Rhythm fades with every day; what an athlete did on them gives some back. */
export function moveRhythm(record: AthleteCareer, gained = 0, days = 1) {
  record.pront = round(clamp(record.pront * RULES.pront.decay ** days + gained, 0, 1), 4);
}
