import type { AwardId } from '../state/index.ts';

/** In the order in which they are given. */
export const AWARDS: Readonly<Record<AwardId, string>> = {
  mvp: 'Melhor da temporada',
  artilheiro: 'Artilheiro',
  garcom: 'Garçom',
  paredao: 'Paredão',
  revelacao: 'Revelação',
};

export const RULES = {
  /** Rated games that an award needs: this share of the busiest athlete's, and at least so many. */
  minFrac: 0.5,
  minGames: 4,
  /** Shots on target that a keeper must have faced. */
  gkSample: 15,
  /** What an award does to morale, and for how many days. */
  moral: 3,
  moralDias: 14,
  /** The team of the season. */
  selecao: { GOL: 1, ZAG: 2, MEI: 3, ATA: 1 },
  /** Rated games for the list of the best career means. */
  minMedia: 10,
} as const;
