import * as v from 'valibot';
import { isStale, store, takeUp } from '#common';
import { careerV1 } from './career/campaign.ts';
import { isPlayed } from './fixtures.ts';
import { seedsOf } from './ranking.ts';
import { type Edition, edition, leagueEdition } from './records.ts';

/** The first of the playoff clubs waits for the semi-finals, and the others play the quarter-finals. */
function seedsFit(record: Edition): boolean {
  const { teams, playoffs } = record;
  const [first = '', ...others] = seedsOf(record);
  const players = playoffs.qf.flatMap(({ home, away }) => [home, away]);
  const listed = (clubs: string[]) => clubs.sort().join();
  return teams.includes(first) && !players.includes(first) && listed(others) === listed(players);
}

/** Every stage before the current one is played out, so that the next can be drawn from it. */
function holdsTogether(record: Edition): boolean {
  const { stage, teams, rounds, playoffs } = record;
  const stages = [rounds.flat(), playoffs.qf, playoffs.sf, playoffs.final];
  const sizes = [Math.max(1, rounds.flat().length), 3, 2, 1];
  const current = ['qf', 'sf', 'final', 'finished'].indexOf(stage) + 1;
  return (
    (current === 0 || seedsFit(record)) &&
    stages.slice(0, current + 1).every((games, i) => games.length === sizes[i]) &&
    stages.slice(0, current).flat().every(isPlayed) &&
    rounds.every((games, i) => games.every(({ round }) => round === i + 1)) &&
    stages.flat().every(({ home, away }) => teams.includes(home) && teams.includes(away))
  );
}

/** A League or Cup as a save holds it, which can be played on. */
export const storedEdition = v.pipe(edition, v.check(holdsTogether));

const SAVES = {
  league: {
    key: 'torvane.league.v1',
    schema: v.pipe(
      leagueEdition,
      v.check((league) => holdsTogether(league)),
    ),
  },
  /** The first generation, from which later careers are migrated. */
  career: {
    key: 'torvane.career.v1',
    schema: v.pipe(
      careerV1,
      v.check(({ comp }) => holdsTogether(comp)),
    ),
  },
};
type Kind = keyof typeof SAVES;
type Saved<K extends Kind> = v.InferOutput<(typeof SAVES)[K]['schema']>;

/** Answers whether the record is on the device. One that couldn't be read again replaces none. */
export function save<K extends Kind>(kind: K, record: Saved<K>): boolean {
  const { key, schema } = SAVES[kind];
  if (!v.is(schema, record)) return false;
  const text = JSON.stringify(record);
  const lasts = store.set(key, text);
  return takeUp(key) === text && lasts;
}

/** Whether another tab has gone on with the record: saving it would undo that. */
export const isOvertaken = (kind: Kind): boolean => isStale(SAVES[kind].key);

/** The stored record; anything damaged or of another version is none. */
export function load<K extends Kind>(kind: K): Saved<K> | null {
  const { key, schema } = SAVES[kind];
  const content = v.safeParse(v.pipe(v.string(), v.parseJson(), schema), takeUp(key));
  return content.success ? (content.output as Saved<K>) : null;
}

/** Whether there is a record, also one that can't be read any more. */
export const isStored = (kind: Kind): boolean => store.get(SAVES[kind].key) !== null;

export const clear = (kind: Kind): void => store.remove(SAVES[kind].key);
