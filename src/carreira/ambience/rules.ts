/** Fans and patience go from 0 to 100, waits are days. */
export const RULES = {
  fans: {
    start: 60,
    win: 3,
    loss: -3,
    title: 12,
    /** For an early exit. */
    out: -4,
    /** Below `low` they protest, from `high` on they are thrilled. */
    low: 35,
    high: 80,
    /** What the board loses in patience when they protest. */
    boardLoss: -2,
    protestDays: 21,
  },
  rival: {
    match: 1,
    /** What a playoff adds to it. */
    playoff: 2,
    transfer: 1,
    /** From here on a pair is a classic, of which a club has only so many. */
    classic: 6,
    classics: 2,
    /** What a classic moves in both squads and on both stands. */
    morale: 2,
    fans: 2,
  },
  /** From `high` morale on he lifts his squad, and below `low` he pulls it down. */
  captain: { high: 65, low: 40, morale: 1, days: 7 },
  talk: { wait: 7, days: 7 },
  scout: { every: 10 },
  /** Games on the bench until an athlete complains, and the wait until he does again. */
  minutes: { games: 3, wait: 30 },
  /** Fans for each place above or below the press's expectation. */
  press: { per: 1.5, max: 8 },
} as const;

/** How a coach can talk to his whole squad. */
export const TALKS = [
  { id: 'elogiar', label: 'Elogiar o trabalho', hint: 'Rende mais depois de vitória' },
  { id: 'cobrar', label: 'Cobrar mais entrega', hint: 'Funciona com o grupo confiante' },
  { id: 'aliviar', label: 'Tirar a pressão', hint: 'Ajuda o grupo abalado' },
  { id: 'focar', label: 'Focar no próximo jogo', hint: 'Efeito pequeno e seguro' },
] as const;
export type TalkTone = (typeof TALKS)[number];
