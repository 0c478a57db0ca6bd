import { pairKey } from '../athletes/index.ts';
import type { CareerState } from '../state/index.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

const { classic, classics, transfer: TRANSFER } = RULES.rival;

export const rivalry = ({ amb }: CareerState, a: string, b: string): number =>
  amb.rival[pairKey(a, b)] ?? 0;

export const isClassic = (c: CareerState, a: string, b: string): boolean =>
  rivalry(c, a, b) >= classic;

/** Whether a club has all its classics in pairs that mean more to it than one of so many points. */
const isTaken = ({ amb }: CareerState, abbr: string, v: number): boolean =>
  Object.entries(amb.rival).filter(
    ([key, other]) => other >= classic && other > v && key.split('|').includes(abbr),
  ).length >= classics;

/**
 * Lets a rivalry grow, and answers what it is now. Over the years everybody would become a rival of
 * everybody, so that only the first make classics.
 */
export function heat(c: CareerState, a: string, b: string, by: number): number {
  const before = rivalry(c, a, b);
  const others = [a, b].some((abbr) => isTaken(c, abbr, before));
  const v = Math.min(before + by, others ? classic - 1 : Number.POSITIVE_INFINITY);
  c.amb.rival[pairKey(a, b)] = v;
  return v;
}

/** An athlete changed clubs, or the user said something that has the same effect. */
export function transfer(c: CareerState, from: string, to: string) {
  if (from !== to) heat(init(c), from, to, TRANSFER);
}

/** Whom a club has met, the fiercest rival first. */
export function rivalsOf(
  { amb }: CareerState,
  abbr: string,
): { abbr: string; v: number; classic: boolean }[] {
  return Object.entries(amb.rival)
    .map(([key, v]) => ({ pair: key.split('|'), v }))
    .filter(({ pair }) => pair.includes(abbr))
    .map(({ pair, v }) => ({ abbr: pair.find((one) => one !== abbr)!, v, classic: v >= classic }))
    .sort((a, b) => b.v - a.v);
}
