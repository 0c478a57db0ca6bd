export * as CarreiraAtletas from './athletes/index.ts';
export * as CarreiraMercado from './market/index.ts';
export type * from './state/index.ts';
export * as CarreiraTreino from './training/index.ts';
