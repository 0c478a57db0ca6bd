import type { AthleteCareer } from '../state/index.ts';
import type { MatchLine } from './matchLines.ts';
import { RULES } from './rules.ts';

const { perBan } = RULES.cards;

/** Games that a match's cards cost him; outside playoffs, single yellow cards add up. */
export function banFor(
  record: AthleteCareer,
  { amarelos, vermelhos }: MatchLine['st'],
  regular: boolean,
) {
  const sentOff = Math.floor(amarelos / 2);
  if (!regular) return sentOff + vermelhos;
  const before = Math.floor(record.yel / perBan);
  record.yel += amarelos;
  return Math.max(Math.floor(record.yel / perBan) - before, sentOff) + vermelhos;
}
