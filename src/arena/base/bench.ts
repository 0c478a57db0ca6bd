import type { MatchView, ViewPlayer } from '#engine';

/** The benches beside the far touchline; the furniture and the reserves both go by this. */
export const BANCO = Object.freeze({
  Z: -17.2,
  /** From the halfway line to the middle of each bench. */
  X: 11,
  /** From seat to seat. */
  PASSO: 0.9,
  LUGARES: 5,
  /** Height at which a sitting figure is placed. */
  ALTURA: -0.06,
});
/** Height of the seats. */
export const BANCO_ASSENTO = 0.46;

export interface Seat {
  readonly x: number;
  readonly z: number;
  /** Heading; 0 looks at the pitch. */
  readonly olhando: number;
}

const seats = (middle: number): readonly Seat[] =>
  Array.from({ length: BANCO.LUGARES }, (_, i) => ({
    x: middle + (i - 2) * BANCO.PASSO,
    z: BANCO.Z,
    olhando: 0,
  }));
const LEFT = seats(-BANCO.X);
const RIGHT = seats(BANCO.X);

/** The seat of a reserve, or null: his club has five, on the side that it defends. */
export function lugarNoBanco(player: ViewPlayer, view: MatchView): Seat | null {
  let place = 0;
  for (const other of view.players) {
    if (other.id === player.id) break;
    if (other.team === player.team && !other.president && !other.active) place++;
  }
  // In the shootout both sides attack the same goal; the benches are told apart by the first one.
  const left = view.dir[0] > 0 === (player.team === 0);
  return (left ? LEFT : RIGHT)[place] ?? null;
}
