import { type CareerState, Carreira } from '#carreira';
import { byPosition, findClub, POSITIONS, type TeamRow } from '#clubs';
import { lineup, ratings } from '#competition';
import { TacticsPlan } from '#match';

/**
 * The game plan of the user's club in a career. Whoever would stand in for a starter in a simulated match
 * takes his place here, too, where `club` lacks him; without a plan, all start who would there.
 */
export function gamePlanOf(c: CareerState, club: TeamRow): TacticsPlan.GamePlan {
  const { matchPlan, user } = c;
  const register = Carreira.matchData(c);
  const today = lineup(
    findClub(register, user)!,
    matchPlan?.formation,
    ratings(register),
    matchPlan?.lineup,
  );
  const names = byPosition((pos) => today[pos].map(({ nome }) => nome));
  let plan = TacticsPlan.read(matchPlan, club) ?? TacticsPlan.read({ lineup: names }, club)!;
  for (const pos of POSITIONS) {
    const planned = plan.lineup[pos];
    const entrants = names[pos].filter((name) => !planned.includes(name));
    for (const name of planned.filter((name) => !TacticsPlan.byName(club, name))) {
      plan = TacticsPlan.swapStarter(plan, club, name, entrants.shift() ?? name);
    }
  }
  return plan;
}

/**
 * What the user has made of `today`'s plan before a match, for the matches to come: whoever only missed
 * this one has his place back, unless another formation has a line-up of its own.
 */
export function planAfter(
  c: CareerState,
  today: TacticsPlan.GamePlan,
  edited: TacticsPlan.GamePlan,
): TacticsPlan.GamePlan {
  const club = findClub(c.world, c.user)!;
  const usual = TacticsPlan.read(c.matchPlan, club);
  if (usual?.formation !== edited.formation) return edited;
  const standIns = TacticsPlan.starters(today);
  const chosen = TacticsPlan.starters(edited);
  let plan = edited;
  for (const [i, { name }] of TacticsPlan.starters(usual).entries()) {
    // Fewer start when hardly anybody can play.
    const leaver = chosen[i];
    if (leaver && standIns[i]!.name !== name) {
      plan = TacticsPlan.swapStarter(plan, club, leaver.name, name);
    }
  }
  return plan;
}
