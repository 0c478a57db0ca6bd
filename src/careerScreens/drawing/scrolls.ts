import type { View } from '../view.ts';

const lists = (host: HTMLElement) => host.querySelectorAll<HTMLElement>('[data-keep-scroll]');

/** Notes how far the lists on view are scrolled. */
export function noteScrolls(host: HTMLElement, { scrolls }: View): void {
  for (const list of lists(host)) scrolls[list.dataset.keepScroll!] = list.scrollTop;
}

/** Whoever comes back to a list finds it where he left it. */
export function restoreScrolls(host: HTMLElement, view: View): void {
  if (!view.returned) return;
  view.returned = false;
  for (const list of lists(host)) list.scrollTop = view.scrolls[list.dataset.keepScroll!] ?? 0;
}
