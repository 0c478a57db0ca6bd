import {
  allFixtures,
  currentBatch,
  type Edition,
  type Fixture,
  opponentIn,
  type PlayoffStage,
  userFixture,
} from '#competition';
import { addDays, weekday, yearOf } from '../base/index.ts';
import type { CareerDate, CareerState } from '../state/index.ts';

const MONDAY = 1;
/** Weeks after the last round. */
const PLAYOFF_WEEK: Readonly<Record<PlayoffStage, number>> = { qf: 0, sf: 1, final: 2 };

/** The first Monday from February 12 on. */
export function leagueStart(season: number): CareerDate {
  const earliest = `${yearOf(season)}-02-12`;
  return addDays(earliest, (MONDAY - weekday(earliest) + 7) % 7);
}

/** A round a week; the playoffs follow the last one. */
export const dateOfFixture = (
  { rounds }: Edition,
  compStart: CareerDate,
  { round, stage }: Fixture,
): CareerDate =>
  addDays(compStart, 7 * (round ? round - 1 : rounds.length + PLAYOFF_WEEK[stage ?? 'qf']));

export const fixtureDate = ({ comp, compStart }: CareerState, fixture: Fixture): CareerDate =>
  dateOfFixture(comp, compStart, fixture);

/** The day of the games to play next. */
export function batchDate(career: CareerState): CareerDate | null {
  const first = currentBatch(career.comp)?.fixtures[0];
  return first ? fixtureDate(career, first) : null;
}

export function nextUserMatch(
  career: CareerState,
): { fixture: Fixture; date: CareerDate; opp: string } | null {
  const fixture = userFixture(career.comp);
  if (!fixture) return null;
  return {
    fixture,
    date: fixtureDate(career, fixture),
    opp: opponentIn(fixture, career.user),
  };
}

/** Contracts are renewed and the pre-season begins. */
export const renewalDate = ({ season }: Pick<CareerState, 'season'>): CareerDate =>
  `${yearOf(season)}-01-20`;

/** The first season of a career begins after it. */
export const needsPreseason = ({ season, preDone }: CareerState): boolean =>
  season > 1 && !preDone?.[season];

const NO_DAYS: ReadonlySet<CareerDate> = new Set();

/** Looks up the days on which a club plays in the running edition, or has played last. */
export function matchDays(career: CareerState): (abbr: string) => ReadonlySet<CareerDate> {
  const days = new Map(
    Object.entries(career.clubs).map(([abbr, { last }]) => [abbr, new Set(last ? [last] : [])]),
  );
  for (const fixture of allFixtures(career.comp)) {
    const date = fixtureDate(career, fixture);
    days.get(fixture.home)?.add(date);
    days.get(fixture.away)?.add(date);
  }
  return (abbr) => days.get(abbr) ?? NO_DAYS;
}
