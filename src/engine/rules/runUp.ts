import { round } from '#common';
import {
  dir,
  fkTakerLocked,
  type Kick,
  type KickOption,
  type Match,
  type PlayerRecord,
  type Point,
  penaltyMark,
  penaltyTakerLocked,
  record,
  type ShotStyle,
  type Side,
} from '../state/index.ts';

/** A free kick or normal penalty is this athlete's to take, and nobody has settled how. */
export const mayRunUp = (m: Match, taker: PlayerRecord): boolean =>
  fkTakerLocked(m, taker) && !m.fk!.runUp && m.stage === 'live' && m.ball.owner === taker.id;

/** Settles the kick of a free kick or normal penalty: its taker now runs to the ball. */
export function fkRunUp(
  m: Match,
  taker: PlayerRecord,
  { x, y, speed, shot }: Kick,
  style: ShotStyle | null,
  option: KickOption,
): boolean {
  const { fk } = m;
  if (!fk || !mayRunUp(m, taker)) return false;
  fk.runUp = { x, y, speed, shot, style };
  fk.option = option;
  fk.style = style;
  fk.times.RUN_UP = round(fk.t, 3);
  const act = { team: taker.team, player: taker.id };
  record(m, 'free-kick-runup', { ...act, option, style });
  if (fk.type === 'PENALTI') record(m, 'penalty-runup', { ...act, purpose: 'normal' });
  return true;
}

/** The same for a one-off penalty. */
export function penaltyRunUp(
  m: Match,
  taker: PlayerRecord,
  x: number,
  y: number,
  speed: number,
): boolean {
  const { setPiece } = m;
  if (!setPiece || setPiece.runUp || !penaltyTakerLocked(m, taker)) return false;
  if (m.stage !== 'setpiece-live' || m.ball.owner !== taker.id) return false;
  setPiece.runUp = { x, y, speed, at: m.elapsed };
  const { purpose } = setPiece;
  record(m, 'penalty-runup', { team: taker.team, player: taker.id, purpose });
  return true;
}

/** Where a penalty's taker waits: behind the mark and to his left. */
export function penaltyRunSpot(m: Match, attackingTeam: Side): Point {
  const d = dir(m, attackingTeam);
  const mark = penaltyMark(m, attackingTeam);
  const { PEN_RUNUP, PEN_RUNUP_SIDE } = m.generation.params;
  return { x: mark.x - d * PEN_RUNUP, y: mark.y - d * PEN_RUNUP_SIDE };
}
