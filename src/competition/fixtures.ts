import type { Edition, Fixture } from './records.ts';

export const winnerOf = ({ home, away, result }: Fixture): string | null =>
  result ? [home, away][result.winner]! : null;

export const loserOf = ({ home, away, result }: Fixture): string | null =>
  result ? [away, home][result.winner]! : null;

export const isPlayed = ({ result }: Fixture): boolean => result !== null;

export const involves = ({ home, away }: Fixture, abbr: string): boolean =>
  home === abbr || away === abbr;

/** Whom a club of the game plays against. */
export const opponentIn = ({ home, away }: Fixture, abbr: string): string =>
  home === abbr ? away : home;

/** All other games belong to a round. */
export const isPlayoff = ({ round }: Pick<Fixture, 'round'>): boolean => round === undefined;

/** In the order of play. */
export const allFixtures = ({ rounds, playoffs }: Edition): Fixture[] => [
  ...rounds.flat(),
  ...playoffs.qf,
  ...playoffs.sf,
  ...playoffs.final,
];

export const findFixture = (edition: Edition, id: string): Fixture | undefined =>
  allFixtures(edition).find((fixture) => fixture.id === id);
