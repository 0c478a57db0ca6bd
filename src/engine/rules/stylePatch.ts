import { teamStyle } from '../squad/plan.ts';
import { STYLE_OK } from '../squad/tacticsWords.ts';
import {
  type CommandResult,
  type Match,
  type Mentality,
  record,
  refuse,
  type Side,
  type TeamStyle,
} from '../state/index.ts';
import { ensureTactics, isRecord } from './livePlan.ts';
import { setMentality } from './mentality.ts';

type MentalityNews = 'applied' | 'pending' | null;

/** Lays some members over the team's style; a mentality among them also changes the live one. */
export function patchStyle(
  m: Match,
  team: Side,
  patch: unknown,
): CommandResult<{ mentality: MentalityNews }> {
  if (!isRecord(patch)) return refuse('invalid');
  for (const [key, words] of Object.entries(STYLE_OK)) {
    if (Object.hasOwn(patch, key) && !words.includes(patch[key] as string))
      return refuse('invalid');
  }
  const style: TeamStyle = { ...teamStyle(m, team), ...patch };
  ensureTactics(m, team).preferences.style = style;
  record(m, 'tactics-patch', { team, patch: 'style', style: { ...style } });
  const mentality = Object.hasOwn(patch, 'ment') ? askForMentality(m, team, style.ment!) : null;
  return { accepted: true, mentality };
}

/** What comes too early waits; the latest wish replaces the one before. */
function askForMentality(m: Match, team: Side, value: Mentality): MentalityNews {
  const result = setMentality(m, team, value);
  const waits = !result.accepted && result.reason === 'cooldown' && value !== m.mentality[team];
  m.mentalityPending[team] = waits ? value : null;
  if (result.accepted) return 'applied';
  return waits ? 'pending' : null;
}
