/* What a career remembers. Taken whole, this is what screens know as CarreiraHistoria. */
export { archive } from './archive.ts';
export { awards } from './awards.ts';
export { type RecordHolder, records } from './hallOfFame.ts';
export { type RankingRow, ranking } from './ranking.ts';
export { AWARDS, RULES } from './rules.ts';
