import type { Position } from '#clubs';
import { round } from '#common';
import type { PlayerStats } from '#competition';
import type {
  Conclusion,
  LoggedCommand,
  MatchEvent,
  NimbraEngine,
  Pair,
  PlayerRecord,
  ShootoutAttempt,
  TeamStats,
} from '#engine';

const SIDE_LETTERS = ['A', 'B'] as const;
type SideLetter = (typeof SIDE_LETTERS)[number];

/** The record of a match that is over, as plain data. */
export interface FinishResult {
  matchId: string;
  fixtureId: string | null;
  context: string;
  engineVersion: string;
  rulesVersion: string;
  sessionVersion: string;
  seed: number;
  profile: string;
  /** Abbreviations; the first club is side "A". */
  teamIds: Pair<string>;
  scoreA: number;
  scoreB: number;
  winnerSide: SideLetter;
  winnerTeamId: string;
  conclusion: Conclusion;
  /** `penA` and `penB` count the kicks scored. */
  shootout: {
    winnerSide: SideLetter;
    penA: number;
    penB: number;
    history: ShootoutAttempt[];
  } | null;
  /** By "A:" or "B:" and the athlete's name; presidents are left out. */
  playerStats: Record<string, PlayerStats>;
  teamStats: Pair<TeamStats>;
  events: MatchEvent[];
  commands: LoggedCommand[];
  /** Fixed steps, and the real seconds that they took. */
  ticks: number;
  elapsedReal: number;
}

/** What the session knows of a match and the engine doesn't. */
type Labels = Pick<
  FinishResult,
  'matchId' | 'fixtureId' | 'context' | 'sessionVersion' | 'profile'
>;

/** Records a match that has a winner. */
export function finishResult(engine: NimbraEngine, labels: Labels): FinishResult {
  const { score, teams, shootout } = engine;
  const winner = engine.winner!;
  const winnerSide = SIDE_LETTERS[winner];
  const athletes = engine.players.filter((p) => !p.president).map(playerStats);
  return {
    ...labels,
    engineVersion: engine.version,
    rulesVersion: engine.rulesVersion,
    seed: engine.seed,
    teamIds: [teams[0].id, teams[1].id],
    scoreA: score[0],
    scoreB: score[1],
    winnerSide,
    winnerTeamId: teams[winner].id,
    conclusion: engine.conclusion!,
    shootout: shootout && {
      winnerSide,
      penA: shootout.score[0],
      penB: shootout.score[1],
      history: structuredClone(shootout.history),
    },
    playerStats: Object.fromEntries(
      athletes.map((stats) => [`${stats.side}:${stats.name}`, stats]),
    ),
    teamStats: structuredClone(engine.teamStats),
    events: [...engine.events],
    commands: [...engine.commands],
    ticks: engine.tick,
    elapsedReal: engine.elapsed,
  };
}

const playerStats = (p: PlayerRecord): PlayerStats => ({
  name: p.name,
  id: p.id,
  personId: p.personId,
  pos: p.pos as Position,
  side: SIDE_LETTERS[p.team],
  entrou: p.starter || p.stats.segundos > 0,
  minutos: round(p.stats.segundos / 60),
  starter: p.starter,
  ...p.stats,
});
