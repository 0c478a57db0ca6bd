import type { DiceValue, MatchView, SecretCardType, Side } from '#engine';

/** A match as television reads it: live, or recorded and shown again. What is missing is nothing. */
export type WatchedView = Partial<Omit<MatchView, 'caps'>> & { replay?: unknown };

/** A played secret card in words; whoever shows it before it is turned gives it away. */
export interface CardDescription {
  /** What it does; a joker's is the card that it became. */
  cardType: SecretCardType;
  joker: boolean;
  jokerAs: SecretCardType | 'steal' | null;
  cardLabel: string;
  cardEffect: string;
  /** The same for large letters: what it is, or what a joker became, and what that does. */
  headline: string;
  does: string;
  /** The club that played it. */
  owner: string;
}

/** What is presented, by kind, with all that it needs to be shown. */
interface Ceremonies {
  opening: object;
  card: CardDescription & { team: Side; cardId: string | null; revealAt: number };
  /** `team` takes the penalty. */
  president: { team: Side; presidentName: string };
  /** So many goals win. */
  matchball: { target: number };
  /** A goal again; whoever recorded it knows what the frames are. */
  replay: { frames?: readonly unknown[]; goalTeam?: Side; scorer?: string; points?: number };
  dice: { value: DiceValue | null; face: number | null; revealAt: number };
}
export type CeremonyKind = keyof Ceremonies;
export type Ceremony<Kind extends CeremonyKind = CeremonyKind> = {
  [K in Kind]: { kind: K } & Ceremonies[K];
}[Kind];

interface Course {
  /** The same as long as the moment lasts. */
  id: number | 'dice';
  /** Real seconds since it began, and in all. */
  time: number;
  duration: number;
  /** The match waits for it. */
  hold: boolean;
  /** It is shown for review, not live. */
  preview?: boolean;
}
export type CeremonyMoment<Kind extends CeremonyKind = CeremonyKind> = Ceremony<Kind> & Course;

/** A ceremony's fields but for its kind, and a course of its own if it has one. */
export type Details<Kind extends CeremonyKind> = Ceremonies[Kind] & Partial<Course>;

/** Seconds until a card is turned. */
export const CARD_REVEAL = 3;

/** What a card or the dice holds may be shown. */
export const isRevealed = (moment: CeremonyMoment): boolean =>
  !('revealAt' in moment) || moment.time >= moment.revealAt;
