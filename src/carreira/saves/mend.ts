import * as v from 'valibot';
import type { CareerState } from '../state/index.ts';
import { isCareer, savedCareer } from './savedCareer.ts';

/** Steps from the top to what has to stay: an athlete can do without a trait, his club not without him. */
const STAYS: Readonly<Record<string, number>> = {
  world: Number.POSITIVE_INFINITY,
  comp: Number.POSITIVE_INFINITY,
  clubs: 2,
  ath: 2,
  trn: 2,
};

type Issue = v.InferIssue<typeof savedCareer>;
type Whole = Record<PropertyKey, unknown>;

/** Takes away the smallest part that holds a fault; false when it has to stay. */
function cutOut({ path = [] as never }: Issue): boolean {
  const steps = path as unknown as { input: Whole; key: string | number; value: unknown }[];
  // It has gone with another fault.
  if (steps.some(({ input, key, value }) => input[key] !== value)) return true;
  for (const { input, key, value } of steps.slice(STAYS[steps[0]?.key ?? ''] ?? 0).toReversed()) {
    const isList = Array.isArray(input);
    if (isList ? value === undefined : value === null) continue;
    if (isList) input.splice(Number(key), 1);
    // What is missing may be none.
    else if (value === undefined) input[key] = null;
    else delete input[key];
    return true;
  }
  return false;
}

/** More passes than a fault has parts around it. */
const PASSES = 40;

/** Leaves out of a stored career what is damaged and can be missed; none when it can't go on. */
export function mend(content: unknown): CareerState | null {
  for (let pass = 0; pass < PASSES; pass++) {
    if (isCareer(content)) return content;
    const { issues = [] } = v.safeParse(savedCareer, content);
    // From the end: what leaves a list moves all that follows.
    if (issues.length === 0 || !issues.toReversed().every(cutOut)) break;
  }
  return null;
}
