import { concludeSetPiece } from '../rules/setPiece.ts';
import type { Match } from '../state/index.ts';
import { resolveShootout } from './shootout.ts';

/** Ends a one-off kick or a shootout attempt without a goal; false when there is none. */
export function missDuel(m: Match): boolean {
  if (m.setPiece) concludeSetPiece(m, false);
  else if (m.phase === 'shootout') resolveShootout(m, false);
  else return false;
  return true;
}
