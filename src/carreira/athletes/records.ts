import { athletesOf, type Position } from '#clubs';
import { entriesOf, round } from '#common';
import { dict } from '../base/index.ts';
import type { AthleteCareer, CareerState, CareerTotals } from '../state/index.ts';
import { refreshMorale, repairEntries } from './morale.ts';
import { RULES } from './rules.ts';

export const noTotals = (): CareerTotals => {
  return {
    j: 0,
    min: 0,
    g: 0,
    a: 0,
    def: 0,
    gs: 0,
    am: 0,
    vm: 0,
    ns: 0,
    nn: 0,
    ds: 0,
    pc: 0,
    pt: 0,
  };
};

/** A new athlete's record; without a club he is free or waits for the draft. */
export const fresh = (club: string | null, pos: Position): AthleteCareer => ({
  club,
  pos,
  cond: RULES.cond.max,
  pront: RULES.pront.neutral,
  inj: null,
  susp: 0,
  yel: 0,
  mor: [],
  bond: RULES.bond.start,
  injN: 0,
  last: null,
  s: noTotals(),
  tot: noTotals(),
  notas: [],
  hist: [],
  dev: [],
  traits: [],
  talk: null,
});

/** His record, which he gets when he has none. */
export const recordOf = (
  c: CareerState,
  nome: string,
  club: string | null,
  pos: Position,
): AthleteCareer => {
  c.ath[nome] ??= fresh(club, pos);
  return c.ath[nome];
};

/** Gives every athlete of a roster his record and puts right what older careers lack. */
export function init(c: CareerState): CareerState {
  c.ath ??= dict();
  for (const club of c.world.teams) {
    for (const { pos, athlete } of athletesOf(club)) {
      const record = recordOf(c, athlete.nome, club.abbr, pos);
      record.club = club.abbr;
      record.pos = pos;
    }
  }
  const none = entriesOf(noTotals());
  for (const { s, tot } of Object.values(c.ath)) {
    for (const [field, zero] of none) {
      s[field] ??= zero;
      tot[field] ??= zero;
    }
  }
  for (const club of Object.values(c.clubs)) repairEntries(club);
  c.free ??= [];
  c.chem ??= dict();
  refreshMorale(c);
  return c;
}

/** His mean rating as it is, none before his first. */
export const meanOf = ({ ns, nn }: CareerTotals): number | null => (nn > 0 ? ns / nn : null);

/** His mean rating as it is shown. */
export function avgOf(totals: CareerTotals): number | null {
  const mean = meanOf(totals);
  return mean === null ? null : round(mean, 2);
}
