import { round } from '#common';

/** "1 jogo", "3 jogos". */
export const counted = (count: number, one: string, many: string): string =>
  `${count} ${count === 1 ? one : many}`;

/** "7,5". */
export const decimal = (value: number, digits = 1): string =>
  round(value, digits).toFixed(digits).replace('.', ',');
