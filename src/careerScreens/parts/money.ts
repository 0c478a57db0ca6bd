import { round } from '#common';

/** "R$ 1,3 mi" from a million on, "R$ 350 mil" from a thousand on, with a minus for a debt. */
export function money(value: number): string {
  const amount = Math.abs(value);
  const sign = value < 0 ? '−' : '';
  if (amount >= 1_000_000) {
    return `${sign}R$ ${String(round(amount / 1_000_000, 1)).replace('.', ',')} mi`;
  }
  return amount >= 1000 ? `${sign}R$ ${round(amount / 1000)} mil` : `${sign}R$ ${round(amount)}`;
}
