import { athletesOf } from '#clubs';
import { payroll } from './athletes/index.ts';
import { wildcardsOf } from './athletes/wildcards.ts';
import type { CareerState } from './state/index.ts';

/** Names what is wrong; the texts of all that is right are left out. */
export const wrongOf = (checks: readonly [what: string, wrong: boolean][]): string[] =>
  checks.filter(([, wrong]) => wrong).map(([what]) => what);

/** Whether most of a club's squad last trained on a day. */
function trainedTogether({ ath }: CareerState, abbr: string, date?: string): boolean {
  const squad = Object.values(ath).filter(({ club }) => club === abbr);
  return squad.filter(({ tr }) => tr !== undefined && tr === date).length > squad.length / 2;
}

/** What must never be, wherever athletes have gone. */
export function squadFaults(c: CareerState): string[] {
  const rostered = c.world.teams.flatMap(athletesOf).map(({ athlete }) => athlete.nome);
  const names = [...rostered, ...c.free.map(({ nome }) => nome), ...Object.keys(c.draft.pool)];
  const coaches = Object.values(c.clubs).map(({ coach }) => coach);
  const active = Object.values(c.ath).filter(({ fim }) => fim === undefined);
  return wrongOf([
    ['somebody is in two places', new Set(names).size < names.length],
    ['one man coaches two clubs', new Set(coaches).size < coaches.length],
    ['somebody is lost', names.length !== active.length],
    ...c.world.teams.flatMap((club): [string, boolean][] => {
      const { abbr } = club;
      const squad = athletesOf(club).map(({ athlete }) => athlete);
      return [
        [`${abbr}: a shirt twice`, new Set(squad.map((a) => a.numero)).size < squad.length],
        [`${abbr}: a stranger`, squad.some(({ nome }) => c.ath[nome]!.club !== abbr)],
        [`${abbr}: too many wildcards`, wildcardsOf(club).length > 6],
        [`${abbr}: over the cap`, payroll(club) > 200_000],
        // Some may have come from a club that did train.
        [`${abbr}: training on the day of a game`, trainedTogether(c, abbr, c.clubs[abbr]!.last)],
      ];
    }),
  ]);
}
