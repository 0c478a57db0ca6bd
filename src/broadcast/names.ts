import { clubLabel } from '#clubs';
import type { Side } from '#engine';
import type { WatchedView } from './moment.ts';

/** Where a view knows no clubs. */
const CLUBS = ['R8N', 'KIVORA'] as const;

export function clubTag({ teams }: WatchedView, side: Side): string {
  const club = teams?.[side];
  return club ? (clubLabel(club.abbr) || club.name).toUpperCase() : CLUBS[side];
}

/** Both clubs with something between them. */
export const pairing = (view: WatchedView, between = ' × '): string =>
  clubTag(view, 0) + between + clubTag(view, 1);

const athlete = ({ players }: WatchedView, id: string | null | undefined) =>
  players?.find((player) => player.id === id);

/** Empty when there is nobody of that id. */
export const athleteName = (view: WatchedView, id: string | null | undefined): string =>
  athlete(view, id)?.name.toUpperCase() ?? '';

/** Longer names are cut down to the last one. */
const LONGEST_NAME = 18;

/** An athlete on a line of his own: number and name. */
export function playerTag(view: WatchedView, id: string): string {
  const player = athlete(view, id);
  if (!player) return '';
  const name = player.name.trim().toUpperCase();
  const short = name.length > LONGEST_NAME ? name.split(/\s+/).at(-1)! : name;
  return player.number && !player.president ? `${player.number} ${short}` : short;
}

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Seconds as on a stadium's clock. */
export function clock(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds));
  return `${twoDigits(Math.floor(whole / 60))}:${twoDigits(whole % 60)}`;
}
