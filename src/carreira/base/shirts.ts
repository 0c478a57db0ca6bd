import { athletesOf, type TeamRow } from '#clubs';

/** His number where nobody wears it, else the lowest that is free. */
export function freeNumber(club: TeamRow, wanted?: number): number {
  const worn = new Set(athletesOf(club).map(({ athlete }) => athlete.numero));
  if (wanted !== undefined && !worn.has(wanted)) return wanted;
  let number = 1;
  while (worn.has(number) && number < 99) number++;
  return number;
}
