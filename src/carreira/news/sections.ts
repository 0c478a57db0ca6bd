import type { CareerState, NewsItem } from '../state/index.ts';

const MARKET = ['transferencia', 'mercado', 'boato', 'draft'];

/** Which stories each section of the newspaper holds, for a user's club. */
const SECTIONS = {
  todas: () => true,
  clube: ({ clubs }: NewsItem, user: string) => clubs.includes(user),
  bastidores: ({ sec }: NewsItem) => sec === 'bastidores',
  mercado: ({ kind }: NewsItem) => MARKET.includes(kind),
};
export type Section = keyof typeof SECTIONS;

/** The stories of a section, the newest first. */
export const storiesIn = ({ news, user }: CareerState, section: Section): NewsItem[] =>
  news.filter((story) => SECTIONS[section](story, user));
