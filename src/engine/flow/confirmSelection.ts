import type { Match } from '../state/index.ts';

export function confirmSelection(m: Match, ids: unknown): boolean {
  throw new Error('not written yet: confirmSelection');
}
