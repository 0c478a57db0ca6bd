export * as CarreiraAtletas from './athletes/index.ts';
export type * from './state/index.ts';
