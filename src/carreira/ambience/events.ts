/** What happened around the clubs, for the career's core to tell. */
export type AmbienceEvent =
  /** The winner and the loser of the game that made their pair a classic; the pair's rivalry. */
  | { type: 'classico-nasce'; a: string; b: string; v: number }
  /** A classic was played. */
  | { type: 'classico'; w: string; l: string }
  | { type: 'protesto'; club: string; fans: number }
  /** The user's captain `old` left, and `nome` took over. */
  | { type: 'capitao-saiu'; club: string; old: string; nome: string };
