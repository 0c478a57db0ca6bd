/* What is between clubs, fans, captains and the press: `AM` to the screens. */
export { pairKey } from '../athletes/index.ts';
export { afterResult } from './afterResult.ts';
export { afterRound } from './afterRound.ts';
export { type BenchedAthlete, benchWatch, minutesComplaints } from './bench.ts';
export { leadership, leadershipLabel, pickCaptain, setCaptain } from './captain.ts';
export type { AmbienceEvent } from './events.ts';
export { edition, fansLabel } from './fans.ts';
export { expectations, type PressVerdict, pressVerdict } from './press.ts';
export { init } from './records.ts';
export { isClassic, rivalry, rivalsOf, transfer } from './rivalry.ts';
export { RULES, TALKS, type TalkTone } from './rules.ts';
export { type ScoutTip, scoutPick } from './scout.ts';
export { talkEffect, talkWait, teamTalk } from './squadTalk.ts';
