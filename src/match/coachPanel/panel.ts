import type { CommandKind, LiveMatchStats, Payload, SecretCardType, Side } from '#engine';
import type { SquadPlayer } from '../plan/index.ts';
import type { BoardPhase } from '../plan/tacticsBoard.ts';
import type { SessionAnswer, SessionView } from '../session/matchSession.ts';

export type CoachAnswer = SessionAnswer | { accepted: false; reason: 'no-session' };

/** What the panel knows and does of the match on screen. */
export interface CoachServices {
  command(kind: CommandKind, payload?: Payload): CoachAnswer;
  /** The match as it is now. */
  view(): SessionView | null;
  stats(): LiveMatchStats | null;
  roster(side: Side, name: string): SquadPlayer | null;
  /** Colour of the side's shirts, "#rrggbb". */
  kit(side: Side): string | null;
  isPaused(): boolean;
  /** A card is being played and nobody may know yet which. */
  concealsCard(): boolean;
  onOpen(): void;
}

export type TabName = 'tatica' | 'atletas' | 'troca' | 'numeros';

/** What the person has chosen; he finds it again when he comes back. */
export interface Choices {
  tab: TabName;
  /** The live board's phase, and its athlete. */
  which: BoardPhase;
  player: string | null;
  /** Who is to leave and to enter. */
  out: string | null;
  in: string | null;
  /** What the joker becomes, and whom the card is for. */
  as: SecretCardType | 'steal' | null;
  target: string | null;
  /** Place of the president in his club's list. */
  president: number;
  /** Whose sheet lies over the tabs, and whose did last: the keys go on from him. */
  athlete: string | null;
  seen: string | null;
}

export const newChoices = (): Choices => ({
  tab: 'tatica',
  which: 'withBall',
  player: null,
  out: null,
  in: null,
  as: null,
  target: null,
  president: 0,
  athlete: null,
  seen: null,
});

/** An order to the match, and what the person reads once it is carried out. */
export interface Order {
  kind: CommandKind;
  payload: Payload;
  done: string;
}

/** What all parts of the panel work with. The person's side is 0. */
export interface Panel {
  readonly services: CoachServices;
  readonly view: SessionView;
  readonly choices: Choices;
  /** What waits for the match to go on. */
  readonly waiting: readonly Order[];
  /** The match in numbers, as of a moment ago. */
  stats(): LiveMatchStats | null;
  choose(patch: Partial<Choices>): void;
  /** Answers whether the match took the order. */
  send(order: Order): boolean;
}
