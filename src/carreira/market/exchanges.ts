import { clubLabel } from '#clubs';
import { payroll } from '../athletes/index.ts';
import type { AthleteLocator, RosteredAthlete } from '../athletes/whereabouts.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { canSpare, vacancy, wcOf } from './places.ts';
import { scoreOf } from './prices.ts';
import { RULES } from './rules.ts';

const { cap, cpu } = RULES;

/** Why a club doesn't take one athlete for another. */
export function swapFault(c: CareerState, w: AthleteLocator, swap: AthleteLocator): string | null {
  const seller = clubOf(c, w.abbr!);
  if (!canSpare(seller, w.pos, swap.pos)) return `precisa de ${w.pos}`;
  const wages = payroll(seller) - (w.p.salary || 0) + (swap.p.salary || 0);
  if (wages > cap) return 'passaria do teto';
  return scoreOf(c, w) - scoreOf(c, swap) > cpu.swapGap ? 'quer um melhor' : null;
}

interface Exchange extends RosteredAthlete {
  /** Why he can't go. */
  fault: string | null;
}

/** The user's wildcards, as exchanged for another club's athlete; those who can go come first. */
export function exchanges(c: CareerState, w: AthleteLocator): Exchange[] {
  const own = clubOf(c, c.user);
  const faultOf = (swap: RosteredAthlete): string | null => {
    if (!canSpare(own, swap.pos, w.pos)) return `seu único ${swap.pos}`;
    const fault = swapFault(c, w, swap);
    return fault && `${clubLabel(w.abbr!)} ${fault}`;
  };
  const all = wcOf(own).map((swap) => ({ ...swap, fault: faultOf(swap) }));
  return [...all.filter(({ fault }) => !fault), ...all.filter(({ fault }) => fault)];
}

/** Whether the user has a place for another club's athlete, or somebody whom it takes for him. */
export const hasRoomFor = (c: CareerState, w: AthleteLocator): boolean =>
  vacancy(clubOf(c, c.user)) > 0 || exchanges(c, w).some(({ fault }) => fault === null);
