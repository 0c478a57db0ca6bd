/** Stories that a round may bring. */
export const LIMIT = { gossipPerRound: 3, presidentsPerRound: 2 } as const;
