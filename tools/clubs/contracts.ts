import { clamp } from '#common';
import type { Club } from './clubs.ts';
import { drawsFor, whole } from './draws.ts';
import type { Athlete } from './squad.ts';

const FOR_LIFE = 99;

const DRAFT_CONTRACT = {
  category: 'DRAFT',
  salary: 0,
  contractSeasons: 0,
  releaseClause: 0,
  permanentWildcard: false,
};

/** What a wildcard is worth to his club: the better ones are far ahead. */
const worth = ({ wildcard, pontuacao }: Athlete): number =>
  wildcard ? Math.max(1, pontuacao - 6) ** 2 : 0;

/** Contracts of the squad, in its order; the wildcards share the payroll in whole thousands. */
export function contractsOf(club: Club, squad: readonly Athlete[]) {
  const total = squad.reduce((sum, athlete) => sum + worth(athlete), 0);
  return squad.map((athlete) => {
    if (!athlete.wildcard) return DRAFT_CONTRACT;
    const share = (club.payroll * worth(athlete)) / total;
    const salary = clamp(Math.floor(share / 1000), 5, 60) * 1000;
    const draws = drawsFor(athlete.id, 'contract');
    const permanentWildcard = draws() < 0.08;
    const seasons = whole(draws, 1, 4);
    return {
      category: 'WILDCARD',
      salary,
      contractSeasons: permanentWildcard ? FOR_LIFE : seasons,
      releaseClause: salary * 8 * (permanentWildcard ? 4 : seasons),
      permanentWildcard,
    };
  });
}
