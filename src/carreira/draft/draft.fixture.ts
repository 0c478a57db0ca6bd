import { findClub } from '#clubs';
import { makeCareer } from '../career.fixture.ts';
import type { CareerState } from '../state/index.ts';
import * as CarreiraDraft from './index.ts';

/** A career whose clubs have named whom they keep. */
export function protectedCareer(seed = 7): CareerState {
  const c = makeCareer(seed);
  c.draft.season = 0;
  c.date = '2026-01-29';
  CarreiraDraft.protect(c, CarreiraDraft.suggest(c, c.user));
  return c;
}

/** A career on the day of its draft, in which the clubs pick in this order. */
export function liveDraft(order: string[] = [], seed = 7): CareerState {
  const c = protectedCareer(seed);
  c.date = '2026-02-11';
  CarreiraDraft.start(c);
  c.draft.order.splice(0, order.length, ...order);
  return c;
}

export const userClub = (c: CareerState) => findClub(c.world, c.user)!;
