/** What a career is: one plain document, saved whole. */
export type * from './ambience.ts';
export type * from './athletes.ts';
export type * from './document.ts';
export type * from './draft.ts';
export type * from './history.ts';
export type * from './journals.ts';
export type * from './market.ts';
export type * from './matchCentre.ts';
export type * from './training.ts';
export type * from './tryout.ts';
