import { round } from '#common';

const collator = new Intl.Collator('pt-BR');

/** Orders names as a Brazilian reads them. */
export const byName = (a: string, b: string): number => collator.compare(a, b);

/** "1 jogo", "3 jogos". */
export const counted = (count: number, one: string, many: string): string =>
  `${count} ${count === 1 ? one : many}`;

/** "7,5". */
export const decimal = (value: number, digits = 1): string =>
  round(value, digits).toFixed(digits).replace('.', ',');
