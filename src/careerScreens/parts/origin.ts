import type { PoolEntry } from '#carreira';
import { clubLabel } from '#clubs';

/** Where somebody without a club comes from; a prospect's age stands with it when it is known. */
export function origin({ from, gen }: Partial<PoolEntry>, age: number | undefined): string {
  if (gen) return age ? `Prospect\u00a0· ${age}\u00a0anos` : 'Prospect';
  return from ? `ex-${clubLabel(from)}` : 'Livre';
}
