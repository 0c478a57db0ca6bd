import { athletesOf } from '#clubs';
import { payroll } from './athletes/index.ts';
import { wildcardsOf } from './athletes/wildcards.ts';
import type { CareerState } from './state/index.ts';

/** Names what is wrong; the texts of all that is right are left out. */
export const wrongOf = (checks: readonly [what: string, wrong: boolean][]): string[] =>
  checks.filter(([, wrong]) => wrong).map(([what]) => what);

/** What must never be, wherever athletes have gone. */
export function squadFaults(c: CareerState): string[] {
  const rostered = c.world.teams.flatMap(athletesOf).map(({ athlete }) => athlete.nome);
  const names = [...rostered, ...c.free.map(({ nome }) => nome), ...Object.keys(c.draft.pool)];
  const active = Object.values(c.ath).filter(({ fim }) => fim === undefined);
  return wrongOf([
    ['somebody is in two places', new Set(names).size < names.length],
    ['somebody is lost', names.length !== active.length],
    ...c.world.teams.flatMap((club): [string, boolean][] => {
      const { abbr } = club;
      const squad = athletesOf(club).map(({ athlete }) => athlete);
      return [
        [`${abbr}: a shirt twice`, new Set(squad.map((a) => a.numero)).size < squad.length],
        [`${abbr}: a stranger`, squad.some(({ nome }) => c.ath[nome]!.club !== abbr)],
        [`${abbr}: too many wildcards`, wildcardsOf(club).length > 6],
        [`${abbr}: over the cap`, payroll(club) > 200_000],
      ];
    }),
  ]);
}
