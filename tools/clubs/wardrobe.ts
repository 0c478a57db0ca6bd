import { portraitShirt } from '#clubs';

/** Clothes in the portrait library's format: a 400 × 600 canvas, colours filled in by club. */
export const OUTFITS = {
  shirt: portraitShirt('$[primary]', '$[secondary]'),
  trackJacket: `<g stroke="#000" stroke-width="6">
    <path fill="$[primary]" d="M112 500c-20 12-50 16-76 26C12 536 4 560 0 606h400c-4-46-12-70-36-80-26-10-56-14-76-26l-88 70z"/>
    <path fill="$[secondary]" d="M122 474c-14 10-20 26-18 44 24 14 62 40 96 72 34-32 72-58 96-72 2-18-4-34-18-44-14 34-42 60-78 80-36-20-64-46-78-80z"/>
    <path fill="none" d="M200 554v52"/>
  </g>`,
  suit: `<g stroke="#000" stroke-width="6">
    <path fill="#fff" d="M130 488l70 70 70-70 24 118H106z"/>
    <path fill="$[primary]" d="M186 552l14-12 14 12-6 14 10 40h-36l10-40z"/>
    <path fill="#232936" d="M118 494c-20 16-54 20-82 32C12 536 4 560 0 606h186z"/>
    <path fill="#232936" d="M282 494c20 16 54 20 82 32 24 10 32 34 36 80H214z"/>
    <path fill="#343c4e" d="M118 494l-22 30 8 24-14 8 96 50zM282 494l22 30-8 24 14 8-96 50z"/>
  </g>`,
};

export type Outfit = keyof typeof OUTFITS;
