import type { Match } from '../state/index.ts';

export function setInput(
  m: Match,
  input: { x?: unknown; y?: unknown; charge?: unknown } | null | undefined,
): void {
  throw new Error('not written yet: setInput');
}
