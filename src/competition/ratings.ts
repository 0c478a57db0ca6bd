import {
  athleteKey,
  athletesOf,
  byPosition,
  clubsOf,
  type Position,
  type Register,
  type RosterPlayer,
  type TeamRow,
} from '#clubs';
import { clamp, round } from '#common';

export interface PlayerRating {
  abbr: string;
  nome: string;
  pos: Position;
  /** As in the register, 0 to 20. */
  pontuacao: number | undefined;
  /** Goals a game (keepers: saves), pulled towards the position's mean. */
  ra: number;
  /** Assists a game (keepers: clean sheets), pulled likewise. */
  rb: number;
  attrs: RosterPlayer['atributos'];
  /** `ra` and `rb` from 0, the lowest of the position, to 1, the highest. */
  na: number;
  nb: number;
  /** 0 to 1. */
  rating: number;
}

/** A club's last season. */
export interface BaseRecord {
  /** Games, at least 1. */
  j: number;
  /** Goals for. */
  gp: number;
  /** Goals against: the register holds none, so everybody let in the league's mean. */
  gc: number;
}

export interface RatingTable {
  /** By athlete key. */
  players: Map<string, PlayerRating>;
  /** By club. */
  record: Map<string, BaseRecord>;
}

const KEEPER_TOTALS = ['defesas', 'cs'] as const;
const OUTFIELD_TOTALS = ['gols', 'assistencias'] as const;
type Total = (typeof KEEPER_TOTALS | typeof OUTFIELD_TOTALS)[number];

/** Games at the position's mean that every athlete is credited with. */
const K_SHRINK = 3;

const gamesOf = (athlete: RosterPlayer): number => Math.max(0, athlete.jogos ?? 0);

const sum = (values: readonly number[]): number =>
  values.reduce((total, value) => total + value, 0);

/** How the athletes of a position compare in one of their totals. */
interface Scale {
  total: Total;
  /** Per game, like the others. */
  mean: number;
  low: number;
  span: number;
}

function perGame(athlete: RosterPlayer, { total, mean }: Pick<Scale, 'total' | 'mean'>): number {
  const games = gamesOf(athlete);
  const own = games > 0 ? (athlete[total] ?? 0) / games : mean;
  const weight = games / (games + K_SHRINK);
  return weight * own + (1 - weight) * mean;
}

function scaleOf(athletes: readonly RosterPlayer[], total: Total): Scale {
  const produced = sum(athletes.map((athlete) => athlete[total] ?? 0));
  const mean = produced / Math.max(1, sum(athletes.map(gamesOf)));
  const values = athletes.map((athlete) => perGame(athlete, { total, mean }));
  const low = Math.min(...values);
  return { total, mean, low, span: Math.max(...values) - low || 1 };
}

function rate(club: TeamRow, pos: Position, athlete: RosterPlayer, a: Scale, b: Scale) {
  const ra = perGame(athlete, a);
  const rb = perGame(athlete, b);
  const na = (ra - a.low) / a.span;
  const nb = (rb - b.low) / b.span;
  const produced = 0.7 * na + 0.3 * nb;
  // Athletes who came from outside the register may lack it.
  const pontuacao: number | undefined = athlete.pontuacao;
  const rating =
    pontuacao === undefined ? produced : clamp(pontuacao / 20, 0, 1) * 0.85 + produced * 0.15;
  const attrs = athlete.atributos;
  return { abbr: club.abbr, nome: athlete.nome, pos, pontuacao, ra, rb, attrs, na, nb, rating };
}

/** Games of a season that is only known by its goals a game. */
const SEASON = 10;

function baseRecords(clubs: readonly TeamRow[]): Map<string, BaseRecord> {
  const seasons = clubs.map((club) => {
    if (club.goals) return { abbr: club.abbr, j: SEASON, gp: club.goals * SEASON };
    const athletes = athletesOf(club).map(({ athlete }) => athlete);
    return {
      abbr: club.abbr,
      j: Math.max(1, ...athletes.map(gamesOf)),
      gp: sum(athletes.map((athlete) => athlete.gols ?? 0)),
    };
  });
  const mean = sum(seasons.map(({ gp }) => gp)) / Math.max(1, sum(seasons.map(({ j }) => j)));
  return new Map(seasons.map(({ abbr, j, gp }) => [abbr, { j, gp, gc: round(mean * j) }]));
}

/** Rates every athlete against all others of his position; compute it once for many matches. */
export function ratings(register: Register): RatingTable {
  const clubs = clubsOf(register);
  const scales = byPosition((pos) => {
    const athletes = clubs.flatMap((club) => club.roster[pos]);
    const [a, b] = pos === 'GOL' ? KEEPER_TOTALS : OUTFIELD_TOTALS;
    return [scaleOf(athletes, a), scaleOf(athletes, b)] as const;
  });
  const players = new Map<string, PlayerRating>();
  for (const club of clubs) {
    for (const { pos, athlete } of athletesOf(club)) {
      const rated = rate(club, pos, athlete, ...scales[pos]);
      players.set(athleteKey(club.abbr, athlete.nome), rated);
    }
  }
  return { players, record: baseRecords(clubs) };
}
