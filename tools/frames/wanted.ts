import type { MatchEvent } from '#engine';

/** A moment of a match. */
export interface Wanted {
  /** A staged play, a ceremony, or a kind of event that a match is searched for. */
  subject: string;
  /** What the event's fields must be, and how many such events are passed over. */
  where: Record<string, string>;
  skip: number;
  seed: number;
  /** Abbreviations of the clubs in a match; none: the game's first pairing. */
  pair: readonly string[] | null;
}

/** The event that is wanted, if it has happened. */
export const findEvent = (
  events: readonly MatchEvent[],
  { subject, where, skip }: Wanted,
): MatchEvent | undefined =>
  events.filter(
    (event) =>
      event.kind === subject &&
      Object.entries(where).every(([key, value]) => String(event[key as 'kind']) === value),
  )[skip];

export const missing = ({ subject }: Wanted): Error =>
  new Error(`This match has no such "${subject}"; try another seed.`);
