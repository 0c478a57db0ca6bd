import { type Fixture, involves, isPlayoff, scorers } from '#competition';
import { fmtDate } from '../base/index.ts';
import { fixtureDate } from '../core/calendar.ts';
import { form, teamName } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { placeOf } from './places.ts';
import * as says from './sentences/preview.ts';
import type { NewsStory } from './story.ts';
import { variety } from './variety.ts';

type ClassicTest = (a: string, b: string) => boolean;

/** Position of a club that has none. */
const UNPLACED = 10;

/** How much a game matters to readers: rivals first, then playoffs, the top of the table, the user. */
function appeal(c: CareerState, fixture: Fixture, isClassic: ClassicTest): number {
  const { home, away } = fixture;
  const position = (abbr: string) => placeOf(c, abbr)?.pos ?? UNPLACED;
  return (
    (isClassic(home, away) ? 100 : 0) +
    (20 - position(home) - position(away)) +
    (involves(fixture, c.user) ? 3 : 0) +
    (isPlayoff(fixture) ? 50 : 0)
  );
}

/** Looks forward to the main game of the next round. */
export function preview(
  c: CareerState,
  fixtures: readonly Fixture[],
  label: string,
  isClassic: ClassicTest,
): NewsStory | null {
  const [main] = fixtures
    .filter(({ result, home, away }) => !result && home && away)
    .map((fixture) => ({ fixture, value: appeal(c, fixture, isClassic) }))
    .sort((a, b) => b.value - a.value);
  if (!main) return null;
  const { home, away } = main.fixture;
  const clubs = [home, away] as const;
  const names = [teamName(c, home), teamName(c, away)] as const;
  const classic = isClassic(home, away);
  const isFinal = main.fixture.stage === 'final';
  const kind = classic ? 'classic' : isFinal ? 'final' : 'other';

  const [one, other] = [placeOf(c, home), placeOf(c, away)];
  const forms = clubs.map((abbr) => form(c, abbr));
  const all = scorers(c.comp);
  const best = clubs.flatMap((abbr) => {
    const scorer = all.find(({ team }) => team === abbr);
    return scorer ? { ...scorer, club: teamName(c, abbr) } : [];
  });
  return {
    kind: 'previa',
    title: says.title(names, kind),
    lead: says.lead(label, fmtDate(fixtureDate(c, main.fixture))),
    clubs: [...clubs],
    body: [
      ...(one && other && one.j > 0 ? [says.places(names, one, other)] : []),
      ...(forms.flat().length > 0 ? [says.forms(names, forms, c.comp.kind)] : []),
      ...(best.length > 0 ? [says.scorers(best)] : []),
      ...(classic ? [variety(c)(says.CLASSIC)(names)] : []),
    ],
    big: true,
    ph: { k: 'versus', a: home, b: away },
    cap: says.versus(names),
  };
}
