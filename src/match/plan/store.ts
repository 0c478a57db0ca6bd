import * as v from 'valibot';
import type { TeamRow } from '#clubs';
import { store } from '#common';
import { type GamePlan, planDraft } from './gamePlan.ts';
import { normalize } from './normalize.ts';

const keyOf = ({ abbr }: TeamRow): string => `velboNimbra.plan.${abbr}`;

/** Version 1 has instructions that nobody chose; its plans are not read. */
const storedPlan = v.object({ v: v.literal(2), plan: planDraft });
const storedText = v.pipe(v.string(), v.parseJson(), storedPlan);

/** A plan from a save, fitted to its club's athletes of today; anything damaged is none. */
export function read(content: unknown, team: TeamRow): GamePlan | null {
  const draft = v.safeParse(planDraft, content);
  return draft.success ? normalize(draft.output, team) : null;
}

/** A club's stored plan, fitted to its athletes of today; anything damaged is none. */
export function load(team: TeamRow): GamePlan | null {
  const content = v.safeParse(storedText, store.get(keyOf(team)));
  return content.success ? normalize(content.output.plan, team) : null;
}

/** Answers whether the plan is on the device. */
export const save = (team: TeamRow, plan: GamePlan): boolean =>
  store.set(keyOf(team), JSON.stringify({ v: 2, plan }));
