import { findClub } from '#clubs';
import { score } from '../athletes/index.ts';
import type { AthleteLocator } from '../athletes/whereabouts.ts';
import type { CareerState } from '../state/index.ts';
import { scoreOf } from './prices.ts';
import { type ExpectedRole, RULES } from './rules.ts';

/** From so many points on, one is as good as another, or better. */
const EQUAL = 0.35;

/** Those whom an athlete would compete with in a club, `close` with the better ones. */
export function competitors(
  c: CareerState,
  w: AthleteLocator,
  dest: string,
): { own: number; rivals: number; better: number; close: number } {
  const own = scoreOf(c, w);
  const others = (findClub(c.world, dest)?.roster[w.pos] ?? [])
    .filter(({ nome }) => nome !== w.p.nome)
    .map((athlete) => score(c, dest, athlete));
  return {
    own,
    rivals: others.filter((other) => other >= own - RULES.dest.rival).length,
    better: others.filter((other) => other > own + EQUAL).length,
    close: others.filter((other) => other >= own - EQUAL).length,
  };
}

/** He won't go where so many play in his position. */
export function buried(c: CareerState, w: AthleteLocator, dest: string): boolean {
  const { rivals, better } = competitors(c, w, dest);
  return rivals * RULES.dest.same + better * RULES.dest.better >= RULES.dest.limit;
}

export function roleLabel(c: CareerState, w: AthleteLocator, dest: string): ExpectedRole {
  const { rivals, better } = competitors(c, w, dest);
  if (rivals === 0) return 'Titular provável';
  if (better === 0) return 'Disputa titularidade';
  return better === 1 ? 'Rotação' : 'Reserva provável';
}
