import { athletesOf, type TeamRow } from '#clubs';

const HIGHEST = 99;

/** His number where nobody wears it, or else the lowest that is free. */
export function freeNumber(club: TeamRow, wanted: number): number {
  const worn = new Set(athletesOf(club).map(({ athlete }) => athlete.numero));
  if (!worn.has(wanted)) return wanted;
  for (let number = 1; number <= HIGHEST; number++) {
    if (!worn.has(number)) return number;
  }
  return wanted;
}
