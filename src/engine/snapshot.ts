import { randomSource } from '#common';
import {
  type Assist,
  type Difficulty,
  type EngineOptions,
  Match,
  type Pair,
  PlayerRecord,
} from './state/index.ts';

/** Fields of a match that a snapshot holds beside `core`, or that follow from the others. */
const APART = [
  'generation',
  'version',
  'rulesVersion',
  'seed',
  'teamSpecs',
  'mode',
  'userTeam',
  'training',
  'rate',
  'lesoesLigadas',
  'preparoLigado',
  'difficultyInit',
  'assistInit',
  'rng',
  'players',
  'byId',
  'teams',
] as const satisfies (keyof Match)[];

/** All the others. */
type Core = Omit<Match, (typeof APART)[number]>;
const isCore = (key: string): key is keyof Core => !(APART as readonly string[]).includes(key);
const CORE = Object.keys(new Match()).filter(isCore);

/** A whole match as JSON. */
export interface EngineSnapshot
  extends Pick<
    Match,
    | 'version'
    | 'rulesVersion'
    | 'seed'
    | 'teamSpecs'
    | 'mode'
    | 'userTeam'
    | 'training'
    | 'rate'
    | 'players'
  > {
  lesoes: boolean;
  /** What the match began with. */
  difficulty: Difficulty;
  assist: Assist;
  rngState: { calls: number };
  /** Both sides' outfielders in the order in which they come on. */
  escalationOrder: Pair<string[]>;
  core: Core;
}

/** Copies the match between two steps. A number that JSON doesn't know becomes null. */
export function serialize(m: Match): EngineSnapshot {
  const snapshot = {
    version: m.version,
    rulesVersion: m.rulesVersion,
    seed: m.seed,
    teamSpecs: m.teamSpecs,
    mode: m.mode,
    userTeam: m.userTeam,
    training: m.training,
    rate: m.rate,
    lesoes: m.lesoesLigadas,
    difficulty: m.difficultyInit,
    assist: m.assistInit,
    rngState: { calls: m.rng.calls },
    escalationOrder: m.teams.map((club) => club.escalationOrder),
    core: Object.fromEntries(CORE.map((key) => [key, m[key]])),
    players: m.players,
  };
  return JSON.parse(JSON.stringify(snapshot));
}

/** What the match of a snapshot was built with. */
export const optionsOf = (snapshot: EngineSnapshot): EngineOptions => ({
  seed: snapshot.seed,
  mode: snapshot.mode,
  userTeam: snapshot.userTeam,
  rate: snapshot.rate,
  lesoes: snapshot.lesoes,
  difficulty: snapshot.difficulty,
  assist: snapshot.assist,
  scenario: snapshot.training,
});

/** Fills the fields named by `keys`; a save may hold anything else. */
function fill<T extends object>(target: T, saved: Partial<T>, keys: readonly (keyof T)[]): T {
  for (const key of keys) if (Object.hasOwn(saved, key)) target[key] = saved[key]!;
  return target;
}

/** Puts a match that was built from the same clubs and options where the snapshot left it. */
export function continueFrom(m: Match, snapshot: EngineSnapshot): void {
  const { core, players, rngState, escalationOrder } = structuredClone(snapshot);
  fill<Core>(m, core, CORE);
  const fields = Object.keys(new PlayerRecord()) as (keyof PlayerRecord)[];
  m.players = players.map((saved) => fill(new PlayerRecord(), saved, fields));
  m.byId = new Map(m.players.map((p) => [p.id, p]));
  for (const [i, club] of m.teams.entries()) club.escalationOrder = escalationOrder[i]!;
  m.rng = randomSource(m.seed, rngState.calls);
}
