import { type CareerState, Carreira } from '#carreira';
import { byPosition, findClub, POSITIONS, type TeamRow } from '#clubs';
import { lineup, ratings } from '#competition';
import { TacticsPlan } from '#match';

type GamePlan = TacticsPlan.GamePlan;

/** Who starts, in whatever order. */
const startersOf = (plan: Pick<GamePlan, 'lineup'>): string =>
  TacticsPlan.starters(plan)
    .map(({ name }) => name)
    .sort()
    .join();

/**
 * The game plan for a match of the user's club in a career; `today` has those who can play. Whoever would
 * stand in for a starter in a simulated match takes his place here, too; without a line-up, all start
 * who would there.
 */
export function gamePlanOf(c: CareerState, today: TeamRow): GamePlan {
  const { matchPlan, user } = c;
  const register = Carreira.matchData(c);
  const simulated = lineup(
    findClub(register, user)!,
    matchPlan?.formation,
    ratings(register),
    matchPlan?.lineup,
  );
  const names = byPosition((pos) => simulated[pos].map(({ nome }) => nome));
  const best = { lineup: names };
  let plan = TacticsPlan.read({ ...best, ...matchPlan }, today) ?? TacticsPlan.read(best, today)!;
  for (const pos of POSITIONS) {
    const planned = plan.lineup[pos];
    const standIns = names[pos].filter((name) => !planned.includes(name));
    for (const name of planned.filter((name) => !names[pos].includes(name))) {
      plan = TacticsPlan.swapStarter(plan, today, name, standIns.shift() ?? name);
    }
  }
  // Before a draft a squad may lack its keepers, and so may a plan that was made then.
  const fits = startersOf(plan) === startersOf(best);
  return fits ? plan : (TacticsPlan.read({ ...matchPlan, ...best }, today) ?? plan);
}

/** Whether the user has changed his plan: a look at its reduced formats only writes them out. */
export function isEdited(club: TeamRow, plan: GamePlan, edited: GamePlan): boolean {
  const written = (one: GamePlan) => JSON.stringify(TacticsPlan.activatePhaseFormats(one, club));
  return edited !== plan && written(edited) !== written(plan);
}

/** Whether the reduced formats still show what `known` makes of them with those who can play. */
function keepsPhases(today: TeamRow, edited: GamePlan, known: GamePlan): boolean {
  const shown = ({ preferences }: GamePlan) =>
    JSON.stringify(TacticsPlan.activatePhaseFormats({ ...edited, preferences }, today).preferences);
  return shown(edited) === shown(known);
}

/**
 * What the user has made of his plan before a match, for the matches to come. `today` has those who can
 * play: whoever only misses this one takes the place of somebody who starts only for that.
 */
export function planAfter(c: CareerState, today: TeamRow, edited: GamePlan): GamePlan {
  const club = findClub(Carreira.dataOf(c), c.user)!;
  const known = TacticsPlan.read(c.matchPlan, club) ?? TacticsPlan.defaultPlan(club);
  const { formation } = edited;
  const { lineup: usual } =
    known.formation === formation ? known : TacticsPlan.setFormation(known, club, formation);
  let plan = edited;
  for (const pos of POSITIONS) {
    for (const [i, name] of usual[pos].entries()) {
      if (TacticsPlan.byName(today, name)) continue;
      const line = plan.lineup[pos];
      const standIn = [line[i]!, ...line.toReversed()].find((one) => !usual[pos].includes(one));
      if (standIn) plan = TacticsPlan.swapStarter(plan, club, standIn, name);
    }
  }
  return keepsPhases(today, edited, known) ? { ...plan, preferences: known.preferences } : plan;
}

/** The plan between matches, which knows no absence. */
export function usualPlan(c: CareerState): GamePlan {
  const today = findClub(Carreira.matchData(c, 'arena'), c.user)!;
  return planAfter(c, today, gamePlanOf(c, today));
}
