export { CARD_FACES, cardBack, cardFront } from './cardFaces.ts';
export { cardIconSvg } from './cardIcon.ts';
