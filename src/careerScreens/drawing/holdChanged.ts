import { holdTaps } from '#look';
import { isUsersTurn } from '../screens/draft/turn.ts';
import type { View } from '../view.ts';

/** What a tap is meant for: when any of it changes, a double tap's second half comes too late. */
const sceneOf = ({ c, screen, dialog, sheet }: View): readonly unknown[] => [
  ...[screen, dialog, sheet],
  ...[c.date, c.market.hour, isUsersTurn(c) && c.draft.cur, c.draft.offer],
];

/** As it was drawn last. */
let scene: readonly unknown[] = [];

/** Keeps a double tap from acting on what its first tap has brought about. */
export function holdChanged(host: HTMLElement, view: View): void {
  const before = scene;
  scene = sceneOf(view);
  if (scene.some((part, i) => part !== before[i])) holdTaps(host);
}
