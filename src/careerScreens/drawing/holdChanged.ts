import { holdPresses } from '#look';
import { isUsersTurn } from '../screens/draft/turn.ts';
import type { View } from '../view.ts';

/** What a press is meant for: when any of it changes, a second one comes too late. */
const sceneOf = ({ c, screen, dialog, sheet, tslot }: View): readonly unknown[] => [
  ...[screen, dialog, sheet, tslot === null],
  ...[c.date, c.market.hour, isUsersTurn(c) && c.draft.cur, c.draft.offer],
];

/** As it was drawn last. */
let scene: readonly unknown[] = [];

/** Keeps a second press from acting on what the first has brought about. */
export function holdChanged(view: View): void {
  const before = scene;
  scene = sceneOf(view);
  if (scene.some((part, i) => part !== before[i])) holdPresses();
}
