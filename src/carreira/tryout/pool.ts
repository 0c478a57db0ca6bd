import type { Position } from '#clubs';
import { compareTexts } from '#common';
import { score } from '../athletes/index.ts';
import type { CareerState, PoolEntry } from '../state/index.ts';

/** Somebody who plays for a place in a club. */
export interface Hopeful {
  nome: string;
  pos: Position;
  score: number;
}

/** Athletes who can be drafted, the best first. */
export const rank = (c: CareerState, entries: readonly PoolEntry[]): Hopeful[] =>
  entries
    .map(({ player, pos, from }) => {
      return { nome: player.nome, pos, score: score(c, from, player) };
    })
    .sort((a, b) => b.score - a.score || compareTexts(a.nome, b.nome));
