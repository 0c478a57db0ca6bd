import { store } from '#common';
import type { KeyAction } from './controlTables.ts';

/** Whether the keyboard legend is spelled out, and why. */
export interface Legend {
  open: boolean;
  /** The person opened or closed it himself, now or in an earlier visit. */
  chosen: boolean;
  /** When the match began, in milliseconds of the page's clock. */
  since: number;
  /** Actions that he has used since. */
  used: Set<KeyAction>;
}

const STORED = 'velboNimbra.controls';
/** Milliseconds after which everybody has read it. */
const READ = 12_000;
/** Who has used these needs it no more. */
const BASICS: readonly KeyAction[] = [
  'ACTION_SWITCH',
  'ACTION_DRIBBLE',
  'ACTION_PASS',
  'ACTION_SHOOT',
];

export function readLegend(): Legend {
  const stored = store.get(STORED);
  const chosen = stored === 'full' || stored === 'compact';
  return { open: stored !== 'compact', chosen, since: 0, used: new Set() };
}

/** For a match that begins. */
export function startLegend(legend: Legend, now: number): void {
  legend.open ||= !legend.chosen;
  legend.since = now;
  legend.used.clear();
}

export function toggleLegend(legend: Legend): void {
  legend.open = !legend.open;
  legend.chosen = true;
  store.set(STORED, legend.open ? 'full' : 'compact');
}

/** Closes it by itself once it is known, unless the person wants it open. */
export function foldLegend(legend: Legend, now: number): void {
  if (legend.chosen || !legend.open) return;
  const known = BASICS.every((action) => legend.used.has(action));
  if (known || now - legend.since >= READ) legend.open = false;
}
