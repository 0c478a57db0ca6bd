/** What the match screen publishes. */
export interface MatchScreen {
  /** A match runs on screen. */
  inMatch(): boolean;
  /** The match has ended and its result is being presented. */
  ended(): boolean;
  isPaused(): boolean;
  pause(): void;
  resume(): void;
}

declare module '#common' {
  interface Modules {
    VelboApp: MatchScreen;
  }
}
