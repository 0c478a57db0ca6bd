import { addDays } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { refusalKey } from './negotiations.ts';
import { RULES } from './rules.ts';

const { approachDays, approachMax, recentDays, refusedDays } = RULES.cpu;

/** A computer club turns to an athlete; what is too old to count is forgotten. */
export function noteApproach(c: CareerState, club: string, nome: string): void {
  const since = addDays(c.date, -approachDays);
  const recent = c.market.approaches.filter(({ date }) => date > since);
  c.market.approaches = [...recent, { club, nome, date: c.date }];
}

/** What holds a club back from athletes: how wanted they are, and what it has tried itself. */
export function approachesBy(c: CareerState, club: string) {
  const [since, lately, refusedSince] = [approachDays, recentDays, refusedDays].map((days) =>
    addDays(c.date, -days),
  ) as [string, string, string];
  const { approaches, refused } = c.market;
  const recent = approaches.filter(({ date }) => date > since);
  return {
    /** How often all clubs have turned to him. */
    wanted: (nome: string): number => recent.filter((one) => one.nome === nome).length,
    /** The club leaves him alone for now. */
    avoided(nome: string): boolean {
      const own = recent.filter((one) => one.nome === nome && one.club === club);
      const refusal = refused[refusalKey(club, nome)];
      return (
        own.length >= approachMax ||
        own.some(({ date }) => date > lately) ||
        (refusal !== undefined && refusal > refusedSince)
      );
    },
  };
}
