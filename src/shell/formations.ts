import type { Edition } from '#competition';
import { TacticsPlan } from '#match';

/** Every club's formation, for an edition's matches that nobody plays: the user's follows his plan. */
export function formationsFor(
  { teams, seed, user }: Edition,
  plan?: Pick<TacticsPlan.GamePlan, 'formation'> | null,
): Record<string, string> {
  const formations: Record<string, string> = Object.fromEntries(
    teams.map((abbr) => [abbr, TacticsPlan.cpuFormation(abbr, seed)]),
  );
  if (user) formations[user] = plan?.formation ?? 'equilibrado';
  return formations;
}
