import { playerIdFor, skillOf } from '#clubs';
import { slug } from '#common';
import { predictBall } from './ball/flight.ts';
import { createMatch } from './createMatch.ts';
import { startShootout } from './flow/shootout.ts';
import { setInput } from './human/input.ts';
import { submit } from './human/submit.ts';
import { NIMBRA } from './nimbra.ts';
import { matchStats } from './readout/stats.ts';
import { summary } from './readout/summary.ts';
import { getView } from './readout/view.ts';
import * as replays from './replay.ts';
import { applyFoul } from './rules/foul.ts';
import { decidirMentalidadeCPU } from './rules/mentality.ts';
import * as snapshots from './snapshot.ts';
import {
  A,
  ATTR_GOL,
  ATTR_LINHA,
  ATTR_MAX,
  ATTR_SCHEMA,
  attrsOf,
  hashAcaso,
  mediaAtributos,
  notaFromStats,
  ROLE_WEIGHTS,
  roleScore,
} from './squad/attributes.ts';
import { setFormat } from './squad/formats.ts';
import { normalizeTeam } from './squad/normalizeTeam.ts';
import { possess, select } from './squad/possession.ts';
import {
  active,
  DICE_FACES,
  dir,
  type EngineCommand,
  type EngineOptions,
  FIELD,
  type FoulCall,
  goalX,
  keeperX,
  MATCHBALL_STAGES,
  Match,
  PARAMS,
  type Pair,
  PHASE_BOUNDARIES,
  type PlayerRecord,
  RULES_VERSION,
  type Side,
  SPECIALS_BLOCKED_STAGES,
  type TeamInput,
  VERSION,
} from './state/index.ts';
import { step } from './step.ts';

/** One match for whoever plays or shows it, and the engine's constants and pure rules. */
export class NimbraEngine extends Match {
  static readonly VERSION: string = VERSION;
  static readonly RULES_VERSION = RULES_VERSION;
  static readonly FIELD = FIELD;
  static readonly PARAMS = PARAMS;
  static readonly SPECIALS_BLOCKED_STAGES = SPECIALS_BLOCKED_STAGES;
  static readonly MATCHBALL_STAGES = MATCHBALL_STAGES;
  static readonly DICE_FACES = DICE_FACES;
  static readonly PHASE_BOUNDARIES = PHASE_BOUNDARIES;
  static readonly ATTR_SCHEMA = ATTR_SCHEMA;
  static readonly ATTR_MAX = ATTR_MAX;
  static readonly ATTR_LINHA = ATTR_LINHA;
  static readonly ATTR_GOL = ATTR_GOL;
  static readonly ROLE_WEIGHTS = ROLE_WEIGHTS;

  static readonly hashAcaso = hashAcaso;
  static readonly nota = notaFromStats;
  static readonly playerIdFor = playerIdFor;
  static readonly skillOf = skillOf;
  static readonly attrsOf = attrsOf;
  static readonly roleScore = roleScore;
  static readonly mediaAtributos = mediaAtributos;
  static readonly attr = A;
  static readonly slug = slug;
  static readonly normalizeTeam = normalizeTeam;
  static readonly decidirMentalidadeCPU = decidirMentalidadeCPU;

  /** Throws unless given two clubs, each with a keeper and an outfielder at least. */
  constructor(teams: readonly TeamInput[], options?: EngineOptions, generation = NIMBRA) {
    super();
    createMatch(this, teams, options, generation);
  }

  /** Goes on from a snapshot of this version exactly as the saved match would have. */
  static restore(snapshot: snapshots.EngineSnapshot): NimbraEngine {
    const engine = new NimbraEngine(snapshot.teamSpecs, snapshots.optionsOf(snapshot));
    snapshots.continueFrom(engine, snapshot);
    return engine;
  }

  /** A played match from its first whistle; `tick` plays a step and is false once it is over. */
  static replayDriver(descriptor: replays.ReplayDescriptor): {
    engine: NimbraEngine;
    tick: () => boolean;
  } {
    const engine = new NimbraEngine(descriptor.teamSpecs, replays.optionsOf(descriptor));
    return { engine, tick: replays.replayer(engine, descriptor) };
  }

  /** The same to its end; one that does not end is given up, and is not `finished`. */
  static replay(descriptor: replays.ReplayDescriptor): NimbraEngine {
    return replays.playOut(NimbraEngine.replayDriver(descriptor), descriptor);
  }

  /** Takes one fixed step. */
  step(dt?: number): void {
    step(this, dt);
  }

  submit(command: EngineCommand) {
    return submit(this, command);
  }

  setInput(input: Parameters<typeof setInput>[1]): void {
    setInput(this, input);
  }

  getView() {
    return getView(this);
  }

  matchStats() {
    return matchStats(this);
  }

  summary() {
    return summary(this);
  }

  serialize() {
    return snapshots.serialize(this);
  }

  active(team?: Side): PlayerRecord[] {
    return active(this, team);
  }

  dir(team: Side) {
    return dir(this, team);
  }

  goalX(team: Side): number {
    return goalX(this, team);
  }

  keeperX(team: Side): number {
    return keeperX(this, team);
  }

  predictBall(horizon?: number, h?: number) {
    return predictBall(this, horizon, h);
  }

  select(nearest: boolean): boolean {
    return select(this, nearest);
  }

  setFormat(n: number, gk: boolean, chosen?: Pair<string[]>): void {
    setFormat(this, n, gk, chosen);
  }

  possess(p: PlayerRecord): void {
    possess(this, p);
  }

  startShootout(): void {
    startShootout(this);
  }

  applyFoul(foul: FoulCall): true {
    return applyFoul(this, foul);
  }
}
