import { NimbraEngine } from '../nimbraEngine.ts';
import * as replays from '../replay.ts';
import * as snapshots from '../snapshot.ts';
import { type EngineOptions, PARAMS, type TeamInput } from '../state/index.ts';
import { VELBO } from './generation.ts';
import { ADDED, REPLACED } from './params.ts';
import { completeLogs, completeSnapshot, type SavedMatch } from './saved.ts';

/** The earlier generation of the engine. Nobody helps a person to aim, and the computer is as good as it is. */
export class VelboEngine extends NimbraEngine {
  static override readonly VERSION = VELBO.version;
  static override readonly PARAMS = Object.freeze({ ...PARAMS, ...REPLACED, ...ADDED });
  static override readonly SPECIALS_BLOCKED_STAGES = NimbraEngine.SPECIALS_BLOCKED_STAGES.filter(
    (stage) => stage !== 'freekick',
  );
  static override readonly normalizeTeam = VELBO.normalizeTeam;

  constructor(teams: readonly TeamInput[], { difficulty, assist, ...options }: EngineOptions = {}) {
    super(teams, options, VELBO);
  }

  static override restore(saved: SavedMatch): VelboEngine {
    const snapshot = completeSnapshot(saved);
    const engine = new VelboEngine(snapshot.teamSpecs, snapshots.optionsOf(snapshot));
    snapshots.continueFrom(engine, snapshot);
    return engine;
  }

  static override replayDriver(played: replays.ReplayDescriptor): {
    engine: VelboEngine;
    tick: () => boolean;
  } {
    const engine = new VelboEngine(played.teamSpecs, replays.optionsOf(played));
    return { engine, tick: replays.replayer(engine, completeLogs(played)) };
  }

  static override replay(played: replays.ReplayDescriptor): VelboEngine {
    return replays.playOut(VelboEngine.replayDriver(played), played);
  }

  override getView() {
    return { ...super.getView(), aim: null };
  }
}
