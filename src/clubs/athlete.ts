import { clamp, round, slug } from '#common';

/** The id of an athlete everywhere: in matches, saves and the portraits table. */
export const playerIdFor = (abbr: string, name: string | null | undefined): string =>
  `${abbr}|${slug(name)}`;

/** An attribute or a rating as athletes may have it: from 1 to 20, with two decimals. */
export const gradeOf = (value: number): number => round(clamp(value, 1, 20), 2);

export interface Rated {
  /** 0 to 1; wins over the others. */
  skill?: number | null;
  /** 0 to 20, as in the register. */
  pontuacao?: number | null;
  /** 0 to 1. */
  rating?: number | null;
}

const isNumber = (value: unknown): value is number => Number.isFinite(value);

/** An athlete's skill, 0 to 1. */
export function skillOf(athlete: Rated): number {
  if (isNumber(athlete.skill)) return clamp(athlete.skill, 0, 1);
  if (isNumber(athlete.pontuacao)) return clamp(athlete.pontuacao / 20, 0, 1);
  if (isNumber(athlete.rating)) return clamp(athlete.rating, 0, 1);
  return 0.5;
}
