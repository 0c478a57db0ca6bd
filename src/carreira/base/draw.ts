import { hashText } from '#common';
import type { CareerState } from '../state/index.ts';

/**
 * The chance of one event, in [0, 1): always the same for the same career and key, whatever else is
 * drawn.
 */
export const rnd = ({ seed }: Pick<CareerState, 'seed'>, ...key: (string | number)[]): number =>
  hashText(`${seed}:at:${key.join(':')}`) / 2 ** 32;
