import { Carreira } from '#carreira';
import { athletesOf, findClub } from '#clubs';
import { TeamSelect, usualPlan } from '#shell';
import { save } from '../saving.ts';
import type { Actions } from '../screen.ts';
import type { View } from '../view.ts';

/** Opens the game plan that the user's club has in this career. */
export function editTactics(view: View): void {
  const { c, screen } = view;
  if (c.phase === 'fired') {
    view.toast = { title: 'Sem clube' };
    return;
  }
  const { teams } = Carreira.dataOf(c);
  const club = findClub(teams, c.user)!;
  // The editor tells who can't play today.
  for (const { athlete } of athletesOf(club)) athlete.apto = Carreira.A.available(c, athlete.nome);
  const opp = Carreira.nextUserMatch(c)?.opp ?? teams.find(({ abbr }) => abbr !== c.user)!.abbr;
  view.close();
  TeamSelect.open({
    fixed: [c.user, opp],
    mode: 'coach',
    teams,
    plan: usualPlan(c),
    isolated: true,
    onPlanDone(plan) {
      c.matchPlan = plan;
      save(view);
      view.open(screen);
    },
    onCancel: () => view.open(screen),
  });
}

export const TACTICS: Actions = { 'data-tactics': editTactics };
