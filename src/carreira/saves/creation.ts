import type { Management, TeamRegister, TeamRow } from '#clubs';
import { type Campaign, type CareerV1State, newCareer, RULES } from '#competition';
import { RULES as AMBIENCE } from '../ambience/index.ts';
import { addDays, dict, withoutPrototypes } from '../base/index.ts';
import { batchDate, leagueStart } from '../core/calendar.ts';
import { CONFIG } from '../core/config.ts';
import { welcome } from '../days/inbox/welcome.ts';
import { protectDate, skipSeason } from '../draft/index.ts';
import type { CareerState, ClubRecord } from '../state/index.ts';
import { initModules } from './repair.ts';

const { calendar, economy, genericCoaches, morale } = CONFIG;
/** Days from the League's first round to a Cup of the first generation. */
const CUP_AFTER_LEAGUE = 12 * 7 + calendar.cupGapDays;

type People = Partial<Management> | null;

const nameFor = (people: Management['coaches'] | undefined, abbr: string): string | undefined =>
  people?.find(({ clubAbbr }) => clubAbbr === abbr)?.name;

const newClub = (
  { transferBudget }: TeamRow,
  coach: string,
  patience: number = RULES.board.start,
): ClubRecord => ({
  cash: transferBudget || 0,
  sponsor: { season: 1, value: economy.sponsor },
  morale: morale.base,
  mor: [],
  patience,
  coach,
  coachSince: 1,
  fans: AMBIENCE.fans.start,
  captain: null,
});

/** Gives a campaign a world of its own, in which all ten clubs live. */
function settle(
  campaign: Campaign,
  { teams }: TeamRegister,
  people: People,
  more: Pick<CareerState, 'coach' | 'compStart' | 'created'>,
): CareerState {
  const { user, board } = campaign;
  const clubs = dict<ClubRecord>();
  const presidents: CareerState['presidents'] = dict();
  for (const club of teams) {
    const { abbr } = club;
    clubs[abbr] =
      abbr === user
        ? newClub(club, more.coach.name, board.patience)
        : newClub(club, nameFor(people?.coaches, abbr) ?? genericCoaches[0]!);
    presidents[abbr] = club.presidents[0]?.name ?? nameFor(people?.presidents, abbr) ?? null;
  }
  const document: Partial<CareerState> = {
    ...campaign,
    v: 2,
    kind: 'career2',
    world: { teams: structuredClone(teams) },
    date: more.compStart,
    clubs,
    presidents,
    inbox: [],
    news: [],
    ledger: [],
    show: [],
    seq: 0,
    processed: dict(),
    ...more,
  };
  return withoutPrototypes(document as CareerState);
}

export interface CreateOptions {
  /** The club to coach. */
  user: string;
  /** Drawn when absent. */
  seed?: number;
  /** The coach's name. */
  coach?: string;
  /** The day on which the user begins. */
  today?: string;
}

/** A new career, which begins before its first draft. */
export function create(
  register: TeamRegister,
  people: People,
  { user, seed, coach: name, today }: CreateOptions,
): CareerState {
  const coach = name || 'Você';
  const campaign = newCareer(register, { user, coach, ...(seed !== undefined && { seed }) });
  const c = settle(campaign, register, people, {
    coach: { name: coach },
    compStart: leagueStart(1),
    created: today ?? null,
  });
  initModules(c);
  c.date = protectDate(c);
  welcome(c);
  return c;
}

/** Lets a career of the first generation go on where it stands; this season's pre-season and draft are over. */
export function migrate(old: CareerV1State, register: TeamRegister, people: People): CareerState {
  const { season, comp } = old;
  const c = settle(structuredClone(old), register, people, {
    coach: { name: old.coach || 'Você' },
    compStart: addDays(leagueStart(season), comp.kind === 'cup' ? CUP_AFTER_LEAGUE : 0),
    created: null,
  });
  c.preDone = dict<true>({ [season]: true });
  const next = batchDate(c);
  if (next) c.date = addDays(next, -calendar.daysBefore);
  return initModules(c, skipSeason);
}
