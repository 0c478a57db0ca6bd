import { type CareerState, Carreira } from '#carreira';
import type { RosterPlayer } from '#clubs';
import type { Estimate } from './score.ts';

const { A, M } = Carreira;

/** What the user knows of how good an athlete is; `home` is the club that he developed in. */
export function estimate(c: CareerState, p: RosterPlayer, home: string | null): Estimate {
  return M.known(c, p.nome)
    ? { known: true, score: A.score(c, home, p), range: null }
    : { known: false, score: null, range: M.range(c, p.nome) };
}
