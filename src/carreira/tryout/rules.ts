import type { Position } from '#clubs';

export const RULES = {
  /** Month and day of each team's games. */
  days: ['02-02', '02-06'],
  /** What the teams are called. */
  letters: ['A', 'B', 'C', 'D', 'E', 'F', 'G', 'H', 'I', 'J'],
  /** Athletes for each team, and the least and the most teams. */
  perTeam: 10,
  teams: [4, 10],
  /** Who sits on the bench of a game in the arena. */
  bench: 6,
  lineup: { GOL: 1, ZAG: 2, MEI: 3, ATA: 1 } satisfies Record<Position, number>,
  /** With fewer there are no games. */
  min: { players: 28, keepers: 1 },
} as const;
