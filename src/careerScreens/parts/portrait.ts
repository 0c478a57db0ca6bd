import type { TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type PhotoRef } from '#carreira';
import { AthleteCard } from '#match';

export const { portrait } = AthleteCard;

/** The portrait of somebody of whom only the name is known, and the club that he was last heard of with. */
export function portraitOf(c: CareerState, nome: string, abbr: string, look = ''): TemplateResult {
  const known = Carreira.A.where(c, nome);
  const club = known?.abbr ?? (abbr || known?.free?.from);
  return portrait(known?.p ?? { nome }, club ?? '', look);
}

/** His face as a photo, when he plays somewhere. */
export function faceOf(c: CareerState, nome: string): PhotoRef | null {
  const known = Carreira.A.playerOf(c, nome);
  if (!known) return null;
  const { p, abbr } = known;
  return { k: 'face', abbr: p.fotoClube ?? abbr, club: abbr, nome };
}
