import type { Position } from '#clubs';
import { RULES as ATHLETES } from '../athletes/index.ts';

export const RULES = {
  /** Month and day. */
  dates: { protect: '01-29', draft: '02-11' },
  /** Draft athletes whom a club keeps, and how many it may have after the draft. */
  protect: 3,
  slots: 6,
  rounds: 3,
  /** Prospects a season, the least and the most that they score, and their ages. */
  generated: 10,
  score: [8, 14],
  age: [17, 21],
  /** What every roster must have once the picks are over. */
  targets: { GOL: 2, ZAG: 1, MEI: 1, ATA: 1 } satisfies Record<Position, number>,
  thirteenth: ATHLETES.thirteenth,
  wildcard: {
    /** Chance that an athlete doesn't want to be one today. */
    refuse: 0.15,
    /** He always wants to from this score on, or with such a mean rating in so many matches. */
    wantScore: 17,
    wantMatches: 3,
    wantAvg: 8.2,
  },
  pick: {
    /** Worth of the first pick and of the last. */
    top: 150_000,
    bottom: 5000,
    /** Factors on the difference, when the user moves up and when a club pays him for it. */
    premium: 1.25,
    cpuOffer: 1.1,
  },
  /** Points that a mean rating in the try-out adds to a score, per point above `mid`. */
  tryout: { mid: 6.5, k: 0.35, min: -0.8, max: 1.2 },
} as const;
