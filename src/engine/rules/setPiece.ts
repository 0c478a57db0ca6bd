import type { CommandResult, Match, PlayerRecord, SetPiecePurpose, Side } from '../state/index.ts';

export function startSetPiece(
  m: Match,
  call: {
    attackingTeam: Side;
    kind: 'penalty' | 'shootout';
    taker: PlayerRecord | null;
    purpose: SetPiecePurpose;
    meta?: { activator: Side };
  },
): CommandResult {
  throw new Error('not written yet: startSetPiece');
}
export function concludeSetPiece(m: Match, made: boolean): void {
  throw new Error('not written yet: concludeSetPiece');
}
