import type { TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type PhotoRef } from '#carreira';
import type { RosterPlayer } from '#clubs';
import { AthleteCard } from '#match';

/** An athlete's portrait stays the one that his first club took. `look` names further classes. */
export const portrait = (
  { nome, fotoClube }: Pick<RosterPlayer, 'nome' | 'fotoClube'>,
  abbr: string,
  look = '',
): TemplateResult => AthleteCard.portrait(fotoClube ?? abbr, nome, look);

/** The portrait of somebody of whom only the name is known, and the club that he was last heard of with. */
export function portraitOf(c: CareerState, nome: string, abbr: string, look = ''): TemplateResult {
  const known = Carreira.A.playerOf(c, nome);
  return portrait(known?.p ?? { nome }, known?.abbr ?? abbr, look);
}

/** His face as a photo, when he plays somewhere. */
export function faceOf(c: CareerState, nome: string): PhotoRef | null {
  const known = Carreira.A.playerOf(c, nome);
  if (!known) return null;
  const { p, abbr } = known;
  return { k: 'face', abbr: p.fotoClube ?? abbr, club: abbr, nome };
}
