import { curve } from './curve.ts';
import { type Pose, STANDING } from './pose.ts';

/** A moment of a movement; what it doesn't name passes through from the key before to the one after. */
export type Key = { at: number } & Partial<Pose>;

export interface Movement {
  keys: readonly Key[];
  /** Seconds that chest, head and arms come after the hips. */
  lag?: number;
}

const LATE = ['chest', 'head', 'armL', 'armR', 'handL', 'handR'];

/** The pose at each time of a movement; parts that no key names stand. */
export function movement({ keys, lag = 0 }: Movement): (time: number) => Pose {
  const end = keys.at(-1)!.at;
  const parts = (Object.keys(STANDING) as (keyof Pose)[]).map((part) => {
    const named = keys.filter((key) => key[part] !== undefined);
    if (!named.length) return [part, () => STANDING[part]] as const;
    const curves = STANDING[part].map((_, i) =>
      curve(named.map((key) => [key.at, key[part]![i]!] as const)),
    );
    // Nothing is late at the beginning and at the end: other clips join on there.
    const late = LATE.includes(part) ? lag : 0;
    const when = (time: number) => time - late * Math.min(1, 8 * time, 8 * (end - time));
    return [part, (time: number) => curves.map((of) => of(when(time)))] as const;
  });
  return (time) =>
    Object.fromEntries(parts.map(([part, of]) => [part, of(time)])) as unknown as Pose;
}

/** Keys of one movement in order of time; those of the same time become one. */
export function merge(...lists: Key[][]): Key[] {
  const byTime = new Map<number, Key>();
  for (const key of lists.flat()) {
    const at = Math.round(key.at * 1e4) / 1e4;
    byTime.set(at, { ...byTime.get(at), ...key, at });
  }
  return [...byTime.values()].sort((a, b) => a.at - b.at);
}

const LEGS = 0.98;

/** Hips of a jump that leaves the ground at `from` and is at its top, `rise` higher, at `top`. */
export const jump = (from: number, top: number, rise: number): Key[] =>
  [-1, -0.66, -0.33, 0, 0.33, 0.66, 1].map((share) => ({
    at: top + share * (top - from),
    hips: [0, LEGS + rise * (1 - share * share), 0],
  }));
