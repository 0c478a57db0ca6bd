import { round } from '#common';
import type { HeardView, Sound } from './sound.ts';

const LONGEST = 600;

/** The page's address asks for a record of all that sounds. */
export const isTraced = (query: string): boolean => /[?&](debug|audiotrace)=1\b/.test(query);

export function note({ trace, graph }: Sound, som: string, details?: object): void {
  if (!trace) return;
  trace.push({ som, t: round(graph.context.currentTime, 3), ...details });
  if (trace.length > LONGEST) trace.shift();
}

export const elapsed = (view: HeardView | null | undefined): number | null =>
  view ? round(view.elapsed, 3) : null;
