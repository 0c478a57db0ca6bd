/*
 * Runs a coach's career as an alternation of League and Cup, held in one `Campaign` object that
 * the functions change in place. A finished edition is first entered in the history, with the
 * board's verdict if it is a League, and only then replaced by the next. A dismissal holds that
 * step back until an offer is accepted. Each edition's seed is hashed from the career's seed and
 * the season, so a career can be drawn again from its seed.
 */
import { athleteKey, type Register } from '#clubs';
import { hashText } from '#common';
import { newCup } from '../cup.ts';
import { advance } from '../edition.ts';
import { leagueTable, newLeague } from '../league.ts';
import { placement, placementLabel, scorers } from '../ranking.ts';
import type { LeagueEdition } from '../records.ts';
import { RULES } from '../rules.ts';
import { boardGoal, dismiss, judge, placeVerdict } from './board.ts';
import type { Campaign, CareerV1State, HistoryEntry } from './campaign.ts';
import { developSeason } from './development.ts';

export interface CareerOptions {
  /** Drawn from the time when absent. */
  seed?: number;
  /** The club to coach. */
  user: string;
  coach?: string;
}

const openLeague = (register: Register, { seed, season, user }: Omit<Campaign, 'comp'>) =>
  newLeague(register, { seed: hashText(`${seed}:L${season}`), season, user });

export function newCareer(
  register: Register,
  { seed, user, coach = 'Você' }: CareerOptions,
): CareerV1State {
  // `>>> 0` makes the number an unsigned 32-bit integer, so the id has no minus sign: -1 becomes
  // 4294967295. A seed of 0 is kept.
  const drawn = (seed ?? hashText(`career${Date.now()}`)) >>> 0;
  const start: Omit<CareerV1State, 'comp'> = {
    v: 1,
    kind: 'career',
    id: `c${drawn.toString(36)}`,
    seed: drawn,
    user,
    coach,
    season: 1,
    phase: 'league',
    board: { patience: RULES.board.start, goal: null },
    history: [],
    trophies: [],
    record: { games: 0, wins: 0 },
    dev: {},
    fired: false,
    lastLeague: null,
  };
  const career = { ...start, comp: openLeague(register, start) };
  career.board.goal = boardGoal(career);
  return career;
}

/** The board's verdict on a League; the entry keeps it. */
function judgeLeague(career: Campaign, league: LeagueEdition, entry: HistoryEntry) {
  const { goal } = career.board;
  entry.goal = goal?.text ?? null;
  entry.met = goal ? entry.place <= goal.max : null;
  judge(career, placeVerdict(entry.place));
  // Outlives the edition, which the Cup replaces. `order` is that of the table, so the champion
  // needn't come first.
  career.lastLeague = {
    champion: league.champion!,
    runnerUp: league.runnerUp!,
    order: leagueTable(league).map(({ abbr }) => abbr),
  };
}

/** Enters a finished edition in the history, once. */
function closeEntry(career: Campaign) {
  // `closed` is set last and checked first, which keeps a second call from adding goals, trophy or
  // entry again.
  const { comp, user, season } = career;
  if (comp.closed || comp.stage !== 'finished') return;
  const entry: HistoryEntry = {
    season,
    comp: comp.name,
    club: user,
    place: placement(comp, user),
    label: placementLabel(comp, user),
    champion: comp.champion,
  };
  // Adds up over the season: 5 goals in the League and 2 in the Cup make 7 by the time
  // `developSeason` reads them.
  const goals = { ...career.seasonGoals };
  for (const { team, name, goals: scored } of scorers(comp)) {
    const key = athleteKey(team, name);
    goals[key] = (goals[key] ?? 0) + scored;
  }
  career.seasonGoals = goals;
  if (comp.kind === 'league') judgeLeague(career, comp, entry);
  if (comp.champion === user) career.trophies.push({ season, comp: comp.name, club: user });
  career.history.push(entry);
  comp.closed = true;
}

/** After a League the Cup of the same season, after a Cup the next season. */
function nextEdition(register: Register, career: Campaign, base: Register) {
  const { comp, seed, season, user } = career;
  if (comp.kind === 'league') {
    const heads = [comp.champion!, comp.runnerUp!];
    career.phase = 'cup';
    career.comp = newCup(register, { seed: hashText(`${seed}:C${season}`), season, user, heads });
    return;
  }
  // Must come before the two lines below, as it reads this season's goals and number. It gets
  // `base` because it applies `dev` itself; a developed register would count the gains twice.
  career.history.at(-1)!.development = developSeason(base, career);
  career.seasonGoals = {};
  career.season++;
  career.phase = 'league';
  career.comp = openLeague(register, career);
  career.board.goal = boardGoal(career);
}

/**
 * Closes a finished edition and opens the next one, unless the board dismisses the coach. Answers
 * the newest entry of the history. `base` is the register from which athletes develop.
 */
export function careerCloseEdition(
  register: Register,
  career: Campaign,
  base = register,
): HistoryEntry | undefined {
  closeEntry(career);
  const entry = career.history.at(-1);
  // Checked after the entry is made, since the verdict on a League can dismiss too.
  if (career.fired) dismiss(career);
  else if (career.comp.closed) nextEdition(register, career, base);
  return entry;
}

/** Takes over a club that wants the dismissed coach. */
export function careerAcceptOffer(
  register: Register,
  career: Campaign,
  abbr: string,
  base = register,
): boolean {
  if (!career.fired || !career.offers?.includes(abbr)) return false;
  // Comes before the change of club, so that a finished edition is booked to the club he leaves.
  closeEntry(career);
  const { comp, season, user } = career;
  career.moves = [...(career.moves ?? []), { season, from: user, to: abbr }];
  career.user = abbr;
  comp.user = abbr;
  career.fired = false;
  career.offers = [];
  career.board.patience = RULES.board.start;
  if (comp.closed) {
    nextEdition(register, career, base);
    return true;
  }
  // Does nothing while games of the current stage are unplayed.
  advance(comp);
  career.phase = comp.kind;
  if (comp.kind === 'league') career.board.goal = boardGoal(career);
  return true;
}
