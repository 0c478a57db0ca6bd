import type { TeamRow } from '#clubs';
import type { TacticsPlan } from '#match';
import type { PlanView } from '../picker.ts';

/** An open editor: its club, the plan as it stands, and what takes an edited one. */
export interface Editing {
  club: TeamRow;
  plan: TacticsPlan.GamePlan;
  view: PlanView;
  /** Without a plan, only the view has changed. */
  change: (plan?: TacticsPlan.GamePlan) => void;
}
