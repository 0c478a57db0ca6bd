export * as CarreiraAmbiente from './ambience/index.ts';
export * as CarreiraAtletas from './athletes/index.ts';
export * as CarreiraHistoria from './history/index.ts';
export * as CarreiraMercado from './market/index.ts';
export * as CarreiraNoticias from './news/index.ts';
export * as CarreiraFotos from './photos/index.ts';
export type * from './state/index.ts';
export * as CarreiraTreino from './training/index.ts';
