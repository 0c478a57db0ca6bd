import { Carreira } from '#carreira';
import { athletesOf, findClub } from '#clubs';
import { TacticsPlan } from '#match';
import { isEdited, TeamSelect, usualPlan } from '#shell';
import { asCoach } from '../asCoach.ts';
import { save } from '../saving.ts';
import type { Actions } from '../screen.ts';

/** Opens the game plan that the user's club has in this career. */
export const editTactics = asCoach((view) => {
  const { c, screen } = view;
  const { teams } = Carreira.dataOf(c);
  const club = findClub(teams, c.user)!;
  const today = findClub(Carreira.matchData(c), c.user)!;
  // The editor tells who can't play today.
  for (const { athlete } of athletesOf(club)) {
    athlete.ausente = TacticsPlan.byName(today, athlete.nome) === null;
  }
  const plan = usualPlan(c);
  const opp = Carreira.nextUserMatch(c)?.opp ?? teams.find(({ abbr }) => abbr !== c.user)!.abbr;
  view.close();
  TeamSelect.open({
    fixed: [c.user, opp],
    mode: 'coach',
    teams,
    plan,
    isolated: true,
    onPlanDone(edited) {
      // Whoever only looks leaves it to each day who is best.
      if (isEdited(club, plan, edited)) c.matchPlan = edited;
      save(view);
      view.open(screen);
    },
    onCancel: () => view.open(screen),
  });
});

export const TACTICS: Actions = { 'data-tactics': editTactics };
