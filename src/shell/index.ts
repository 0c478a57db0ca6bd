export { keepFocus, moveFocus } from './arrowKeys.ts';
export { duel } from './duel.ts';
export { createGameShell, type GameShell } from './gameShell.ts';
export { resultMark } from './league/campaign.ts';
export { fixtureList } from './league/fixtureList.ts';
export { playoffColumns } from './league/playoffs.ts';
export { crest } from './teamSelect/crest.ts';
export * as TeamSelect from './teamSelect/index.ts';
export { jersey } from './teamSelect/jersey.ts';
