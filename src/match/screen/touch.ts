import { type Control, isDirection } from '../input/controlTables.ts';
import { giveOrder } from './controls.ts';
import type { MatchScreen } from './matchScreen.ts';

/** The touch button that an event is for; they carry their control's name. */
const buttonOf = ({ target }: Event): HTMLElement | null =>
  target instanceof Element ? target.closest<HTMLElement>('[data-control]') : null;

export function pointerDown(s: MatchScreen, event: PointerEvent): void {
  const button = buttonOf(event);
  if (!button) return;
  event.preventDefault();
  if (!s.match || s.match.session.paused) return;
  const control = button.dataset.control as Control;
  s.controls.held.set(event.pointerId, control);
  // Browsers mark a button as active for the first finger only.
  button.classList.add('is-held');
  try {
    button.setPointerCapture(event.pointerId);
  } catch {
    // The finger is gone already.
  }
  // A shot is charged until the finger comes up.
  if (!isDirection(control) && control !== 'shoot') giveOrder(s, control);
}

export function pointerUp(s: MatchScreen, event: PointerEvent): void {
  if (s.controls.held.get(event.pointerId) === 'shoot') giveOrder(s, 'shoot');
  pointerLost(s, event);
}

export function pointerLost(s: MatchScreen, event: PointerEvent): void {
  s.controls.held.delete(event.pointerId);
  buttonOf(event)?.classList.remove('is-held');
}

/** Buttons also answer to the keyboard and to screen readers, which have no pointer. */
export function clickWithoutPointer(s: MatchScreen, event: MouseEvent): void {
  const control = buttonOf(event)?.dataset.control as Control | undefined;
  if (event.detail === 0 && control && !isDirection(control)) giveOrder(s, control);
}
