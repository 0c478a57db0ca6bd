import { round } from '#common';

/** "R$ 1,2 mi" from a million on, else "R$ 350 mil". */
export function fmtMoney(value: number): string {
  if (value < 1_000_000) return `R$ ${round(value / 1000)} mil`;
  return `R$ ${String(round(value / 1_000_000, 1)).replace('.', ',')} mi`;
}

/** To whole thousands. */
export const thousands = (value: number): number => round(value / 1000) * 1000;
