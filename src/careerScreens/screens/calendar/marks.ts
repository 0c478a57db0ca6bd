import { type CareerDate, type CareerState, Carreira, type TrainingSession } from '#carreira';
import { clubLabel } from '#clubs';
import { allFixtures, type Fixture, involves, winnerOf } from '#competition';

/** What a day of the calendar is about. */
export type Mark =
  | { kind: 'vit' | 'der' | 'jogo'; label: string; opp: string }
  | {
      /** "janela" is a window's first day, "fecha" its last. */
      kind: 'rodada' | 'draft' | 'tryout' | 'janela' | 'fecha' | 'renov' | 'folga' | 'treino';
      label: string;
      opp?: undefined;
    };

const { D, M, T, TR } = Carreira;

const playedMark = (won: boolean, score: string, opp: string): Mark =>
  won ? { kind: 'vit', label: `V ${score}`, opp } : { kind: 'der', label: `D ${score}`, opp };

function gameMark({ user }: CareerState, fixture: Fixture): Mark {
  const { home, away, result } = fixture;
  const opp = home === user ? away : home;
  if (!result) return { kind: 'jogo', label: `${clubLabel(home)} × ${clubLabel(away)}`, opp };
  const [own, other] = home === user ? result.score : result.score.toReversed();
  return playedMark(winnerOf(fixture) === user, `${own}×${other}`, opp);
}

/** The season's appointments. Where two fall on one day, the first counts. */
function* appointments(c: CareerState): Generator<[CareerDate | null, Mark]> {
  for (const fixture of allFixtures(c.comp)) {
    if (involves(fixture, c.user)) yield [Carreira.fixtureDate(c, fixture), gameMark(c, fixture)];
  }
  if (c.lastMatch) {
    // Its edition may be over.
    const { date, won, score, opp } = c.lastMatch;
    yield [date, playedMark(won, score.replace(' a ', '×'), opp)];
  }
  yield [Carreira.batchDate(c), { kind: 'rodada', label: 'Rodada' }];
  const { stage } = c.draft;
  if (stage === 'protect') yield [D.protectDate(c), { kind: 'draft', label: 'Proteção' }];
  if (stage !== 'done') yield [D.draftDate(c), { kind: 'draft', label: 'Draft' }];
  const tryout = TR.of(c);
  for (const { date, result } of tryout && !tryout.skipped ? tryout.games : []) {
    if (!result) yield [date, { kind: 'tryout', label: 'Try-out' }];
  }
  for (const { kind, open, close } of M.windows(c)) {
    yield [open, { kind: 'janela', label: kind === 'pre' ? 'Mercato' : 'Janela' }];
    yield [close, { kind: 'fecha', label: 'Fecha' }];
  }
  if (Carreira.needsPreseason(c)) {
    yield [Carreira.renewalDate(c), { kind: 'renov', label: 'Renovação' }];
  }
}

const sessionMark = ({ foco }: Pick<TrainingSession, 'foco'>): Mark => {
  return { kind: 'treino', label: T.FOCOS[foco].label };
};

/** The days of a date's month. */
export function monthOf(date: CareerDate): CareerDate[] {
  const month = date.slice(0, 7);
  const days = Array.from({ length: 31 }, (_, i) => Carreira.addDays(`${month}-01`, i));
  return days.filter((day) => day.startsWith(month));
}

/** What the club does on the other days of the month: what it trained, or is going to. */
function* routine(c: CareerState): Generator<[CareerDate, Mark]> {
  const matches = Carreira.matchDays(c)(c.user);
  const days = monthOf(c.date);
  const weeks = days.filter((_, i) => i % 7 === 0).flatMap((first) => T.week(c, first, matches));
  for (const { day, past, block, done, custom, slots } of weeks.slice(0, days.length)) {
    const trained = done?.s[0];
    const planned = slots.find((session) => session !== null);
    if (block) yield [day, { kind: 'folga', label: 'Folga' }];
    else if (past && trained) yield [day, sessionMark({ foco: trained })];
    else if (past) continue;
    else if (!custom) yield [day, { kind: 'treino', label: 'Treino' }];
    else if (planned) yield [day, sessionMark(planned)];
  }
}

/** Every day that has something to say, by its date. */
export function marksOf(c: CareerState): ReadonlyMap<CareerDate, Mark> {
  const marks = new Map<CareerDate, Mark>();
  for (const [date, mark] of [...appointments(c), ...routine(c)]) {
    if (date && !marks.has(date)) marks.set(date, mark);
  }
  return marks;
}

const PAST_OR_ROUTINE: ReadonlySet<Mark['kind']> = new Set(['vit', 'der', 'treino', 'folga']);
const SHOWN = 4;

/** The next things that aren't everyday. */
export const nextOf = (
  { date: today }: CareerState,
  marks: ReadonlyMap<CareerDate, Mark>,
): [CareerDate, Mark][] =>
  [...marks]
    .filter(([date, { kind }]) => date >= today && !PAST_OR_ROUTINE.has(kind))
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .slice(0, SHOWN);
