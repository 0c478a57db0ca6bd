import { NimbraEngine } from '../nimbraEngine.ts';
import { other, type Side, type TeamInput } from '../state/index.ts';
import { definitions, type SceneDefinition, type SceneKey } from './definitions.ts';
import { type Cast, lineUp, STAGINGS } from './stagings.ts';

export interface StagedScene extends SceneDefinition, Cast {
  name: SceneKey;
  engine: NimbraEngine;
}

const OPEN_PLAY: readonly SceneKey[] = ['shot', 'duel', 'dribble'];

/**
 * Seven a side in open play, with everybody where the scene wants him; the same seed always plays
 * the same. In "shot", "duel" and "dribble" `side` has the ball, in the others the first side.
 */
export function create(
  teams: readonly TeamInput[],
  name: SceneKey = 'shot',
  seed = 42,
  side: Side = 0,
): StagedScene {
  const definition = definitions[name];
  const { mode } = definition;
  const userTeam = mode === 'play' ? side : null;
  const engine = new NimbraEngine(teams, { seed, mode, userTeam, rate: 1 });
  engine.setFormat(7, true);
  Object.assign(engine, { stage: 'live', phase: 'normal1', clock: 400, clockStarted: true });
  lineUp(engine, 5, 4);
  for (const p of engine.active()) Object.assign(p, { cool: 0, think: 0.6 });
  engine.events = [];
  const cast = castOf(engine, OPEN_PLAY.includes(name) ? side : 0);
  STAGINGS[name](engine, cast);
  return { ...definition, ...cast, name, engine };
}

function castOf(engine: NimbraEngine, side: Side): Cast {
  const [carrier, mate] = engine.active(side).filter((p) => !p.keeper);
  const rivals = engine.active(other(side));
  const defender = rivals.find((p) => !p.keeper)!;
  return { carrier: carrier!, mate: mate!, defender, gk: rivals.find((p) => p.keeper)! };
}
