import { athletesOf, findClub, type TeamRow } from '#clubs';
import { round } from '#common';
import type { Fixture, MatchResult, RatingTable } from '#competition';
import { rnd } from '../base/index.ts';
import type { AthleteCareer, CareerState, CareerTotals } from '../state/index.ts';
import { available } from './availability.ts';
import { isUsers, moveBond } from './bond.ts';
import { movePair, pairsOf } from './chemistry.ts';
import { moveCondition, moveRhythm } from './condition.ts';
import { type InjuryNotice, injure, injuryChance } from './injuries.ts';
import { arenaLines, type MatchLine, nota } from './matchLines.ts';
import { init, recordOf } from './records.ts';
import { RULES } from './rules.ts';
import { simLines } from './simulatedLines.ts';

const { perBan } = RULES.cards;

export interface FixtureEffects {
  injuries: InjuryNotice[];
  /** `games`: all that he has to sit out now. */
  bans: { nome: string; club: string; games: number }[];
}

function addLine(totals: CareerTotals, { min, st }: MatchLine, rating: number) {
  totals.j++;
  totals.min += min;
  totals.g += st.gols;
  totals.a += st.assistencias;
  totals.def += st.defesas;
  totals.gs += st.golsSofridos;
  totals.am += st.amarelos;
  totals.vm += st.vermelhos;
  totals.ns = round(totals.ns + rating, 1);
  totals.nn++;
  totals.ds += st.desarmes;
  totals.pc += st.passesCertos;
  totals.pt += st.passes;
}

/** Games that a match's cards cost him; outside playoffs, single yellow cards add up. */
function banFor(record: AthleteCareer, { amarelos, vermelhos }: MatchLine['st'], regular: boolean) {
  const sentOff = Math.floor(amarelos / 2);
  if (!regular) return sentOff + vermelhos;
  const before = Math.floor(record.yel / perBan);
  record.yel += amarelos;
  return Math.max(Math.floor(record.yel / perBan) - before, sentOff) + vermelhos;
}

function play(c: CareerState, record: AthleteCareer, line: MatchLine, regular: boolean) {
  const { pos, min, share, st } = line;
  const rating = round(nota({ pos, ...st }), 1);
  addLine(record.s, line, rating);
  addLine(record.tot, line, rating);
  record.notas = [...record.notas, rating].slice(-5);
  record.sem = 0;
  const { match, keeper } = RULES.cond;
  if (min >= 1) moveCondition(record, -match * share * (pos === 'GOL' ? keeper : 1));
  moveRhythm(record, RULES.pront.match * share);
  record.last = c.date;
  if (record.th13) record.th13[regular ? 'reg' : 'po']++;
  if (isUsers(c, record)) moveBond(record, RULES.bond.match + RULES.bond.goal * st.gols);
}

function sitOut(c: CareerState, record: AthleteCareer, couldPlay: boolean) {
  moveRhythm(record);
  record.last = c.date;
  if (!couldPlay) return;
  record.sem = (record.sem ?? 0) + 1;
  if (isUsers(c, record)) moveBond(record, RULES.bond.bench);
}

/** Those who played together know each other better, but not whoever got himself sent off. */
function growTogether(c: CareerState, abbr: string, lines: readonly MatchLine[]) {
  const { minMinutes, match, red } = RULES.chem;
  const pairs = pairsOf(c, abbr);
  const together = lines.filter(({ min }) => min >= minMinutes);
  for (const [i, one] of together.entries()) {
    for (const other of together.slice(i + 1)) movePair(pairs, one.nome, other.nome, match);
  }
  for (const one of together.filter(({ st }) => st.vermelhos > 0)) {
    for (const other of together) if (other !== one) movePair(pairs, one.nome, other.nome, red);
  }
}

interface PlayedMatch {
  id: string;
  regular: boolean;
  lines: MatchLine[];
  /** Who got hurt in the arena; of a simulated match, that is still to be drawn. */
  hurt: string[] | undefined;
}

function applyTo(c: CareerState, club: TeamRow, match: PlayedMatch, effects: FixtureEffects) {
  const { id, regular, lines } = match;
  const { abbr } = club;
  const squad = athletesOf(club).map(({ athlete }) => athlete.nome);
  const couldPlay = new Set(squad.filter((nome) => available(c, nome)));
  for (const nome of squad) {
    const record = c.ath[nome]!;
    if (record.susp > 0) record.susp--;
  }

  const hurt = new Set(match.hurt);
  for (const line of lines) {
    const { nome } = line;
    const record = recordOf(c, nome, abbr, line.pos);
    if (!match.hurt && rnd(c, id, nome, 'les') < injuryChance(c, record, nome, line.share)) {
      hurt.add(nome);
    }
    play(c, record, line, regular);
    const ban = banFor(record, line.st, regular);
    if (ban === 0) continue;
    record.susp += ban;
    effects.bans.push({ nome, club: abbr, games: record.susp });
  }

  const played = new Set(lines.map(({ nome }) => nome));
  for (const nome of squad) {
    if (!played.has(nome)) sitOut(c, c.ath[nome]!, couldPlay.has(nome));
  }
  growTogether(c, abbr, lines);
  for (const nome of hurt) {
    const notice = injure(c, nome, id);
    if (notice) effects.injuries.push(notice);
  }
}

/**
 * What a played game does to the athletes of both clubs, once. `result` is the arena's; without
 * one, the game was simulated and `R` rates its athletes.
 */
export function afterFixture(
  c: CareerState,
  fixture: Fixture,
  result: MatchResult | null | undefined,
  { R }: { R: RatingTable },
): FixtureEffects | null {
  // Games have the same ids in every season.
  const key = `ath:${c.season}:${c.comp.kind}:${fixture.id}`;
  if (!fixture.result || c.processed[key]) return null;
  c.processed[key] = true;
  init(c);
  const arena = result && 'playerStats' in result ? result : null;
  const effects: FixtureEffects = { injuries: [], bans: [] };
  for (const side of [0, 1] as const) {
    const club = findClub(c.world, side === 0 ? fixture.home : fixture.away);
    if (!club) continue;
    const { abbr } = club;
    const match = {
      id: fixture.id,
      regular: fixture.round !== undefined,
      lines: arena ? arenaLines(arena, abbr) : simLines(c, fixture, side, R),
      hurt: arena?.injuries.filter(({ team }) => team === abbr).map(({ name }) => name),
    };
    applyTo(c, club, match, effects);
  }
  return effects;
}
