export * as CarreiraAtletas from './athletes/index.ts';
export * as CarreiraDraft from './draft/index.ts';
export * as CarreiraMercado from './market/index.ts';
export * as CarreiraNomes from './names/index.ts';
export type * from './state/index.ts';
export * as CarreiraTreino from './training/index.ts';
export * as CarreiraTryout from './tryout/index.ts';
