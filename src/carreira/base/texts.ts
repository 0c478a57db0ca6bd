import { round } from '#common';

/** "7,5". */
export const decimal = (value: number, digits = 1): string =>
  round(value, digits).toFixed(digits).replace('.', ',');
