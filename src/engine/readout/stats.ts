import { notaFromStats } from '../squad/attributes.ts';
import type {
  AthleteStats,
  Format,
  Match,
  Pair,
  Phase,
  PlayerPosition,
  PlayerRecord,
  Side,
  Stage,
} from '../state/index.ts';

/** Counts that a side adds up over its athletes. */
const TOTALS = [
  'gols',
  'assistencias',
  'finalizacoes',
  'finalizacoesCertas',
  'passes',
  'passesCertos',
  'desarmes',
  'interceptacoes',
  'defesas',
  'faltasCometidas',
  'amarelos',
  'vermelhos',
] as const satisfies (keyof AthleteStats)[];
/** What a club's statistics sum up of its athletes'. */
export type TeamTotals = Record<(typeof TOTALS)[number], number>;

export interface LiveTeamStats extends TeamTotals {
  id: string;
  abbr: string;
  name: string;
  score: number;
  /** Share of the possession, 0 to 1; none before anybody had the ball. */
  posse: number | null;
  /** Regulation seconds. */
  posseSegundos: number;
}

export interface LivePlayerStats {
  id: string;
  team: Side;
  name: string;
  number: number;
  pos: PlayerPosition;
  gk: boolean;
  keeper: boolean;
  active: boolean;
  starter: boolean;
  sentOff: boolean;
  suspendedUntil: number | null;
  /** Match rating, 0 to 10. */
  nota: number;
  stats: AthleteStats;
}

export interface LiveMatchStats {
  clock: number;
  phase: Phase;
  stage: Stage;
  finished: boolean;
  format: Format;
  score: Pair<number>;
  teams: Pair<LiveTeamStats>;
  players: LivePlayerStats[];
}

/** The match in numbers, for whoever asks; the presidents' avatars are no athletes. */
export function matchStats(m: Match): LiveMatchStats {
  const athletes = m.players.filter((p) => !p.president);
  return {
    clock: m.clock,
    phase: m.phase,
    stage: m.stage,
    finished: m.finished,
    format: { ...m.format },
    score: [...m.score],
    teams: [teamStats(m, 0, athletes), teamStats(m, 1, athletes)],
    players: athletes.map(playerStats),
  };
}

function teamStats(m: Match, team: Side, athletes: PlayerRecord[]): LiveTeamStats {
  const { id, abbr, name } = m.teams[team];
  const posseSegundos = m.teamStats[team].possession;
  const both = m.teamStats[0].possession + m.teamStats[1].possession;
  const posse = both > 0 ? posseSegundos / both : null;
  const totals = Object.fromEntries(TOTALS.map((count) => [count, 0])) as TeamTotals;
  for (const p of athletes) {
    if (p.team === team) for (const count of TOTALS) totals[count] += p.stats[count];
  }
  return { id, abbr, name, score: m.score[team], posse, posseSegundos, ...totals };
}

const playerStats = (p: PlayerRecord): LivePlayerStats => ({
  id: p.id,
  team: p.team,
  name: p.name,
  number: p.number,
  pos: p.pos,
  gk: p.gk,
  keeper: p.keeper,
  active: p.active,
  starter: p.starter,
  sentOff: p.sentOff,
  suspendedUntil: p.suspendedUntil,
  nota: notaFromStats({ ...p.stats, pos: p.pos }),
  stats: { ...p.stats },
});
