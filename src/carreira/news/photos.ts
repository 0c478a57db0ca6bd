import { playerOf } from '../athletes/index.ts';
import type { CareerState, PhotoRef } from '../state/index.ts';

/** An athlete's portrait; none when he is in no club. */
export function facePh(c: CareerState, nome: string): PhotoRef | null {
  const found = playerOf(c, nome);
  if (!found) return null;
  const { abbr, p } = found;
  return { k: 'face', abbr: p.fotoClube ?? abbr, club: abbr, nome };
}

/** His portrait, or else the crest of the club that the story is about. */
export const faceOrCrest = (c: CareerState, nome: string, abbr: string): PhotoRef =>
  facePh(c, nome) ?? { k: 'crest', abbr };

/** A club's coach, or its crest when it has none. */
export const coachPh = (nome: string, abbr: string): PhotoRef =>
  nome ? { k: 'coach', nome, abbr } : { k: 'crest', abbr };
