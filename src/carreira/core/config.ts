/** The career's own figures; money in whole reais. */
export const CONFIG = Object.freeze({
  /** Points of a squad's morale. */
  morale: { base: 60, win: 6, loss: -5, matchballWin: 2, shootoutWin: 3 },
  economy: {
    /** Of a season, before the share for last League's place. */
    sponsor: 900_000,
    sponsorBonusPlayoffs: 150_000,
    sponsorBonusTitle: 300_000,
    sponsorByPlace: [1.2, 1.15, 1.1, 1.05, 1, 1, 0.95, 0.9, 0.85, 0.8],
    win: 25_000,
    challengerWin: 20_000,
    leaguePlace: [
      1_000_000, 600_000, 350_000, 350_000, 200_000, 200_000, 200_000, 80_000, 80_000, 80_000,
    ],
    /** By the worst place that still gets it. */
    cupPlace: { 1: 800_000, 2: 400_000, 3: 200_000, 5: 100_000, 8: 40_000 },
    /** Of the sponsorship, one a round. */
    installments: 14,
  },
  /** Days before a match on which a migrated career begins, and between League and Cup. */
  calendar: { daysBefore: 2, cupGapDays: 14 },
  advanceMaxDays: 21,
  /** Coaches of clubs that have none of their own. */
  genericCoaches: [
    'Anselmo Prado',
    'Célio Brandão',
    'Dirceu Montes',
    'Ivo Salgueiro',
    'Nestor Quirino',
    'Raul Figueira',
  ],
});
