import { round } from '#common';

/** A number as Brazilians write it; "–" when there is none. */
export const fmt = (value: unknown, decimals = 0): string =>
  Number.isFinite(value)
    ? round(value as number, decimals)
        .toFixed(decimals)
        .replace('.', ',')
    : '–';
