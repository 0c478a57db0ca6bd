import type { NewsItem } from '../state/index.ts';

/** What no reader should ever come across. */
const BLUNDERS = [
  /undefined|null|NaN|\[object|Infinity/,
  / {2}| [.,;:]|[.,;:]{2}|^\s|\s$/,
  /\b1 (jogos|gols|pontos|dias|vitórias|derrotas|defesas|vezes|temporadas)\b/,
  /\b([02-9]|\d\d+) (jogo|gol|ponto|dia|vitória|defesa|temporada)\b/,
  /\d\.\d/,
  /\bna (quartas|semifinais|grupos)|\bda (quartas|semifinais|grupos)/,
];

export const readsWrong = (text: string): boolean => BLUNDERS.some((blunder) => blunder.test(text));

/** The texts of a story that read wrong. */
export const blundersIn = ({ title, lead, body = [], cap = '' }: NewsItem): string[] =>
  [title, lead, cap, ...body].filter(readsWrong);
