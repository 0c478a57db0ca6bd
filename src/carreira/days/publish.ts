import { addStory } from '../core/journals.ts';
import type { NewsStory } from '../news/index.ts';
import type { CareerState } from '../state/index.ts';

/** Files a story as the newspaper wrote it, if it did. */
export function publish(c: CareerState, story: NewsStory | null) {
  if (!story) return;
  const { kind, title, lead, clubs, ...more } = story;
  addStory(c, kind, title, lead, clubs, more);
}
