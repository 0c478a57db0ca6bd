import type { AttributeField } from '#clubs';
import { A } from '../squad/attributes.ts';
import { diveFactor } from '../squad/preparation.ts';
import { faixa, type Match, PARAMS, type PlayerRecord } from '../state/index.ts';

/** The attribute with which he faces a taker alone; none in play, where his general ones count. */
export function duelField(m: Match, k: PlayerRecord): AttributeField | null {
  if (m.setPiece && m.setPiece.attackingTeam !== k.team) {
    return m.setPiece.kind === 'shootout' ? 'defesaShootout' : 'defesaPenalti';
  }
  return m.phase === 'shootout' ? 'defesaShootout' : null;
}

/** Factor of every distance at which he still touches the ball. */
export const gkReachFactor = (m: Match, k: PlayerRecord): number =>
  faixa(A(k, duelField(m, k) ?? 'alcanceGol'), PARAMS.ATTR_GK_REACH_LO, PARAMS.ATTR_GK_REACH_HI);

/** His running speed, m/s. */
export const keeperSpeed = (k: PlayerRecord): number =>
  PARAMS.GK * faixa(A(k, 'saidaGol'), PARAMS.ATTR_GK_SPEED_LO, PARAMS.ATTR_GK_SPEED_HI);

/** He sees a lob so late, s. */
const LOB_SEEN = 0.4;

/** How far off his line he still gets back before a lob from so far away. */
export const lobDepth = (toBall: number): number =>
  Math.max(PARAMS.GK_DEPTH_MIN, (toBall / PARAMS.GK_LOB - LOB_SEEN) * PARAMS.GK_BACK);

/** The speed at which he flies through a dive, m/s. */
export const diveSpeed = (m: Match, k: PlayerRecord, mean: number = PARAMS.GK_DIVE_V): number =>
  mean *
  faixa(A(k, 'alcanceGol'), PARAMS.ATTR_GK_DIVE_LO, PARAMS.ATTR_GK_DIVE_HI) *
  diveFactor(m, k);
