import { POSITIONS, type Position, playerIdFor, type RosterPlayer, type TeamRow } from '#clubs';
import {
  type Mode,
  NimbraEngine,
  type Preparation,
  type Side,
  type TeamInput,
  VelboEngine,
} from '#engine';
import { teamSpecFromRoster } from './rosterInput.ts';

/** What goes with a club of the roster into a match of the earlier engine. */
interface RosterExtras extends Pick<TeamInput, 'formation' | 'cards' | 'moraleMods'> {
  lineup?: Partial<Record<Position, Pick<RosterPlayer, 'nome'>[]>>;
  /** Names in the order in which athletes come on. */
  tactics?: { escalationOrder?: string[] };
  zonePlan?: TeamInput['tactics'];
  /** By the athlete's `personId`. */
  preparo?: Record<string, Preparation>;
}

/** A club as an engine takes it, or as the roster has it, alone or with extras. */
export type SessionTeam = TeamInput | (TeamRow & RosterExtras) | ({ team: TeamRow } & RosterExtras);

/** A match for which no engine was built. */
export interface EarlierMatch {
  teams?: readonly SessionTeam[];
  mode?: Mode;
  userTeam?: Side | null;
  /** The time of day without one. */
  seed?: number;
  /** A training start. */
  scenario?: string | null;
  lesoes?: boolean;
}

/** The generation that played a saved match; throws when there is none of this version. */
export function engineOf(version: string | undefined): typeof NimbraEngine {
  const played = [NimbraEngine, VelboEngine].find((Engine) => Engine.VERSION === version);
  if (!played) throw new Error('Snapshot de outra versão do MVP.');
  return played;
}

/** Throws unless there are two clubs. */
export function earlierEngine(
  { teams, mode, userTeam, seed = Date.now(), scenario, lesoes }: EarlierMatch,
  rate: number,
): VelboEngine {
  if (!Array.isArray(teams) || teams.length !== 2) {
    throw new Error('MatchSession: config.teams com 2 times obrigatório');
  }
  const played = mode ?? (userTeam == null ? 'watch' : 'play');
  const decides = played === 'play' || played === 'coach';
  return new VelboEngine(teams.map(teamOf), {
    mode: played,
    userTeam: decides ? (userTeam ?? 0) : null,
    seed,
    rate,
    scenario,
    lesoes,
  });
}

function teamOf(entry: SessionTeam): TeamInput {
  if ('players' in entry) return entry;
  const {
    lineup,
    tactics,
    zonePlan,
    preparo = {},
    formation,
    cards,
    moraleMods,
  } = entry as RosterExtras;
  const row = 'team' in entry ? entry.team : (entry as TeamRow);
  const idOf = (name: string) => playerIdFor(row.abbr, name);
  const spec = teamSpecFromRoster(row);
  return {
    ...spec,
    players: spec.players!.map((p) =>
      p.personId && Object.hasOwn(preparo, p.personId) ? { ...p, preparo: preparo[p.personId] } : p,
    ),
    starters: POSITIONS.flatMap((pos) => lineup?.[pos] ?? []).map(({ nome }) => idOf(nome)),
    escalationOrder: tactics?.escalationOrder?.map(idOf),
    formation,
    cards,
    moraleMods,
    tactics: zonePlan,
  };
}
