import { expect, test } from 'vitest';
import { fmtDate } from '../base/index.ts';
import * as Carreira from '../career.ts';
import { readsWrong } from '../news/blunders.fixture.ts';
import { playUntil } from '../player.fixture.ts';
import type { CareerDate, CareerState, InboxMessage, NewsItem } from '../state/index.ts';

/** What papers and mails of one day can't say both about a club, "%". */
const CONTRADICTIONS = [
  ['o % fica com o título', 'apontado como candidato'],
  ['^% demite', 'está sob pressão'],
  ['^Crise no %', 'balança no %'],
  ['o % (está eliminado|se despede)', 'suspenso por'],
] as const;

/** Words up to which a sentence may only give figures, which two athletes can share. */
const SHORT = 10;

/** A mail or a story. */
interface Text {
  date: CareerDate;
  /** Whom it is about. */
  clubs: string[];
  lines: string[];
}

const letter = ({ user }: CareerState, { date, title, body, options = [] }: InboxMessage): Text => {
  return { date, clubs: [user], lines: [title, body, ...options.map(({ label }) => label)] };
};
const article = ({ date, clubs, title, lead, body = [], cap = '' }: NewsItem): Text => {
  return { date, clubs, lines: [title, lead, ...body, cap] };
};

/** Lines that are badly written, or speak of a day that has passed. */
function badLines({ date, lines }: Text): string[] {
  const passed = Array.from({ length: 60 }, (_, i) => fmtDate(Carreira.addDays(date, -1 - i)));
  const isOutdated = (line: string) => passed.some((day) => new RegExp(`\\b${day}\\b`).test(line));
  return lines.filter((line) => readsWrong(line) || isOutdated(line));
}

const repeated = (texts: readonly string[]): string[] =>
  texts.filter((text, i) => texts.indexOf(text) < i);

/** Whole sentences that a paper prints twice. */
const repeatedSentences = (stories: readonly NewsItem[]): string[] =>
  repeated(
    stories
      .flatMap(({ date, body = [] }) => body.map((line) => ({ date, line })))
      .flatMap(({ date, line }) => line.split(/(?<=\.) /).map((said) => ({ date, said })))
      .filter(({ said }) => said.split(' ').length > SHORT)
      .map(({ date, said }) => `${date}: ${said}`),
  );

function contradictions(c: CareerState, texts: readonly Text[]): string[] {
  const about = (abbr: string, day: CareerDate) =>
    texts.filter(({ clubs, date }) => date === day && clubs.includes(abbr));
  return texts.flatMap(({ date, clubs, lines }) =>
    clubs.flatMap((abbr) => {
      const others = about(abbr, date).flatMap((text) => text.lines);
      const find = (among: readonly string[], said: string) => {
        const wanted = new RegExp(said.replace('%', Carreira.teamName(c, abbr)));
        return among.find((line) => wanted.test(line));
      };
      return CONTRADICTIONS.flatMap(([one, other]) => {
        const [first, second] = [find(lines, one), find(others, other)];
        return first && second ? `${date}: ${first} ${second}` : [];
      });
    }),
  );
}

/** Reads every mail and story when it has come, and answers what is wrong with them. */
function makeReader() {
  let last = 0;
  return (c: CareerState): string[] => {
    const isNew = ({ id }: { id: string }) => Number(id.slice(1)) > last;
    const [mails, stories] = [c.inbox.filter(isNew), c.news.filter(isNew)];
    last = c.seq;
    const isAnswerable = (id = '') => Carreira.M.negOf(c, id)?.status === 'answer';
    const outOfDate = mails.filter(({ neg, body }) => /vale até/i.test(body) && !isAnswerable(neg));
    const texts = [...mails.map((mail) => letter(c, mail)), ...stories.map(article)];
    return [
      ...texts.flatMap(badLines),
      ...repeated(mails.map(({ date, title, body }) => `${date}: ${title} ${body}`)),
      ...repeatedSentences(stories),
      ...outOfDate.map(({ title, body }) => `${title} ${body}`),
      ...contradictions(c, texts),
    ];
  };
}

test.each([1, 2, 3])('who reads all mails and papers of career %d finds nothing wrong', (seed) => {
  const read = makeReader();
  const faults: string[] = [];
  playUntil((c) => {
    faults.push(...read(c));
    return c.season > 2;
  }, seed);
  expect(faults).toEqual([]);
});
