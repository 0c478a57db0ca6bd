import { TacticsPhases, type TacticsPlan } from '#match';
import type { Picker } from './picker.ts';
import { keepPlan, setPlan } from './plans.ts';
import { goBack } from './steps.ts';

/** Opens an athlete's sheet over the selection. */
export function openSheet(p: Picker, athlete: TacticsPlan.SquadPlayer, opener: HTMLElement): void {
  p.athlete = athlete;
  p.opener = opener;
  p.enter();
}

export function closeSheet(p: Picker): void {
  p.athlete = null;
  p.enter(p.opener);
}

/** Opens the plan's editor on the tab that was open last. */
export function openPlan(p: Picker, opener: HTMLElement | null): void {
  p.editing = true;
  p.editor = { ...p.editor, leaver: null, phases: TacticsPhases.newPhaseView() };
  setPlan(p, p.plan!);
  p.opener = opener;
  p.enter();
}

/** Edits stay either way, except for one who wants nothing but the plan: he gets it when `done`. */
export function closePlan(p: Picker, done: boolean): void {
  const { request, plan } = p;
  if (!request.single && request.onPlanDone) {
    const { onPlanDone, onCancel } = request;
    p.close(done && plan ? () => onPlanDone(plan) : onCancel);
    return;
  }
  keepPlan(p);
  p.editing = false;
  p.enter(p.opener);
}

/** What Back does: it leaves what lies on top. */
export function leave(p: Picker): void {
  if (p.athlete) closeSheet(p);
  else if (p.editing) closePlan(p, false);
  else goBack(p);
}
