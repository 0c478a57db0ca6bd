import type { Match } from '../state/index.ts';

export function resolveShootout(m: Match, made: boolean): void {
  throw new Error('not written yet: resolveShootout');
}
