import { round } from '#common';
import type { BlockStyle, DribbleKind, TackleStyle } from './actions.ts';
import type { DiveClass } from './keeping.ts';
import type { FieldSubReason, SelectionKind, ThreatCode } from './lineUp.ts';
import type { Match } from './match.ts';
import type { Point } from './maths.ts';
import type { AssistMode } from './options.ts';
import type { Difficulty } from './params/index.ts';
import type { DiceValue } from './phases.ts';
import type { DropContext, RestartKind } from './restarts.ts';
import type { SecretCardType } from './secretCardTypes.ts';
import type { FreeKickState, KickOption, SetPiecePurpose, ShotStyle } from './setPieces.ts';
import type { Conclusion } from './shootout.ts';
import type { Pair, Side } from './sides.ts';
import type { Mentality, Role, TeamStyle } from './teamSpec.ts';

/** An athlete's act; `player` is his id, as in every field that names an athlete. */
interface Act {
  team: Side;
  player: string;
}
interface Point3 extends Point {
  z: number;
}

export type ReceiveCancelReason =
  | 'bola fora de jogo'
  | 'outro companheiro dominou'
  | 'interceptado'
  | 'bola desviada'
  | 'recebedor saiu'
  | 'tempo';
export type SubstitutionReason =
  | FieldSubReason
  | 'injury'
  | 'injury-no-bench'
  | 'red-card'
  | 'keeper-back'
  | 'gk-card'
  | 'gk-card-inferiority'
  | 'card-matchball';

/** The fields of every kind of event. Places in metres, times in seconds, speeds in m/s. */
export interface EventFields {
  'ball-release': { context: DropContext };
  'first-possession': Act & { context: DropContext };
  ramp: { n: number };
  /** Whole minute: 17, 20, 23 or 36. */
  'phase-boundary': { minute: number };
  /** `face` counts from 1. */
  dice: { face: number; value: DiceValue };
  'selection-request': { selectionKind: SelectionKind; n: number; gk: boolean };
  selection: { selectionKind: SelectionKind; team: Side; ids: string[] };
  'matchball-start': { target: number };
  'matchball-reduce': { stage: number; label: string };
  kickoff: { team: Side };
  restart: Point & { restartKind: RestartKind; team: Side; taker?: string };
  'restart-taken': { restartKind: RestartKind | null; team: Side };
  /** `after`: how long the ball waited. */
  'ball-in-play': { restartKind: RestartKind; after: number };
  finished: { team: Side; conclusion: Conclusion; score: Pair<number> };

  'kick-queued': Act & { shot: boolean; gap: number };
  'kick-intent': Act & { shot: boolean };
  'kick-miss': Act & { reach: number; queued?: true };
  'block-attempt': Act & { style: BlockStyle; lat: number; t: number };
  /** `porta`: why it was taken. */
  shot: Act & Point3 & { speed: number; porta: string; kick: string };
  pass: Act & Point3 & { speed: number; kick: string };
  'free-kick-taken': Act & {
    option: KickOption;
    style: ShotStyle | null;
    kick: string;
    restartType: FreeKickState['type'];
    wall: number;
  };
  goal: {
    team: Side;
    points: number;
    player: string | null;
    assist: string | null;
    lastTouch: string | null;
    ownGoal: boolean;
    viaSetPiece?: SetPiecePurpose;
  };
  post: Point & { bar?: true };
  'shootout-start': { first: Side };
  'shootout-attempt': Act & { number: number };
  'shootout-result': Act & { made: boolean };

  'tackle-attempt': Act & { opponent: string; reach: number; body: number; style: TackleStyle };
  tackle: Act & { from: string; reach: number; body: number; style: TackleStyle };
  'tackle-poke': Act & { from: string; reach: number };
  'tackle-missed': Act & {
    opponent: string;
    reach: number;
    body: number;
    reason: 'poke-late' | 'possession-changed' | 'shielded' | 'body-distance' | 'ball-distance';
  };
  'tackle-evaded': Act & { by: string; reach: number; style: TackleStyle };
  'dribble-move': Act & { move: DribbleKind; side: number; chosen?: true };
  'dribble-touch': Act & Point & { foot: number; dx: number; dy: number; impulse: number };
  'dribble-error': Act & { move: DribbleKind };
  'heavy-touch': Act & { gap: number };
  'first-touch': Act & Point & { absorb: number; height: number; speed: number };
  header: Act & { duel: string | null; z: number };
  'receive-cancel': Act & { from: string; reason: ReceiveCancelReason };
  interception: Act;
  block: Act & { dist: number; how: 'barreira' | 'leg' | 'slide' | 'corpo' };
  save: Act &
    Point3 & {
      shooter: string | null;
      dificil: boolean;
      catch?: true;
      style: 'encaixe' | 'corpo' | 'baixa' | 'meia' | 'alta';
    };
  'keeper-dive': Act & Point3 & { altura: DiveClass; pico: number; bola: number };
  'keeper-claim': Act & Point3;
  'keeper-punch': Act & Point3;
  'keeper-gather': Act & Point;

  injury: Act & { name: string; keeper: boolean; minute: number };
  substitution: {
    team: Side;
    out: string;
    in: string | null;
    reason: SubstitutionReason;
    minute?: number;
    how?: 'zona' | 'parada';
  };
  'keeper-change': Act & { reason: 'injury' | 'sanction-over' | 'gk-card' };
  'gk-swap': { team: Side; keeper: boolean; attackWithGk: boolean; possession: Side | null };
  'sub-request': { team: Side; dir: 'out' | 'in' | 'field' } & {
    keeper?: string;
    reasons?: ThreatCode[];
    out?: string;
    in?: string;
    reason?: FieldSubReason;
  };
  'sub-window': { team: Side; safe: boolean; reasons: string[] };
  'sub-start': { team: Side; dir: 'out' | 'in'; out: string; in: string };
  'sub-abort': { team: Side; reason: string; dLine: number };
  'sub-in': { team: Side; in: string | null; out: string };
  'sub-ready': { team: Side; keeper: string; after: number };
  'sub-cancel': {
    team: Side;
    dir: 'out' | 'in' | 'field';
    reason:
      | 'POSSESSION_LOST'
      | 'NO_BENCH_PLAYER'
      | 'POSSESSION_REGAINED'
      | 'POSSESSION_CHANGED'
      | 'INVALID';
  };

  'tackle-call': Act & { style: 'standing' | 'slide' };
  'press-call': Act;
  assist: { pass: AssistMode; shot: AssistMode };
  difficulty: { level: Difficulty };

  foul: Act &
    Point & {
      on: string;
      committed: boolean;
      behind: boolean;
      speed: number;
      card: 'none' | 'yellow' | 'red';
      restart: 'PENALTI' | 'FALTA';
      insideOwnArea: boolean;
    };
  card: Act & {
    cardKind: 'yellow' | 'red';
    second: boolean;
    deferred?: boolean;
    keeper?: boolean;
    matchball?: true;
    awardedTo?: Side | null;
  };
  'free-kick': Point & {
    team: Side;
    restartType: 'DIRETO';
    dist: number;
    ang: number;
    context: FreeKickState['context'];
    fouled: string | null;
    offender: string | null;
    taker: string;
    wall: number;
  };
  'penalty-awarded': {
    team: Side;
    restartType: 'NORMAL_PENALTY';
    foulX: number;
    foulY: number;
    fouled: string | null;
    offender: string | null;
    taker: string;
  };
  'free-kick-wall': Point & { team: Side; count: number; players: string[]; timeout: boolean };
  'free-kick-ready': {
    team: Side;
    taker: string;
    setup: number;
    timeout: boolean;
    times: FreeKickState['times'];
    restartType?: 'NORMAL_PENALTY';
  };
  'free-kick-runup': Act & { option: KickOption; style: ShotStyle | null };
  'penalty-runup': Act & { purpose: 'normal' | SetPiecePurpose };
  'free-kick-watchdog': {
    team: Side;
    taker: string;
    type: FreeKickState['type'];
    during?: 'RUN_UP';
  };
  'set-piece-start': {
    attackingTeam: Side;
    setPieceKind: 'penalty' | 'shootout';
    purpose: SetPiecePurpose;
    taker: string;
  };
  'set-piece-result': {
    attackingTeam: Side;
    setPieceKind: 'penalty' | 'shootout';
    purpose: SetPiecePurpose;
    taker: string;
    made: boolean;
    annulled: boolean;
  };
  'secret-card': {
    team: Side;
    cardType: SecretCardType;
    cardId: string | null;
    until?: number;
    target?: string;
    player?: string;
    jokerAs?: 'steal';
    stolenCardId?: string;
    stolenType?: SecretCardType;
  };
  mentality: { team: Side; value: Mentality; cpu?: true };
  'tactics-patch': { team: Side } & (
    | { patch: 'zone'; player: string; plan: 'withBall' | 'withoutBall'; zone: string }
    | {
        patch: 'instr';
        player: string;
        attack: string | null;
        defense: string | null;
        markTarget: string | null;
      }
    | { patch: 'order' | 'gk-attack' }
    | { patch: 'dice' | 'matchball'; role: Role }
    | { patch: 'fasePos'; phase: 'dice' | 'matchball'; n: string; player: string; zone: string }
    | { patch: 'style'; style: TeamStyle }
  );
  'rotation-prefs': { team: Side; mode: 'auto' | 'aprovar' | 'off'; minutes: number };
  'rotation-request': { team: Side; out: string; in: string; segundos: number; minute: number };
  'rotation-declined': {
    team: Side;
    out: string;
    in: string;
    motivo: 'resposta' | 'desligado';
    minute: number;
  };
}

export type EventKind = keyof EventFields;

interface EventBase<K> {
  /** Its place in the log, from 1. */
  id: number;
  kind: K;
  tick: number;
  /** Regulation seconds. */
  clock: number;
  /** Elapsed seconds. */
  at: number;
}

export type EventOf<K extends EventKind> = EventBase<K> & EventFields[K];
export type MatchEvent = { [K in EventKind]: EventOf<K> }[EventKind];

/** Appends to the log, which nothing else writes and no rule reads. */
export function record<K extends EventKind>(m: Match, kind: K, fields: EventFields[K]): void {
  m.events.push({
    id: m.events.length + 1,
    kind,
    tick: m.tick,
    clock: round(m.clock, 2),
    at: round(m.elapsed, 3),
    ...fields,
  } as MatchEvent);
}

/** A new announcement replaces the one on show. */
export function announce(m: Match, text: string, seconds = 1.5): void {
  m.event = text;
  m.eventTime = seconds;
}
