export type * from './state/index.ts';
