import { findClub, type Register, type TeamRow } from '#clubs';
import {
  type Assist,
  type Difficulty,
  type EngineOptions,
  NimbraEngine,
  type Pair,
  SECRET_CARD_TYPES,
  type SecretCardType,
  type Side,
  type TeamInput,
} from '#engine';
import { cpuFormation, defaultPlan, engineSpec, type GamePlan, normalize } from '../plan/index.ts';
import { MatchSession } from './matchSession.ts';
import { type ClubCondition, teamSpecFromRoster } from './rosterInput.ts';
import { drawnCard } from './secretCards.ts';

/** The clubs of a match that names no two. */
export const TEAM_IDS: Readonly<Pair<string>> = ['R8N', 'KIV'];
export const DEFAULT_SEED = 42;

/** The person moves an athlete and decides, only decides, or looks on. */
const MODES = ['play', 'coach', 'watch'] as const;
export type SessionMode = (typeof MODES)[number];

/** What a career brings into a match. */
export interface VelboCareerInfo {
  /** Athletes may get injured. */
  lesoes: boolean;
  teams: Readonly<Pair<ClubCondition>>;
}

export interface MatchOptions {
  mode?: SessionMode;
  seed?: number;
  /** Abbreviations; the person's club comes first, here and in every list. */
  pair?: readonly string[] | null;
  /** A card type for each club. */
  cards?: readonly (string | null | undefined)[] | null;
  /** The same for the person's club alone. */
  userCard?: string | null;
  /** With this list, a club without a plan plays a drawn formation. */
  plans?: readonly (GamePlan | null | undefined)[] | null;
  career?: VelboCareerInfo | null;
  difficulty?: Difficulty;
  assist?: Assist;
}
type Match = MatchOptions & Required<Pick<MatchOptions, 'mode' | 'seed'>>;

/** What the engine of a match is built from. */
export interface MatchConfig {
  teams: Pair<TeamInput>;
  options: EngineOptions;
}

/** Throws when the match cannot be built; what is merely missing is replaced. */
export function buildConfig(register: Register | null, match: MatchOptions = {}): MatchConfig {
  const { mode = 'watch', pair, career, difficulty, assist } = match;
  if (!register) throw new Error('Cadastro de times indisponível.');
  if (!MODES.includes(mode)) throw new Error('O MVP aceita os modos watch, play e coach.');
  const seed = seedOf(match);
  const [first, second] = pair?.length === 2 && pair[0] !== pair[1] ? pair : TEAM_IDS;
  const club = (abbr: string, side: Side) =>
    clubOf(rowOf(register, abbr), side, { ...match, mode, seed });
  return {
    teams: [club(first!, 0), club(second!, 1)],
    options: {
      mode,
      seed,
      userTeam: mode === 'watch' ? null : 0,
      rate: MatchSession.PROFILES.demo10x.rate,
      lesoes: career?.lesoes === true,
      difficulty,
      assist,
    },
  };
}

function seedOf({ seed = DEFAULT_SEED }: MatchOptions): number {
  if (!Number.isFinite(seed)) throw new Error('Semente da partida inválida.');
  return seed >>> 0;
}

function rowOf(register: Register, abbr: string): TeamRow {
  const row = findClub(register, abbr);
  if (!row?.roster) throw new Error(`Elenco ausente: ${abbr}`);
  return row;
}

const clubOf = (row: TeamRow, side: Side, match: Match): TeamInput => ({
  ...teamSpecFromRoster(row, match.career?.teams[side]),
  ...tacticsOf(row, side, match),
  cards: [cardOf(row, side, match)],
});

function tacticsOf(row: TeamRow, side: Side, { plans, seed }: Match): Partial<TeamInput> {
  if (!plans) return {};
  const plan = plans[side];
  if (plan) return engineSpec(normalize(plan, row), row);
  const drawn = engineSpec(defaultPlan(row, cpuFormation(row.abbr, seed)), row);
  // Its athletes stand where their positions put them.
  return { ...drawn, tactics: null };
}

const isCard = (type: string | null | undefined): type is SecretCardType =>
  (SECRET_CARD_TYPES as readonly unknown[]).includes(type);

function cardOf({ abbr }: TeamRow, side: Side, { cards, userCard, mode, seed }: Match) {
  const dealt = cards?.[side];
  if (isCard(dealt)) return dealt;
  return side === 0 && mode !== 'watch' && isCard(userCard) ? userCard : drawnCard(abbr, seed);
}

/** A match that has not begun. */
export function create(register: Register | null, match?: MatchOptions): MatchSession {
  const { teams, options } = buildConfig(register, match);
  const engine = new NimbraEngine(teams, options);
  return new MatchSession({ engine, context: 'velbo-blender-mvp' });
}
