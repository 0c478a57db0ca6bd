import { draw } from '#common';
import { CX, CY, FIELD, L, R } from './field.ts';
import type { Match } from './match.ts';
import type { Point } from './maths.ts';
import type { Stage } from './phases.ts';
import type { PlayerRecord } from './player.ts';
import { other, type Side } from './sides.ts';

/** The only source of chance in a match. */
export const random = (m: Match): number => draw(m.rng);

/** +1 or −1: the sense of x in which a side attacks. Shootouts all go to the goal on the right. */
export const dir = (m: Match, team: Side): 1 | -1 =>
  m.phase === 'shootout' || team === m.half ? 1 : -1;

/** The goal line that a side attacks. */
export const goalX = (m: Match, team: Side): number => (dir(m, team) === 1 ? R : L);

/** x of the line in the net at which a side's shots are aimed, so far behind the goal line, m. */
export const netX = (m: Match, team: Side, behind = 1.45): number =>
  goalX(m, team) + dir(m, team) * behind;

/** Where a side's keeper stands at home. */
export const keeperX = (m: Match, team: Side): number =>
  m.phase === 'shootout' || dir(m, team) === -1 ? R - 0.6 : L + 0.6;

/** The goal line that a side defends. */
export const ownLine = (m: Match, team: Side): number => goalX(m, other(team));

/**
 * The sense of x that leads from a goal line onto the pitch. It is not always the sense in which
 * the keeper's side attacks: in the shootout both goals are one.
 */
export const outward = (line: number): 1 | -1 => (line === L ? 1 : -1);

/** Athletes on the pitch, in list order. */
export const active = (m: Match, team?: Side): PlayerRecord[] =>
  m.players.filter((p) => p.active && (team === undefined || p.team === team));

/** Where he is, or will be when play goes on. */
export const spotOf = (p: PlayerRecord): Point => p.place ?? p;

/** Plays in the outfield; one who is walking off no longer does, and leaves the ball alone. */
export const inOutfield = (p: PlayerRecord): boolean => !p.keeper && !p.subOut;

/** Walks off to be replaced. With the ball he plays on until it has left him. */
export const isLeaving = (m: Match, p: PlayerRecord): boolean => p.subOut && m.ball.owner !== p.id;

export const athlete = (m: Match, id: string | null | undefined): PlayerRecord | null =>
  id == null ? null : (m.byId.get(id) ?? null);

export const ballOwner = (m: Match): PlayerRecord | null => athlete(m, m.ball.owner);

/** The athlete whom the person moves. */
export const controlled = (m: Match): PlayerRecord | null => athlete(m, m.control);

export const teamName = (m: Match, team: Side): string => m.teams[team].abbr;

export const firstOutfieldStarter = (m: Match, team: Side): string | null =>
  m.teams[team].escalationOrder[0] ?? null;

/** The area's lines belong to it. */
export const isInsidePenaltyArea = (m: Match, point: Point, defendingTeam: Side): boolean =>
  Math.abs(point.x - ownLine(m, defendingTeam)) <= FIELD.AREA_L &&
  Math.abs(point.y - CY) <= FIELD.AREA_W / 2;

export const penaltyMark = (m: Match, attackingTeam: Side): Point => ({
  x: goalX(m, attackingTeam) - dir(m, attackingTeam) * FIELD.SPOT,
  y: CY,
});

/** Where a keeper may use his hands. */
export const keeperInArea = (m: Match, p: PlayerRecord): boolean =>
  isInsidePenaltyArea(m, p, p.team);

/** A keeper has the ball in his hands, or is picking it up: nobody may take it from him. */
export const isInHands = ({ holding, gatherAt }: PlayerRecord): boolean =>
  holding || gatherAt !== null;

const STAGES_OF_PLAY: ReadonlySet<Stage> = new Set([
  'live',
  'drop',
  'shootout-live',
  'setpiece-live',
]);

export const canAct = (m: Match): boolean => !m.finished && STAGES_OF_PLAY.has(m.stage);

/** A one-off kick or a shootout attempt: one taker against the keeper. */
export const isDuel = (m: Match): boolean => m.setPiece !== null || m.phase === 'shootout';

/** The side whose taker runs with the ball at the keeper, in the shootout or with a card. */
export function sideInRun({ stage, shootout, setPiece }: Match): Side | null {
  if (stage === 'shootout-live') return shootout?.team ?? null;
  return stage === 'setpiece-live' && setPiece?.kind === 'shootout' ? setPiece.attackingTeam : null;
}

/** The one gate of the regulation clock. */
export const ballInPlay = (m: Match): boolean =>
  !m.finished &&
  m.clockStarted &&
  !isDuel(m) &&
  !m.selection &&
  m.stage === 'live' &&
  (!m.fk || m.fk.kicked) &&
  !m.deadBall;

export type PlayState =
  'IN_PLAY' | 'OUT_OF_PLAY' | 'SET_PIECE_SETUP' | 'CEREMONY' | 'WAITING_RESTART';

const CEREMONIES: ReadonlySet<Stage> = new Set([
  'interval',
  'dice-select',
  'dice-roll',
  'countdown',
  'drop',
  'matchball-select',
]);

export function playState(m: Match): PlayState {
  if (ballInPlay(m)) return 'IN_PLAY';
  if (m.finished || m.phase === 'shootout') return 'OUT_OF_PLAY';
  if (m.fk && !m.fk.kicked) return 'SET_PIECE_SETUP';
  if (m.setPiece || m.selection || CEREMONIES.has(m.stage)) return 'CEREMONY';
  return 'WAITING_RESTART';
}

/** The taker of a free kick or normal penalty, until he has kicked. */
export const fkTakerLocked = (m: Match, p: PlayerRecord | null): boolean =>
  p !== null && m.fk !== null && !m.fk.kicked && m.fk.taker === p.id;

/** The taker of a one-off penalty, until he has kicked; in a shootout he runs with the ball. */
export const penaltyTakerLocked = (m: Match, p: PlayerRecord | null): boolean =>
  p !== null &&
  m.setPiece !== null &&
  m.setPiece.kind === 'penalty' &&
  !m.setPiece.kicked &&
  m.setPiece.taker === p.id;

/** Waits with the ball for the kick that is his to take. */
export const takerLocked = (m: Match, p: PlayerRecord | null): boolean =>
  fkTakerLocked(m, p) || penaltyTakerLocked(m, p);

export const regulationMinute = (m: Match): number => Math.floor(m.clock / 60);

/** Centre spot. */
export const CENTRE: Readonly<Point> = Object.freeze({ x: CX, y: CY });
