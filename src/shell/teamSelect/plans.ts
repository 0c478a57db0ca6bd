import type { TeamRow } from '#clubs';
import { TacticsPlan } from '#match';
import type { Picker } from './picker.ts';

type GamePlan = TacticsPlan.GamePlan;

/** The plan that a club begins with: the given one, its own or the default. */
export function planOf({ request }: Pick<Picker, 'request'>, club: TeamRow): GamePlan {
  const { plan = null, isolated = false } = request.single ? {} : request;
  const known = plan ?? (isolated ? null : TacticsPlan.load(club));
  if (!known) return TacticsPlan.defaultPlan(club);
  return fits(known, club) ? known : TacticsPlan.setFormation(known, club, known.formation);
}

/** Athletes may have left since the plan was made. */
function fits(plan: GamePlan, club: TeamRow): boolean {
  const names = TacticsPlan.starters(plan).map(({ name }) => name);
  return (
    new Set(names).size === names.length && names.every((name) => TacticsPlan.byName(club, name))
  );
}

/**
 * Takes an edited plan. The match plays the reduced formats as their tab shows them, also when
 * nobody touches them there.
 */
export function setPlan(p: Picker, plan: GamePlan): void {
  p.plan = p.editor.tab === 'fases' ? TacticsPlan.activatePhaseFormats(plan, p.home!) : plan;
}

/** Keeps the plan for the club's next match, unless it belongs to somebody else. */
export function keepPlan({ request, home, plan }: Picker): void {
  if (home && plan && !request.single && !request.isolated) TacticsPlan.save(home, plan);
}
