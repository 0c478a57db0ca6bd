import { type CareerState, Carreira } from '#carreira';
import { findClub, type Position, type TeamRow } from '#clubs';

const { A, M } = Carreira;

/** Who plays in the usual formation. */
const PLACES: Readonly<Record<Position, number>> = { GOL: 1, ZAG: 2, MEI: 3, ATA: 1 };

export const ownClub = (c: CareerState): TeamRow => findClub(c.world, c.user)!;
export const cashOf = (c: CareerState): number => c.clubs[c.user]!.cash;

/** How much better a position is with somebody instead of the last who plays there; less than nothing for a reserve. */
export function gain(c: CareerState, pos: Position, score: number): number {
  const scores = ownClub(c).roster[pos].map((athlete) => A.score(c, c.user, athlete));
  const last = scores.sort((a, b) => b - a)[PLACES[pos] - 1] ?? 0;
  return (score - last) / PLACES[pos];
}

/** How good the user believes an athlete to be. */
export const estimate = ({ score, range }: Carreira.M.MarketRow): number =>
  score ?? (range![0] + range![1]) / 2;

type Own = ReturnType<typeof M.wcOf>[number];

/** The one whom he misses least, if he plays without him. */
function leastMissed(c: CareerState, among: readonly Own[]): string | null {
  const worth = ({ p, pos }: Own) => gain(c, pos, A.score(c, c.user, p));
  const [least] = among.filter((own) => worth(own) < 0).sort((a, b) => worth(a) - worth(b));
  return least?.p.nome ?? null;
}

export const weakest = (c: CareerState): string | null => leastMissed(c, M.wcOf(ownClub(c)));

/** Whom another club would take in exchange for its own. */
export const spare = (c: CareerState, nome: string): string | null =>
  leastMissed(
    c,
    M.exchanges(c, M.where(c, nome)!).filter(({ fault }) => fault === null),
  );
