import type { Position, TeamRow } from '#clubs';
import { payroll } from '../athletes/index.ts';
import { type AthleteLocator, locateFree, type RosteredAthlete } from '../athletes/whereabouts.ts';
import { rnd } from '../base/index.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { approachesBy } from './approaches.ts';
import { type LeagueMeans, needOf } from './needs.ts';
import { canSpare, vacancy, wcOf } from './places.ts';
import { askPrice, cashOf, salaryFor, scoreOf } from './prices.ts';
import { RULES } from './rules.ts';
import { hasMoved } from './windows.ts';

const { cpu, cap, listed } = RULES;

export interface Target {
  /** Whom the club gives for him; none when it has a free place. */
  out: RosteredAthlete | null;
  w: AthleteLocator;
  /** What he is ranked by. */
  s: number;
  /** His price; nothing for a free agent. */
  fee: number;
  salary: number;
}

/** The lowest-scored of some athletes, the first of equals. */
export const weakest = (
  c: CareerState,
  among: readonly RosteredAthlete[],
): RosteredAthlete | null => among.toSorted((a, b) => scoreOf(c, a) - scoreOf(c, b))[0] ?? null;

/** Whom a full club would give up for somebody who plays in `pos`. */
const replaceable = (c: CareerState, club: TeamRow, pos: Position): RosteredAthlete | null =>
  weakest(
    c,
    wcOf(club).filter((w) => canSpare(club, w.pos, pos) && !hasMoved(c, w.p.nome)),
  );

/** Everybody whom a club could sign for a position. */
const market = (c: CareerState, abbr: string, pos: Position): AthleteLocator[] =>
  [
    ...c.world.teams.filter((club) => club.abbr !== abbr).flatMap(wcOf),
    ...c.free.map(locateFree),
  ].filter((w) => w.pos === pos);

/** Whom a computer club wants now: `prefer` if he is within reach, else one of the best. */
export function pickTarget(
  c: CareerState,
  abbr: string,
  avg: LeagueMeans,
  { prefer, noUser = false }: { prefer?: string; noUser?: boolean } = {},
): Target | null {
  const club = clubOf(c, abbr);
  const { pos, worst } = needOf(c, abbr, avg);
  const isFull = vacancy(club) === 0;
  const out = isFull ? replaceable(c, club, pos) : null;
  if (isFull && !out) return null;

  const outScore = out ? scoreOf(c, out) : 0;
  const bar = Math.max(worst, outScore) + cpu.upgrade;
  const cash = cashOf(c, abbr);
  const room = cap - payroll(club) + (out?.p.salary || 0);
  const { avoided, wanted } = approachesBy(c, abbr);

  const targets = market(c, abbr, pos).flatMap((w): Target[] => {
    const { nome } = w.p;
    const isUsers = w.abbr === c.user;
    const isListed = isUsers && nome in c.market.listed;
    const score = scoreOf(c, w);
    if (score < bar - (isListed ? listed.slack : 0)) return [];
    if ((isUsers && noUser) || hasMoved(c, nome) || avoided(nome)) return [];
    // No computer club takes so much less in exchange.
    if (out && w.abbr !== null && !isUsers && score - outScore > cpu.swapGap) return [];
    const target = { out, w, s: 0, fee: askPrice(c, w), salary: salaryFor(c, w) };
    if ((target.fee > cash && !isUsers) || target.salary > room) return [];
    target.s = score - 0.8 * wanted(nome) + (isListed ? 1 : 0);
    return [target];
  });
  targets.sort((a, b) => b.s - a.s);
  const preferred = targets.find(({ w }) => w.p.nome === prefer);
  if (preferred) return preferred;
  const top = targets.filter(({ s }) => s >= targets[0]!.s - cpu.within).slice(0, cpu.top);
  const draw = rnd(c, 'alvo', abbr, c.date, c.market.hour ?? 0);
  return top[Math.floor(draw * top.length)] ?? null;
}
