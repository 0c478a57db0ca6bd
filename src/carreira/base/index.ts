/** What every part of a career computes with: days, money, chances, names. */
export { counted } from '#common';
export * from './dates.ts';
export * from './dict.ts';
export * from './draw.ts';
export * from './money.ts';
export type * from './refusal.ts';
export * from './shirts.ts';
export * from './texts.ts';
