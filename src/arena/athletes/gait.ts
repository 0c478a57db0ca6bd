import type { AnimationAction, Object3D } from 'three';
import { clamp } from '#common';
import { GAIT_EXTRA, type GaitName } from '../assetContract.ts';
import type { GaitTable } from './actor.ts';

/** Forward steps from the slowest to the fastest. */
export const GAIT_ORDER = ['Stroll', 'Walk', 'Jog', 'Run', 'Sprint'] as const;

/** m/s up to which somebody stands. */
const STANDS = 0.05;
/** Only this middle share of the way from one gait's speed to the next's mixes them: a pure cycle plants its feet exactly. */
const MIXES = { from: 0.32, share: 0.36 };

/** How much of each clip a speed takes, 0 to 1, and the metres of a cycle. */
export type GaitWeights = Record<'Idle' | (typeof GAIT_ORDER)[number], number> & { stride: number };

export const newGaitWeights = (): GaitWeights => ({
  Idle: 0,
  Stroll: 0,
  Walk: 0,
  Jog: 0,
  Run: 0,
  Sprint: 0,
  stride: 0,
});

/** Writes the weights for a speed in m/s into `of`. */
export function gaitWeights(table: GaitTable, speed: number, of = newGaitWeights()): GaitWeights {
  of.Idle = of.Stroll = of.Walk = of.Jog = of.Run = of.Sprint = 0;
  of.stride = table.Stroll.stride;
  if (speed <= STANDS) {
    of.Idle = 1;
    return of;
  }
  if (speed < table.Stroll.speed) {
    of.Stroll = speed / table.Stroll.speed;
    of.Idle = 1 - of.Stroll;
    // Mixed with standing, a step is as much shorter.
    of.stride *= of.Stroll;
    return of;
  }
  for (let i = 1; i < GAIT_ORDER.length; i++) {
    const lower = GAIT_ORDER[i - 1]!;
    const upper = GAIT_ORDER[i]!;
    const [from, to] = [table[lower], table[upper]];
    if (to.speed <= speed) continue;
    const way = (speed - from.speed) / (to.speed - from.speed);
    const k = clamp((way - MIXES.from) / MIXES.share, 0, 1);
    const share = k * k * (3 - 2 * k);
    of[lower] = 1 - share;
    of[upper] = share;
    of.stride = from.stride + (to.stride - from.stride) * share;
    return of;
  }
  of.Sprint = 1;
  of.stride = table.Sprint.stride;
  return of;
}

/** The steps that a model says it can take; none unless all forward ones are there. */
export function gaitInfo(
  nodes: ReadonlyMap<string, Object3D>,
  actions: ReadonlyMap<string, AnimationAction>,
): GaitTable | null {
  const text: unknown = nodes.get('AthleteRoot')?.userData[GAIT_EXTRA];
  let told: Partial<GaitTable>;
  try {
    told = JSON.parse(String(text));
  } catch {
    return null;
  }
  const table: Partial<GaitTable> = {};
  for (const [name, entry] of Object.entries(told ?? {}) as [GaitName, GaitTable['Walk']][]) {
    const clip = actions.get(name)?.getClip();
    if (clip) table[name] = { ...entry, start: clip.tracks[0]?.times[0] ?? 0 };
  }
  return GAIT_ORDER.every((name) => table[name]) ? (table as GaitTable) : null;
}
