export const RULES = {
  /** Of a game; there are no draws. */
  points: { win: 1, loss: 0 },
  playoffTeams: 7,
  /** A board's patience, 0 to 100, and what moves it. */
  board: { start: 60, win: 5, loss: -8, seasonBottom: -30, seasonTop: 25, dismissAt: 0 },
  /** The clubs that may offer a dismissed coach a job, counted from the bottom, and how many do. */
  offers: { pool: 4, count: 2 },
  /** What a board asks of a League, hardest first; `max` is the worst place that meets it. */
  boardGoals: [
    { kind: 'title', text: 'Ser campeão', max: 1 },
    { kind: 'playoffs', text: 'Chegar aos playoffs', max: 4 },
    { kind: 'top6', text: 'Terminar entre os seis primeiros', max: 6 },
    { kind: 'survive', text: 'Não terminar entre os dois últimos', max: 8 },
  ],
} as const;
