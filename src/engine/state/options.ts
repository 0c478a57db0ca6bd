import type { Side } from './sides.ts';

/** "play": the person moves an athlete and decides; "coach": he decides; the others: nobody does. */
export type Mode = 'play' | 'coach' | 'watch' | 'auto' | 'sim';

export const ASSIST_MODES = ['manual', 'semi', 'auto'] as const;
export type AssistMode = (typeof ASSIST_MODES)[number];

export interface Assist {
  pass: AssistMode;
  shot: AssistMode;
}

/** How a match is played; everything may be missing. */
export interface EngineOptions {
  seed?: number;
  mode?: Mode;
  userTeam?: Side | null;
  /** Regulation seconds a real second. */
  rate?: number;
  /** In-match injuries, only when exactly true. */
  lesoes?: boolean;
  difficulty?: string;
  assist?: Partial<Assist>;
  /** A training start at 36:00: "shootout", or anything else for the MatchBall. */
  scenario?: string | null;
}
