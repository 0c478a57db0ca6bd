import { round } from '#common';
import { type Edition, scorers } from '#competition';
import { GRADE, type InjuryNotice } from '../athletes/index.ts';
import { careerMean } from '../athletes/worth.ts';
import { fmtDate } from '../base/index.ts';
import { teamName } from '../core/readings.ts';
import type { TransferDeal } from '../market/index.ts';
import type { CareerState } from '../state/index.ts';
import { coachPh, facePh } from './photos.ts';
import { placeOf } from './places.ts';
import { career } from './sentences/career.ts';
import * as says from './sentences/clubs.ts';
import type { Complement } from './story.ts';

/* Articles and pictures for stories whose headlines the career's core writes. */

const portrait = (c: CareerState, nome: string) => ({
  ph: facePh(c, nome) ?? undefined,
  cap: nome,
});

export function transfer(c: CareerState, deal: TransferDeal): Complement {
  const { nome, pos, from, to, swap } = deal;
  const totals = c.ath[nome]?.tot;
  const signing = { ...deal, buyer: teamName(c, to), seller: from && teamName(c, from) };
  return {
    body: [
      says.transfer(signing),
      ...(totals && totals.j > 0 ? [career(pos, totals, careerMean(c, nome))] : []),
      ...(swap ? [says.exchange(swap)] : []),
    ],
    ...portrait(c, nome),
  };
}

/** `label`: of the round in which it happened. */
export function injury(
  c: CareerState,
  { nome, grade, until, days }: Pick<InjuryNotice, 'nome' | 'grade' | 'until' | 'days'>,
  label?: string,
): Complement {
  const record = c.ath[nome];
  return {
    body: [
      says.injury(nome, { grade: GRADE[grade], back: fmtDate(until), days }, label),
      ...(record ? [says.condition(round(record.cond))] : []),
    ],
    ...portrait(c, nome),
  };
}

/** Games from which on a table says something about a coach. */
const ENOUGH = 3;

export function sacked(c: CareerState, abbr: string, old: string, next: string): Complement {
  const place = placeOf(c, abbr);
  const before = c.lastLeague?.order.indexOf(abbr) ?? -1;
  const record =
    place && place.j >= ENOUGH ? says.campaign(place) : before >= 0 && says.lastLeague(before + 1);
  return {
    body: [
      [says.dismissal(teamName(c, abbr), old), ...(record ? [record] : [])].join(' '),
      says.successor(next),
    ],
    ph: coachPh(old, abbr),
    cap: old,
    big: true,
  };
}

/** Of a finished edition. */
export function title(c: CareerState, comp: Edition): Complement {
  const abbr = comp.champion!;
  const club = teamName(c, abbr);
  const best = scorers(comp).filter(({ team }) => team === abbr);
  const won = c.archive.filter((past) => past.comp === comp.kind && past.champion === abbr);
  const nome = c.presidents[abbr] ?? says.PRESIDENCY;
  return {
    body: [
      says.champion(club, comp, teamName(c, comp.runnerUp!)),
      ...(won.length > 1 ? [says.titles(club, comp, won)] : []),
      ...(best.length > 0 ? [says.scorers(best.slice(0, 2))] : []),
    ],
    ph: { k: 'pres', abbr, nome },
    cap: says.presidentPhoto(nome, club),
    big: true,
  };
}
