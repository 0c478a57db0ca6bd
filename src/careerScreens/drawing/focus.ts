import { isShown } from '#shell';
import type { View } from '../view.ts';

/** What had the focus when something opened over it. */
let opener: Element | null = null;

const focus = (control: Element | null | undefined) =>
  (control as HTMLElement | null | undefined)?.focus({ preventScroll: true });

const controlsOf = (host: HTMLElement) => [...host.querySelectorAll('.car-frame button')];

/** Notes what leads away from the screen that is still drawn, be it over a sheet. */
export function noteFocus(host: HTMLElement, { last, used }: View): void {
  const place = controlsOf(host).indexOf(document.activeElement!);
  if (last && place >= 0) used[last] = place;
}

/** Whoever comes back by keys goes on from there, or from what has taken its place. */
export function restoreFocus(host: HTMLElement, { returned, screen, used }: View): void {
  if (returned) focus(controlsOf(host)[used[screen] ?? -1]);
}

/**
 * Keeps the keys on what lies on top, and gives them back when it closes. `used` had the focus before
 * the same screen was drawn anew: once it is gone or of no use, what the user needs next goes on.
 */
export function followFocus(host: HTMLElement, used: Element | null): void {
  const top = host.querySelector('[aria-modal="true"]');
  if (top) {
    if (top.contains(document.activeElement)) return;
    // Whoever has just come to the career goes on with its top bar.
    opener ??= document.activeElement;
    if (!host.contains(opener)) opener = host.querySelector('[data-focus]');
    focus(top.querySelector('[data-focus]') ?? top.querySelector('button'));
    return;
  }
  if (opener?.isConnected) focus(opener);
  const focused = document.activeElement;
  if (!host.contains(focused) || focused!.matches(':disabled') || !isShown(focused!)) {
    focus(successor(host, opener ?? used) ?? host);
  }
  opener = null;
}

const nameOf = (control: Element | null) => control?.ariaLabel ?? control?.textContent.trim();

/**
 * The control of the same name, or else one beside it; or the screen's way on, and at last the top
 * bar's. Whoever has just gone deeper stays there: a second press must not let the days pass.
 */
function successor(host: HTMLElement, used: Element | null): Element | undefined {
  const controls = [...host.querySelectorAll('button:enabled')].filter(isShown);
  const screen = controls.filter((one) => one.closest('.car-screen'));
  const name = nameOf(used);
  return (
    screen.find((one) => nameOf(one) === name) ??
    screen.find((one) => one.parentElement === used?.parentElement) ??
    screen.find((one) => one.matches('.primary, [data-focus]')) ??
    (used ? undefined : screen.find((one) => !one.closest('.central'))) ??
    controls.find((one) => one.matches('[data-focus]'))
  );
}
