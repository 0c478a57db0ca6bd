import { rnd } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import type { MarketEvent } from './events.ts';
import { leagueMeans } from './needs.ts';
import { init } from './records.ts';
import { pickTarget } from './targets.ts';

/** Between windows it gets about whom a club wants, and will go for when the next one opens. */
export function rumor(c: CareerState): MarketEvent[] {
  const { interest } = init(c).market;
  const clubs = c.world.teams.filter(({ abbr }) => abbr !== c.user && !(abbr in interest));
  const club = clubs[Math.floor(rnd(c, 'boato', c.date) * clubs.length)]?.abbr;
  const w = club && pickTarget(c, club, leagueMeans(c))?.w;
  if (!w || w.abbr === null) return [];
  const { nome } = w.p;
  interest[club] = nome;
  return [{ type: 'boato', club, nome, from: w.abbr }];
}
