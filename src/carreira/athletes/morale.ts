import { clamp, round } from '#common';
import { addDays } from '../base/index.ts';
import type { AthleteCareer, CareerState, ClubRecord, MoraleEntry } from '../state/index.ts';
import { RULES } from './rules.ts';

const { base, days: DAYS, skill } = RULES.morale;

const counts = ({ until }: MoraleEntry, { date }: CareerState): boolean =>
  until === null || date < until;

/** What a morale becomes with the entries that count today. */
function moved(from: number, entries: readonly MoraleEntry[], c: CareerState): number {
  let sum = from;
  for (const entry of entries) if (counts(entry, c)) sum += entry.v;
  return clamp(round(sum), 0, 100);
}

/** Careers from before there were entries have only the morale itself. */
export function repairEntries(club: ClubRecord) {
  if (Array.isArray(club.mor)) return;
  const v = round((club.morale ?? base) - base);
  club.mor = v === 0 ? [] : [{ v, until: null, why: 'anterior' }];
}

function refreshClub(c: CareerState, club: ClubRecord) {
  club.mor = club.mor.filter((entry) => counts(entry, c));
  club.morale = moved(base, club.mor, c);
}

/** Forgets what no longer counts today. */
export function refreshMorale(c: CareerState) {
  for (const club of Object.values(c.clubs)) refreshClub(c, club);
  for (const record of Object.values(c.ath)) {
    if (record.mor.length > 0) record.mor = record.mor.filter((entry) => counts(entry, c));
  }
}

/** Moves a squad's morale, for some days or until the season turns. */
export function teamMorale(
  c: CareerState,
  abbr: string,
  delta: number,
  why = '',
  wholeSeason = false,
  days: number = DAYS,
) {
  const club = c.clubs[abbr];
  if (!club || delta === 0) return;
  repairEntries(club);
  club.mor.push({ v: delta, until: wholeSeason ? null : addDays(c.date, days), why });
  refreshClub(c, club);
}

/** Moves an athlete's own morale, which comes on top of his squad's. */
export function ownMorale(
  c: CareerState,
  record: AthleteCareer,
  delta: number,
  why: string,
  days: number = DAYS,
) {
  if (delta !== 0) record.mor.push({ v: delta, until: addDays(c.date, days), why });
}

/** Of an athlete, 0 to 100. */
export function playerMorale(c: CareerState, nome: string): number {
  const record = c.ath[nome];
  if (!record) return base;
  const squad = record.club === null ? undefined : c.clubs[record.club];
  return moved(squad?.morale ?? base, record.mor, c);
}

/** What a morale adds to skill, as a share of it. */
export const moraleMod = (morale: number): number => ((morale - base) / 60) * skill;

export function moraleLabel(morale: number): string {
  if (morale >= 80) return 'Confiante';
  if (morale >= 65) return 'Motivado';
  if (morale >= 45) return 'Estável';
  if (morale >= 30) return 'Abalado';
  return 'Em crise';
}
