import type { CareerState } from '#carreira';
import { find } from '#common';

/** What the career needs to have games decided that nobody plays. */
export const simulation = ({ comp, matchPlan }: CareerState) => ({
  formations: find('GameShell')!.formationsFor(comp, matchPlan ?? null),
});
