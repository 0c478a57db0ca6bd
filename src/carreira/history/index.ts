/* What a career remembers: `HI` to the screens. */
export { archive } from './archive.ts';
export { awards } from './awards.ts';
export { type RecordHolder, records } from './hallOfFame.ts';
export { type RankingRow, ranking } from './ranking.ts';
export { AWARDS, RULES } from './rules.ts';
