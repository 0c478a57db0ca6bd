import type { Match } from '../state/index.ts';

export function specialsPhaseOpen(m: Match): boolean {
  throw new Error('not written yet: specialsPhaseOpen');
}
export function secretCardWindowOpen(m: Match): boolean {
  throw new Error('not written yet: secretCardWindowOpen');
}
