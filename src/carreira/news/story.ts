import type { NewsItem } from '../state/index.ts';

/** A story; the news give it its id and its day. */
export type NewsStory = Omit<NewsItem, 'id' | 'date'>;

/** What belongs to a story whose headline the career's core writes. */
export type Complement = Pick<NewsItem, 'ph' | 'cap' | 'big'> & { body: string[] };

/** A story from behind the scenes, before it is filed there. */
export type Gossip = Omit<NewsStory, 'kind' | 'sec'>;
