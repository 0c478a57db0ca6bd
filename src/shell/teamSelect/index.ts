/** Club selection, and how a club, its shirt and a secret card look everywhere. */

export { CARD_FACES, cardBack, cardFront } from '#broadcast';
export { crestUrl as logo, uniformOf as uniform } from '#clubs';
export { crest } from './crest.ts';
export { intro, outro } from './intro.ts';
export { jersey } from './jersey.ts';
export type { ClubRequest, MatchRequest, TeamSelection } from './request.ts';
export { back, isOpen, open } from './teamSelect.ts';
