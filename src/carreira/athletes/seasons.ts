import { athleteKey } from '#clubs';
import { keysOf, round } from '#common';
import { decimal } from '../base/index.ts';
import type { AthleteCareer, CareerState } from '../state/index.ts';
import { countDown } from './contracts.ts';
import { refreshMorale } from './morale.ts';
import { avgOf, meanOf, noTotals } from './records.ts';
import { RULES, TRAITS, type TraitId } from './rules.ts';

/** Why he has earned a trait, or nothing. */
const EARNED: Record<TraitId, (record: AthleteCareer) => string | false> = {
  regular: ({ tot }) =>
    tot.nn >= RULES.traits.regularMatches &&
    meanOf(tot)! >= RULES.traits.regularAvg &&
    `${tot.nn} jogos, média ${decimal(meanOf(tot)!)}`,
  artilheiro: ({ tot }) => tot.g >= RULES.traits.goals && `${tot.g} gols na carreira`,
  garcom: ({ tot }) => tot.a >= RULES.traits.assists && `${tot.a} assistências na carreira`,
  paredao: ({ pos, s }) => {
    const shots = s.def + s.gs;
    const { saveSample, saveRate } = RULES.traits;
    const earned = pos === 'GOL' && shots >= saveSample && s.def / shots >= saveRate;
    return earned && `${s.def} defesas em ${shots} chutes na temporada`;
  },
};

export interface NewTrait {
  nome: string;
  club: string;
  id: TraitId;
}

/** Closes an edition for the athletes of all clubs; answers who has earned what. */
export function closeEdition(c: CareerState): NewTrait[] {
  const news: NewTrait[] = [];
  for (const [nome, record] of Object.entries(c.ath)) {
    const { club, traits, th13 } = record;
    if (club === null) continue;
    for (const id of keysOf(TRAITS)) {
      const why = !traits.some((trait) => trait.id === id) && EARNED[id](record);
      if (!why) continue;
      traits.push({ id, season: c.season, why });
      news.push({ nome, club, id });
    }
    record.yel = 0;
    record.susp = 0;
    if (th13) record.th13 = { ...th13, reg: 0, po: 0 };
  }
  countDown(c);
  return news;
}

/**
 * Turns the season for every athlete, once its number has moved on. `before` is the development from
 * before the season's was added.
 */
export function newSeason(c: CareerState, before?: Readonly<Record<string, number>>) {
  const season = c.season - 1;
  for (const [nome, record] of Object.entries(c.ath)) {
    const { club, s } = record;
    if (s.j > 0) record.hist.push({ season, j: s.j, g: s.g, a: s.a, avg: avgOf(s) });
    record.s = noTotals();
    record.mor = record.mor.filter(({ until }) => until !== null);
    if (club === null || !before) continue;
    const key = athleteKey(club, nome);
    const delta = round((c.dev[key] ?? 0) - (before[key] ?? 0), 2);
    if (delta !== 0) record.dev.push({ season, delta });
  }
  for (const club of Object.values(c.clubs)) {
    club.mor = club.mor.filter(({ until }) => until !== null);
  }
  refreshMorale(c);
}

/** Where his development goes. */
export function trend(c: CareerState, nome: string): string | null {
  const last = c.ath[nome]?.dev.at(-1);
  if (!last) return null;
  if (last.delta >= 0.15) return 'Em alta';
  return last.delta <= -0.15 ? 'Em queda' : 'Estável';
}
