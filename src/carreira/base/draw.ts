import { hashText } from '#common';
import type { CareerState } from '../state/index.ts';

/**
 * Spreads values from 0 to 1 that are neighbours (the finaliser of MurmurHash3): hashes of texts that
 * differ only at their end barely differ themselves.
 */
export function spread(value: number): number {
  let hash = Math.floor(value * 2 ** 32);
  hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

/**
 * The chance of one event, in [0, 1): always the same for the same career and key, whatever else is
 * drawn. The key names the event among all of the career.
 */
export const rnd = ({ seed }: Pick<CareerState, 'seed'>, ...key: (string | number)[]): number =>
  spread(hashText(`${seed}:at:${key.join(':')}`) / 2 ** 32);
