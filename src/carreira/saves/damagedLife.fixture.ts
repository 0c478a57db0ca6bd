import { store } from '#common';
import * as Carreira from '../career.ts';
import { makePlayer, playUntil } from '../player.fixture.ts';
import { damage } from './damage.fixture.ts';

const { KEY, advance, isCareer, load } = Carreira;

/** A first day, a League under way, a window after one, and a try-out before the third draft. */
const MOMENTS: readonly Parameters<typeof playUntil>[0][] = [
  () => true,
  ({ date }) => date > '2026-03-20',
  (c) => c.season === 2 && c.comp.kind === 'cup' && Carreira.M.windowNow(c) !== null,
  ({ season, draft }) => season === 3 && draft.stage === 'mercato',
];
const texts: string[] = [];

/** The career of a moment with one value damaged, as a save opens it; none when it doesn't. */
export function openDamaged(seed: number) {
  const moment = seed % MOMENTS.length;
  texts[moment] ??= JSON.stringify(playUntil(MOMENTS[moment]!));
  const { text, what } = damage(texts[moment], seed);
  store.set(`${KEY}.slot.damaged`, text);
  return { c: load('damaged'), what };
}

/** More stops than any season has. */
const MOST = 400;

/** Plays on for a season; answers what breaks, if anything does. */
export function playDamaged(seed: number): string | null {
  const { c, what } = openDamaged(seed);
  if (!c) return null;
  const act = makePlayer(seed);
  const { season } = c;
  try {
    for (let stop = 0; c.season === season; stop++) {
      if (stop > MOST) throw new Error(`It never ends: ${c.date}`);
      advance(c);
      act(c);
    }
    return isCareer(c) ? null : `${what}: its save is refused`;
  } catch (error) {
    return `${what}: ${c.date} ${(error as Error).stack}`;
  }
}
