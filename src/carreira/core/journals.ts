import { round } from '#common';
import type {
  Announcement,
  CareerState,
  InboxMessage,
  LedgerKind,
  NewsItem,
  Sender,
} from '../state/index.ts';

/** How many entries each journal keeps, and how many stories their paragraphs. */
const KEPT = { inbox: 120, news: 160, bodies: 80, ledger: 900, show: 12 };

/** Puts a message into the inbox and answers its id. */
export function push(
  career: CareerState,
  message: Omit<InboxMessage, 'id' | 'date' | 'read'> & { read?: boolean },
): string {
  const id = `m${++career.seq}`;
  career.inbox.unshift({ id, date: career.date, read: false, ...message });
  career.inbox.length = Math.min(career.inbox.length, KEPT.inbox);
  return id;
}

/** A message that asks nothing; `read` when the user learns the same in another way. */
export const note = (
  career: CareerState,
  from: Sender,
  title: string,
  body: string,
  { important = false, ...more }: Partial<Pick<InboxMessage, 'important' | 'read' | 'alvo'>> = {},
): string => push(career, { kind: 'note', from, title, body, important, ...more });

/** Nobody has to read any more what has been overtaken by events, nor to answer what can wait. */
export function outdate(
  { inbox }: CareerState,
  isOver: (message: InboxMessage) => boolean = () => true,
): void {
  for (const message of inbox.filter(isOver)) {
    message.read = true;
    if (message.kind === 'decision' && !message.blocking && !message.answer) message.expired = true;
  }
}

/** What was said of an athlete is over when he changes clubs. */
export const outdateAthlete = (career: CareerState, nome: string): void =>
  outdate(career, ({ alvo, data }) => (alvo ?? data?.nome) === nome);

type Extras = Pick<NewsItem, 'body' | 'ph' | 'cap' | 'sec' | 'big'>;

/** Adds a story to the news; what is empty is left out. */
export function addStory(
  career: CareerState,
  kind: string,
  title: string,
  lead: string,
  clubs: string[],
  extras: Extras = {},
): NewsItem {
  const given = Object.entries(extras).filter(
    ([, value]) => value && !(Array.isArray(value) && value.length === 0),
  );
  const story: NewsItem = {
    id: `n${++career.seq}`,
    date: career.date,
    kind,
    title,
    lead,
    clubs,
    ...Object.fromEntries(given),
  };
  career.news.unshift(story);
  career.news.length = Math.min(career.news.length, KEPT.news);
  delete career.news[KEPT.bodies]?.body;
  return story;
}

/** The only way in which money comes to a club or leaves it. */
export function moveMoney(
  career: CareerState,
  club: string,
  value: number,
  kind: LedgerKind,
  note = '',
): void {
  const account = career.clubs[club];
  const reais = round(value);
  if (!account || value === 0) return;
  account.cash += reais;
  const { date, season } = career;
  career.ledger.unshift({ date, season, club, kind, value: reais, note });
  career.ledger.length = Math.min(career.ledger.length, KEPT.ledger);
}

/** Queues something that the screens tell the user before everything else. */
export function show(career: CareerState, announcement: Announcement): void {
  career.show.push({ id: `sh${++career.seq}`, date: career.date, ...announcement });
  if (career.show.length > KEPT.show) career.show.shift();
}

/** An announcement has been seen. */
export function shown(career: CareerState, id: string): void {
  career.show = career.show.filter((item) => item.id !== id);
}
