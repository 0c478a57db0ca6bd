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
export function followFocus(host: HTMLElement, view: View, used: Element | null): void {
  const top = host.querySelector('[aria-modal="true"]');
  if (top) {
    if (top.contains(document.activeElement)) return;
    // What has led to it may be gone by now.
    opener ??= used ?? document.activeElement;
    focus(top.querySelector('[data-focus]') ?? top.querySelector('button'));
    return;
  }
  if (opener?.isConnected) focus(opener);
  const focused = document.activeElement;
  if (!host.contains(focused) || focused!.matches(':disabled') || !isShown(focused!)) {
    focus(successor(host, view, opener ?? used) ?? host);
  }
  opener = null;
}

const nameOf = (control: Element | null) => control?.ariaLabel ?? control?.textContent.trim();

/**
 * A control beside it, or else the one of the same name; the screen's way on, or what has taken its place.
 * Answers and the hub lead on to the days; anywhere else a second press must not let them pass.
 */
function successor(
  host: HTMLElement,
  { screen, used: places }: View,
  used: Element | null,
): Element | undefined {
  const all = controlsOf(host);
  const usable = all.filter((one) => isShown(one) && !one.matches(':disabled'));
  const own = usable.filter((one) => one.closest('.car-screen'));
  // Another screen or subject is begun at its top.
  const begins = !used?.matches('button') || used.closest('.car-screen')?.isConnected === false;
  if (used?.matches('[data-opt]') || (begins && screen === 'central')) {
    return usable.find((one) => one.matches('[data-focus]')) ?? own[0];
  }
  const place = begins ? 0 : places[screen]!;
  const name = nameOf(used);
  return (
    own.find((one) => one.parentElement === used?.parentElement) ??
    own.find((one) => nameOf(one) === name) ??
    own.find((one) => one.matches('.primary, [data-focus]')) ??
    own.find((one) => all.indexOf(one) >= place) ??
    own.at(-1) ??
    usable.find((one) => one.matches('[data-back]'))
  );
}
