export { createGameShell, type GameShell } from './gameShell.ts';
export * as TeamSelect from './teamSelect/index.ts';
