import type { CareerState } from '../state/index.ts';

/** Answers whether something happens for the first time, and remembers that it did. */
export function once({ processed }: CareerState, key: string): boolean {
  if (processed[key]) return false;
  processed[key] = true;
  return true;
}
