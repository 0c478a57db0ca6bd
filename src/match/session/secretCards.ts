import { hashText } from '#common';
import type { SecretCardType } from '#engine';

/** A type listed twice comes twice as often; a draw is a position in this list. */
export const SECRET_DECK: readonly SecretCardType[] = [
  'gol-duplo',
  'gol-duplo',
  'suspensao',
  'penalti-shootout',
  'penalti-shootout',
  'jogador-estrela',
  'jogador-estrela',
  'penalti',
  'penalti-reverso',
  'coringa',
];

/** Deals a card before a match. */
export function drawRandom(): SecretCardType {
  const [draw] = crypto.getRandomValues(new Uint32Array(1));
  return SECRET_DECK[Math.floor((draw! / 2 ** 32) * SECRET_DECK.length)]!;
}

/** The card of a club that was dealt none: always the same for a seed. */
export const drawnCard = (abbr: string, seed: number): SecretCardType =>
  SECRET_DECK[hashText(`${abbr}|${seed}|card`) % SECRET_DECK.length]!;
