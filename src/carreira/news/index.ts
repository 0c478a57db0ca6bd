/*
 * The newspaper, `N` to the screens: it writes about a career and changes nothing but what it has told
 * already.
 */
export { injury, sacked, title, transfer } from './complements.ts';
export { gossip, type Talk } from './gossip.ts';
export { LIMIT } from './limit.ts';
export { facePh } from './photos.ts';
export { presidents } from './presidents.ts';
export { pressReview, seasonGuide } from './press.ts';
export { preview } from './preview.ts';
export { result } from './result.ts';
export { roundup } from './roundup.ts';
export { type Section, storiesIn } from './sections.ts';
export type { Complement, NewsStory } from './story.ts';
