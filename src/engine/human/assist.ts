import type { AimPreview } from '../readout/matchView.ts';
import type { Assist, Match } from '../state/index.ts';

export function normAssist(assist: unknown): Assist {
  throw new Error('not written yet: normAssist');
}
export function aimPreview(m: Match): AimPreview | null {
  throw new Error('not written yet: aimPreview');
}
