import type { Edition } from '#competition';
import { TacticsPlan, type VelboApp } from '#match';

/** Every club's formation, for the matches of an edition that nobody plays. */
export function formationsFor(
  teamRow: VelboApp['teamRow'],
  { teams, seed, user }: Edition,
  /** The plan of the user's career, null when he has none yet; otherwise his club's own counts. */
  careerPlan?: TacticsPlan.GamePlan | null,
): Record<string, string> {
  const formations: Record<string, string> = Object.fromEntries(
    teams.map((abbr) => [abbr, TacticsPlan.cpuFormation(abbr, seed)]),
  );
  const club = user && teamRow(user);
  if (user && careerPlan !== undefined) {
    formations[user] = careerPlan?.formation ?? 'equilibrado';
  } else if (club) {
    formations[club.abbr] = (TacticsPlan.load(club) ?? TacticsPlan.defaultPlan(club)).formation;
  }
  return formations;
}
