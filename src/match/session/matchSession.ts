import { clamp } from '#common';
import {
  type Capabilities,
  type CommandKind,
  type ControlInput,
  type EngineSnapshot,
  type MatchEvent,
  type MatchView,
  type Mode,
  type NimbraEngine,
  type Payload,
  type Side,
  STEP,
} from '#engine';
import { type EarlierMatch, earlierEngine, engineOf } from './earlierEngine.ts';
import { type FinishResult, finishResult } from './finishResult.ts';

/** The most real seconds that one call of `step` takes. */
const MAX_FRAME = 0.12;
/** Lets the last step run when rounding leaves its time a hair short. */
const ROUNDING = 1e-12;
/** 90 minutes of play. */
const LONGEST = 90 * 60 * 120;

type ProfileName = keyof typeof MatchSession.PROFILES;

export type PauseReason = 'manual' | 'menu' | 'blur' | 'preview' | 'restored';

const NO_INPUT: ControlInput = { x: 0, y: 0, charge: false };

/** Decisions, which may be taken at leisure. */
const ALLOWED_WHILE_PAUSED: ReadonlySet<CommandKind> = new Set<CommandKind>([
  'select',
  'playCard',
  'presidentPenalty',
  'takeKick',
  'mentality',
  'substitute',
  'tacticsPatch',
]);

/** What a match is called outside. */
interface Labels {
  matchId: string;
  /** The fixture that it decides. */
  fixtureId: string | null;
  /** What it is for. */
  context: string;
}

export interface SessionConfig extends Partial<Labels>, EarlierMatch {
  /** Without one the earlier generation plays a match of `teams`. */
  engine?: NimbraEngine;
  /** For that match; "demo10x" unless it is the other one. */
  clockProfile?: string;
  /** Milliseconds since the epoch. */
  createdAt?: number;
}

/** The engine's view, with what only the session knows. */
export interface SessionView extends Omit<MatchView, 'caps'>, Labels {
  caps: Omit<Capabilities, 'mode' | 'replay'> & { mode: Mode | 'replay'; replay: boolean };
  paused: boolean;
  pauseReason: PauseReason | null;
  profile: { name: ProfileName; rate: number; label: string };
  /** Where the next events will begin. */
  eventCount: number;
}

/** A match that can go on later, as plain JSON. */
export interface SessionSnapshot extends Labels {
  sessionVersion: string;
  profileName: ProfileName;
  mode: Mode;
  userTeam: Side | null;
  seed: number;
  createdAt: number;
  accumulator: number;
  paused: boolean;
  pauseReason: PauseReason | null;
  engine: EngineSnapshot;
}

/** The engine's answer, or why the command did not reach it. */
export type SessionAnswer =
  | ReturnType<NimbraEngine['submit']>
  | { accepted: false; reason: 'destroyed' | 'paused' | 'replay' };

/** The life of one match: real time and commands in; views, events and the final record out. */
export class MatchSession {
  static readonly VERSION = 'session-v2.2';
  /** Of snapshots that can be restored. */
  static readonly READABLE_VERSIONS: readonly string[] = [
    'session-v2.0',
    'session-v2.1',
    MatchSession.VERSION,
  ];
  /** Regulation seconds in a real one, while the ball is in play. */
  static readonly PROFILES = {
    demo10x: { rate: 10, label: '10× (demo)' },
    real1x: { rate: 1, label: '1× (tempo real)' },
  };

  readonly engine: NimbraEngine;
  readonly labels: Labels;
  readonly createdAt: number;
  /** Real seconds handed in and not yet played. */
  accumulator = 0;
  paused = false;
  pauseReason: PauseReason | null = null;
  destroyed = false;
  #result: FinishResult | null = null;

  constructor(config: SessionConfig) {
    const { createdAt = Date.now(), matchId, fixtureId, context, clockProfile } = config;
    const { demo10x, real1x } = MatchSession.PROFILES;
    const { rate } = clockProfile === 'real1x' ? real1x : demo10x;
    this.engine = config.engine ?? earlierEngine(config, rate);
    this.createdAt = createdAt;
    this.labels = {
      matchId: matchId ?? `m-${this.engine.seed.toString(16)}-${createdAt.toString(36)}`,
      fixtureId: fixtureId ?? null,
      context: context ?? 'friendly',
    };
  }

  /** Goes on from a snapshot, with the engine that made it; a match that was paused still is. */
  static restore(snapshot: SessionSnapshot | null): MatchSession {
    if (!snapshot || !MatchSession.READABLE_VERSIONS.includes(snapshot.sessionVersion)) {
      throw new Error('MatchSession.restore: versão de snapshot incompatível');
    }
    const Engine = engineOf(snapshot.engine?.version);
    const session = new MatchSession({ ...snapshot, engine: Engine.restore(snapshot.engine) });
    session.accumulator = snapshot.accumulator || 0;
    if (snapshot.paused) session.pause('restored');
    return session;
  }

  get finished(): boolean {
    return this.engine.finished;
  }

  /** Plays real time in fixed steps, at most `MAX_FRAME` of it; answers how many. */
  step(seconds: number): number {
    if (this.#halted) return 0;
    this.accumulator += clamp(seconds || 0, 0, MAX_FRAME);
    let steps = 0;
    while (this.accumulator >= STEP - ROUNDING && this.advance()) {
      this.accumulator -= STEP;
      steps++;
    }
    if (this.finished) this.accumulator = 0;
    return steps;
  }

  /** Plays steps without real time. */
  stepFixed(steps: number): number {
    return this.#halted ? 0 : this.runToEnd(steps);
  }

  /** Also plays on while the match is paused. */
  runToEnd(limit = LONGEST): number {
    let steps = 0;
    while (steps < limit && this.advance()) steps++;
    return steps;
  }

  get #halted(): boolean {
    return this.destroyed || this.paused;
  }

  /** Takes a step; false when there is none left. */
  protected advance(): boolean {
    if (this.finished) return false;
    this.engine.step(STEP);
    return true;
  }

  setInput(input: ControlInput): void {
    if (!this.#halted) this.engine.setInput(input);
  }

  command(kind: CommandKind, payload?: Payload): SessionAnswer {
    if (this.destroyed) return { accepted: false, reason: 'destroyed' };
    if (this.paused && !ALLOWED_WHILE_PAUSED.has(kind)) {
      return { accepted: false, reason: 'paused' };
    }
    return this.engine.submit({ kind, payload });
  }

  /** The first reason stands. */
  pause(reason: PauseReason = 'manual'): void {
    if (this.paused) return;
    this.setInput(NO_INPUT);
    this.engine.charge = 0;
    this.paused = true;
    this.pauseReason = reason;
  }

  resume(): void {
    this.paused = false;
    this.pauseReason = null;
  }

  togglePause(): boolean {
    if (this.paused) this.resume();
    else this.pause();
    return this.paused;
  }

  getView(): SessionView {
    const { paused, pauseReason } = this;
    const eventCount = this.engine.events.length;
    const own = { ...this.labels, paused, pauseReason, profile: this.#profile, eventCount };
    return Object.assign(this.engine.getView(), own);
  }

  /** Copies; the view's `eventCount` is the next index. */
  eventsSince(index: number): MatchEvent[] {
    return this.engine.events.slice(Math.max(0, index)).map((event) => ({ ...event }));
  }

  /** The final record, always the same one; throws before the match is over. */
  finish(): FinishResult {
    if (!this.finished) throw new Error('finish: partida ainda não terminou');
    this.#result ??= finishResult(this.engine, {
      ...this.labels,
      sessionVersion: MatchSession.VERSION,
      profile: this.#profile.name,
    });
    return this.#result;
  }

  snapshot(): SessionSnapshot {
    const { engine, createdAt, accumulator, paused, pauseReason } = this;
    return {
      sessionVersion: MatchSession.VERSION,
      ...this.labels,
      profileName: this.#profile.name,
      mode: engine.mode,
      userTeam: engine.userTeam,
      seed: engine.seed,
      createdAt,
      accumulator,
      paused,
      pauseReason,
      engine: engine.serialize(),
    };
  }

  /** For good; what was played can still be read. */
  destroy(): void {
    this.setInput(NO_INPUT);
    this.destroyed = true;
  }

  get #profile(): SessionView['profile'] {
    const { rate } = this.engine;
    const { PROFILES } = MatchSession;
    const name = rate === PROFILES.real1x.rate ? 'real1x' : 'demo10x';
    return { ...PROFILES[name], name, rate };
  }
}
