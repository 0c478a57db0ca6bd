import { type Control, isDirection } from '../input/controlTables.ts';
import { giveOrder } from './controls.ts';
import type { MatchScreen } from './matchScreen.ts';

/** The touch button that an event is for; they carry their control's name. */
const buttonOf = ({ target }: Pick<Event, 'target'>): HTMLElement | null =>
  target instanceof Element ? target.closest<HTMLElement>('[data-control]') : null;

/** Lights up what is held: browsers mark a button as active for the first finger only. */
function light({ controls, host }: MatchScreen): void {
  const held = new Set<string | undefined>(controls.held.values());
  for (const button of host.querySelectorAll<HTMLElement>('[data-control]')) {
    button.classList.toggle('is-held', held.has(button.dataset.control));
  }
}

export function pointerDown(s: MatchScreen, event: PointerEvent): void {
  const button = buttonOf(event);
  if (!button) return;
  event.preventDefault();
  if (!s.match || s.match.session.paused) return;
  const control = button.dataset.control as Control;
  s.controls.held.set(event.pointerId, control);
  light(s);
  try {
    button.setPointerCapture(event.pointerId);
  } catch {
    // The finger is gone already.
  }
  // A shot is charged until the finger comes up.
  if (!isDirection(control) && control !== 'shoot') giveOrder(s, control);
}

/** A thumb slides from one direction to the next, while the first one's button has its pointer. */
export function pointerMove(s: MatchScreen, event: PointerEvent): void {
  const { held } = s.controls;
  const last = held.get(event.pointerId);
  if (!last || !isDirection(last)) return;
  const target = document.elementFromPoint(event.clientX, event.clientY);
  const next = buttonOf({ target })?.dataset.control as Control | undefined;
  if (!next || next === last || !isDirection(next)) return;
  held.set(event.pointerId, next);
  light(s);
}

export function pointerUp(s: MatchScreen, event: PointerEvent): void {
  if (s.controls.held.get(event.pointerId) === 'shoot') giveOrder(s, 'shoot');
  pointerLost(s, event);
}

export function pointerLost(s: MatchScreen, event: PointerEvent): void {
  s.controls.held.delete(event.pointerId);
  light(s);
}

/** Buttons also answer to the keyboard and to screen readers, which have no pointer. */
export function clickWithoutPointer(s: MatchScreen, event: MouseEvent): void {
  const control = buttonOf(event)?.dataset.control as Control | undefined;
  if (event.detail === 0 && control && !isDirection(control)) giveOrder(s, control);
}
