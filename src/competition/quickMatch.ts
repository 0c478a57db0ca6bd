import { findClub, type President, type Register } from '#clubs';
import { clamp, hashText, pickWeighted, StableMath } from '#common';
import { other, type Pair, PHASE_BOUNDARIES, type Side } from '#engine';
import { type LineupEntry, lineup, type PlannedLineup, strength } from './lineup.ts';
import type { ScorerLine, SimulatedResult } from './matchResult.ts';
import { rng } from './random.ts';
import { type RatingTable, ratings } from './ratings.ts';
import { shootOut } from './shootout.ts';

export interface QuickMatchOptions {
  /** Of the same register; computed when absent. */
  ratings?: RatingTable;
  seed?: number;
  /** Formation ids by club. */
  formations?: Readonly<Record<string, string>>;
  /** Planned lineups by club. */
  lineups?: Readonly<Record<string, PlannedLineup>>;
}

/** Minutes at which the phases change. */
const DOUBLE = PHASE_BOUNDARIES.DOUBLE / 60;
const INTERVAL = PHASE_BOUNDARIES.INTERVAL / 60;
const RESTORE = PHASE_BOUNDARIES.RESTORE / 60;
const END = PHASE_BOUNDARIES.END / 60;
/** The first minute of seven against seven. */
const COMPLETE = 5;

const MATCHBALL_CYCLES = 60;
/** Athletes a side in the stages of a match-ball cycle. */
const MATCHBALL_SIZES = [5, 4, 3, 1, 2] as const;

/** How much likelier goals are with fewer athletes a side. */
const FORMAT_INTENSITY = { 1: 2.3, 2: 2.9, 3: 1.75, 4: 1.5, 5: 1.25 } as const;
type Size = keyof typeof FORMAT_INTENSITY;
const DIE = [1, 2, 3, 1, 2, 3] as const;

/** Those of plain football, seven against seven. */
const PRESIDENT_MINUTES = Array.from({ length: END }, (_, minute) => minute).filter(
  (minute) => minute >= COMPLETE && (minute < DOUBLE || minute >= RESTORE),
);

const SCORER_WEIGHT = { GOL: 0.05, ZAG: 0.6, MEI: 1.6, ATA: 3 };

export interface Squad {
  abbr: string;
  /** In the order keeper, defence, midfield, attack. */
  athletes: LineupEntry[];
  presidents: readonly President[];
  /** Goals expected in a minute of seven against seven. */
  rate: number;
}

interface Match {
  squads: Pair<Squad>;
  /** The next draw, in [0, 1). */
  random: () => number;
  score: Pair<number>;
  scorers: ScorerLine[];
}

function scores({ squads, random }: Match, side: Side, intensity: number): boolean {
  return random() < 1 - StableMath.exp(-squads[side].rate * intensity);
}

const scorerWeight = ({ pos, rating }: LineupEntry): number => SCORER_WEIGHT[pos] * (0.5 + rating);

function addGoal(match: Match, side: Side, goal: Pick<ScorerLine, 'points' | 'minute' | 'how'>) {
  const { abbr, athletes } = match.squads[side];
  const { nome: name } = pickWeighted(athletes, match.random(), scorerWeight)!;
  match.score[side] += goal.points;
  match.scorers.push({ team: abbr, name, ...goal });
}

function presidentScores({ squads, random }: Match, side: Side, president: President): boolean {
  const history = clamp(president.goals / president.attempts, 0.2, 0.95);
  const skill =
    typeof president.pontuacao === 'number'
      ? clamp(president.pontuacao / 20, 0.2, 0.95) * 0.6 + history * 0.4
      : history;
  const keeper = squads[other(side)].athletes.find(({ pos }) => pos === 'GOL');
  const resistance = keeper ? 1 - (keeper.rating - 0.5) * 0.3 : 1;
  return random() < clamp(skill * resistance, 0.15, 0.95);
}

function presidentPenalty(match: Match, side: Side, minute: number) {
  const { abbr, presidents } = match.squads[side];
  // Drawn from an empty list too: the draws that follow stay the same.
  const president = presidents[Math.floor(match.random() * Math.max(1, presidents.length))];
  if (!president?.attempts || !presidentScores(match, side, president)) return;
  match.score[side]++;
  match.scorers.push({ team: abbr, name: president.name, points: 1, minute, how: 'presidente' });
}

const even = (intensity: number): Pair<number> => [intensity, intensity];

/** What a minute's goals count, and how likely each side makes one. */
function minuteRules(minute: number, score: Pair<number>, die: Size) {
  if (minute < COMPLETE)
    return { points: 1, intensity: even(FORMAT_INTENSITY[(minute + 1) as Size]) };
  if (minute >= DOUBLE && minute < INTERVAL) {
    const lead = score[0] - score[1];
    return { points: 2, intensity: [lead <= -2 ? 1.6 : 0.6, lead >= 2 ? 1.6 : 0.6] as const };
  }
  if (minute >= INTERVAL && minute < RESTORE)
    return { points: 1, intensity: even(FORMAT_INTENSITY[die]) };
  return { points: 1, intensity: even(1) };
}

function playMinutes(match: Match) {
  const { random, score } = match;
  const presidentMinute = PRESIDENT_MINUTES[Math.floor(random() * PRESIDENT_MINUTES.length)];
  const first: Side = random() < 0.5 ? 0 : 1;
  const die = DIE[Math.floor(random() * DIE.length)]!;
  for (let minute = 0; minute < END; minute++) {
    if (minute === presidentMinute) {
      presidentPenalty(match, first, minute);
      presidentPenalty(match, other(first), minute);
    }
    const { points, intensity } = minuteRules(minute, score, die);
    const home = scores(match, 0, intensity[0]);
    const away = scores(match, 1, intensity[1]);
    if (home) addGoal(match, 0, { points, minute, how: 'jogo' });
    if (away) addGoal(match, 1, { points, minute, how: 'jogo' });
  }
}

/** The leader needs one more goal; the other side has to pass him first. */
function playMatchball(match: Match) {
  const { score } = match;
  const leader: Side = score[0] > score[1] ? 0 : 1;
  const target = score[leader] + 1;
  for (let stage = 0; stage < MATCHBALL_CYCLES * MATCHBALL_SIZES.length; stage++) {
    const size = MATCHBALL_SIZES[stage % MATCHBALL_SIZES.length]!;
    for (const side of [leader, other(leader)]) {
      if (!scores(match, side, FORMAT_INTENSITY[size])) continue;
      addGoal(match, side, { points: 1, minute: END, how: 'matchball' });
      if (score[side] === target) return;
    }
  }
}

/** Plays a whole match on the draws of `random`. */
export function playMatch(squads: Pair<Squad>, random: () => number): SimulatedResult {
  const match: Match = { squads, random, score: [0, 0], scorers: [] };
  const { score, scorers } = match;
  const isLevel = () => score[0] === score[1];
  playMinutes(match);
  if (!isLevel()) playMatchball(match);
  const shootout = isLevel() ? shootOut(squads[0].athletes, squads[1].athletes, random) : null;
  const [home, away] = shootout ?? score;
  const names = ({ athletes }: Squad) => athletes.map(({ nome }) => nome);
  return {
    teams: [squads[0].abbr, squads[1].abbr],
    score,
    winner: home > away ? 0 : 1,
    shootout,
    conclusion: shootout ? 'shootout' : 'matchball',
    scorers,
    lineups: [names(squads[0]), names(squads[1])],
    source: 'sim',
  };
}

/** Decides a match off screen: the same register, clubs, options and seed give the same result. */
export function quickMatch(
  register: Register,
  home: string,
  away: string,
  options: QuickMatchOptions = {},
): SimulatedResult {
  const table = options.ratings ?? ratings(register);
  const prepare = (abbr: string) => {
    const club = findClub(register, abbr);
    if (!club) throw new Error(`time ausente: ${home} × ${away}`);
    const formation = options.formations?.[abbr];
    const chosen = lineup(club, formation, table, options.lineups?.[abbr]);
    const athletes = Object.values(chosen).flat();
    return { club, athletes, ...strength(club, chosen, formation, table) };
  };
  const sides = [prepare(home), prepare(away)] as const;
  const squad = (side: Side): Squad => {
    const { club, athletes, attack } = sides[side];
    const { abbr } = club;
    // Nobody to play means nobody to score, the president included.
    if (athletes.length === 0) return { abbr, athletes, presidents: [], rate: 0 };
    const rate = (attack + sides[other(side)].concede) / 2 / END;
    return { abbr, athletes, presidents: club.presidents, rate };
  };
  return playMatch([squad(0), squad(1)], rng(options.seed ?? hashText(home + away)));
}
