import { clamp, round } from '#common';
import { type Edition, placement } from '#competition';
import { waitLeft } from '../base/index.ts';
import { movePatience } from '../core/patience.ts';
import type { CareerState } from '../state/index.ts';
import type { AmbienceEvent } from './events.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

const { start, title, out, low, high, boardLoss, protestDays } = RULES.fans;

export function moveFans(c: CareerState, abbr: string, by: number) {
  const club = c.clubs[abbr];
  if (club) club.fans = clamp(club.fans + by, 0, 100);
}

/** A new season brings back some hope where it was lost, and some doubt where all went well. */
export function beginAnew(c: CareerState) {
  for (const club of Object.values(c.clubs)) club.fans = round((club.fans + start) / 2);
}

export function fansLabel(fans: number): string {
  if (fans >= high) return 'Empolgada';
  if (fans >= 55) return 'Confiante';
  return fans >= low ? 'Desconfiada' : 'Em protesto';
}

/** After a defeat, fans who have had enough cost the board patience, and now and then protest. */
export function haveEnough(c: CareerState, abbr: string): AmbienceEvent[] {
  const { fans } = c.clubs[abbr]!;
  if (fans >= low) return [];
  movePatience(c, abbr, boardLoss);
  if (waitLeft(c.amb.protest[abbr], protestDays, c.date) > 0) return [];
  c.amb.protest[abbr] = c.date;
  return [{ type: 'protesto', club: abbr, fans }];
}

/** What a finished edition does to the fans: the champion's, and those of early losers. */
export function edition(c: CareerState, comp: Edition) {
  init(c);
  for (const abbr of comp.teams) {
    const place = placement(comp, abbr);
    if (abbr === comp.champion) moveFans(c, abbr, title);
    else if (place >= 5 && place <= 8) moveFans(c, abbr, out);
  }
}
