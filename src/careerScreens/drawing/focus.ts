import { keepFocus } from '#shell';

/** What had the focus when something opened over it. */
let opener: HTMLElement | null = null;

/** Keeps the keys on what lies on top, and gives them back when it closes. */
export function followFocus(host: HTMLElement): void {
  const top = host.querySelector<HTMLElement>('[aria-modal="true"]');
  const focused = document.activeElement;
  if (top && !top.contains(focused)) {
    opener ??= focused as HTMLElement | null;
    const first = top.querySelector<HTMLElement>('[data-focus]') ?? top.querySelector('button');
    first?.focus({ preventScroll: true });
  } else if (!top && opener) {
    if (opener.isConnected) opener.focus({ preventScroll: true });
    opener = null;
  }
  keepFocus(host);
}
