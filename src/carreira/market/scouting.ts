import { clamp } from '#common';
import { type AthleteLocator, where } from '../athletes/whereabouts.ts';
import { addDays, type Refusal, rnd } from '../base/index.ts';
import type { CareerDate, CareerState } from '../state/index.ts';
import { scoreOf } from './prices.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

const { days, slots, spread, offset } = RULES.scout;

/** The user knows how good he is: he is his, has played before his eyes or has been observed. */
export function isKnown({ user, date, market }: CareerState, { p, abbr }: AthleteLocator): boolean {
  const report = market.scout[p.nome];
  return abbr === user || p.nome in market.seen || (report !== undefined && report.ready <= date);
}

/** What else the user sees of his score: a band that moves only with it and always holds it. */
export function bandOf(c: CareerState, w: AthleteLocator): [low: number, high: number] {
  const centre = scoreOf(c, w) + (rnd(c, 'scout', w.p.nome) - 0.5) * 2 * offset;
  const [low, high] = [Math.floor(centre - spread), Math.ceil(centre + spread)];
  return [clamp(low, 1, 20), clamp(high, 1, 20)];
}

export function known(c: CareerState, nome: string): boolean {
  const w = where(c, nome);
  return w !== null && isKnown(init(c), w);
}

export function range(c: CareerState, nome: string): [low: number, high: number] | null {
  const w = where(c, nome);
  return w && bandOf(c, w);
}

/** The observations that are still running. */
export const scouting = (c: CareerState): { nome: string; ready: CareerDate }[] =>
  Object.entries(init(c).market.scout)
    .map(([nome, { ready }]) => ({ nome, ready }))
    .filter(({ ready }) => ready > c.date);

/** Sends a scout to an athlete. */
export function observe(c: CareerState, nome: string): { ready: CareerDate } | Refusal {
  if (known(c, nome)) return { error: 'Relatório já existe' };
  if (c.market.scout[nome]) return { error: 'Observação em andamento' };
  if (scouting(c).length >= slots) return { error: 'Três observações em andamento' };
  const ready = addDays(c.date, days);
  c.market.scout[nome] = { from: c.date, ready };
  return { ready };
}

/** The user has seen these athletes play. */
export function markSeen(c: CareerState, names: Iterable<string>): void {
  const { seen } = init(c).market;
  for (const nome of names) seen[nome] = c.date;
}
