import { athleteKey } from '#clubs';
import { round } from '#common';
import type { CareerState } from '../state/index.ts';

/** The last year of full growth, and the share of it that later ones bring. */
const GROWN_UP = 22;
const LATE = 0.4;

/** Generated athletes are a year older, and those with a club better by `extra`. */
export function seasonGrowth({ ath, dev }: CareerState): { nome: string; extra: number }[] {
  const grown: { nome: string; extra: number }[] = [];
  for (const [nome, { perfil, club }] of Object.entries(ath)) {
    if (!perfil) continue;
    perfil.idade++;
    if (club === null) continue;
    const pace = perfil.idade <= GROWN_UP ? 1 : LATE;
    const extra = round(perfil.pot * 0.8 * (0.5 + perfil.prof / 100) * pace, 2);
    const key = athleteKey(club, nome);
    dev[key] = round((dev[key] ?? 0) + extra, 2);
    grown.push({ nome, extra });
  }
  return grown;
}
