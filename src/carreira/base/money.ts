import { round } from '#common';

/** "R$ 1,2 mi" from a million on, else "R$ 350 mil". */
export function fmtMoney(value: number): string {
  if (value < 1_000_000) return `R$ ${round(value / 1000)} mil`;
  return `R$ ${String(round(value / 1_000_000, 1)).replace('.', ',')} mi`;
}

/** To whole thousands. */
export const thousands = (value: number): number => round(value / 1000) * 1000;

/** To the next whole thousand above; what binary fractions add doesn't count. */
export const thousandsUp = (value: number): number => Math.ceil(round(value / 1000, 6)) * 1000;

/** To the whole thousand that a purse can pay. */
export const thousandsDown = (value: number): number => Math.floor(value / 1000) * 1000;
