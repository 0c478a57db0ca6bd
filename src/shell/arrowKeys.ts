const WAYS: Readonly<Record<string, readonly [axis: 'x' | 'y', sign: 1 | -1]>> = {
  ArrowUp: ['y', -1],
  ArrowRight: ['x', 1],
  ArrowDown: ['y', 1],
  ArrowLeft: ['x', -1],
};

interface Span {
  middle: number;
  half: number;
}

function spans(element: Element): Record<'x' | 'y', Span> {
  const { x, y, width, height } = element.getBoundingClientRect();
  return {
    x: { middle: x + width / 2, half: width / 2 },
    y: { middle: y + height / 2, half: height / 2 },
  };
}

/** Pixels between two spans; below 0 where they overlap. */
const gap = (a: Span, b: Span): number => Math.abs(a.middle - b.middle) - a.half - b.half;

/** Pixels by which neighbours may overlap. */
const OVERLAP = 2;
/** How much further a control seems for each pixel that it lies aside: sideways keeps to the line. */
const ASIDE = { x: 30, y: 3 };

/** Whether it has a place on the screen; Safari before 17.4 has no `checkVisibility`. */
export const isShown = (element: Element): boolean => element.getClientRects().length > 0;

/** With one of these held, a key belongs to the browser. */
export const isShortcut = ({ altKey, ctrlKey, metaKey }: KeyboardEvent): boolean =>
  altKey || ctrlKey || metaKey;

/**
 * Has an arrow key move the focus to the next control of `host` that way, as they lie on the screen.
 * Answers whether there was one.
 */
export function moveFocus(host: HTMLElement, event: KeyboardEvent): boolean {
  const from = event.target as Element;
  const way = Object.hasOwn(WAYS, event.key) && WAYS[event.key];
  // A list of choices has its own use for them.
  if (!way || isShortcut(event) || from.matches('select')) return false;
  const controls = [...host.querySelectorAll<HTMLElement>('button:enabled, a')].filter(
    (control) => isShown(control) && !control.closest('[inert]'),
  );
  if (from === host) {
    const first = controls.find((control) => control.matches('[data-focus]')) ?? controls[0];
    first?.focus();
    return first !== undefined;
  }

  const [axis, sign] = way;
  const across = axis === 'x' ? 'y' : 'x';
  const here = spans(from);
  const distance = (control: Element): number => {
    const there = spans(control);
    const ahead = sign * (there[axis].middle - here[axis].middle);
    const aside = Math.max(0, gap(here[across], there[across]));
    // Up and down lead to any other line.
    const offLine = axis === 'x' && aside > 2 * here.y.half;
    if (ahead < 0 || offLine || gap(here[axis], there[axis]) < -OVERLAP) {
      return Number.POSITIVE_INFINITY;
    }
    return Math.round(ahead + ASIDE[axis] * aside);
  };
  const [nearest] = controls
    .map((control) => ({ control, distance: distance(control) }))
    .sort((a, b) => a.distance - b.distance);
  if (!nearest || nearest.distance === Number.POSITIVE_INFINITY) return false;
  nearest.control.focus();
  return true;
}

/**
 * Keeps the keys with `host` during a change: what has the focus may be gone then, or of no use any
 * more, and its neighbour goes on.
 */
export function keepFocus(host: HTMLElement, change: () => void): void {
  // What a change disables may lose the focus at once.
  const had = document.activeElement;
  change();
  const has = document.activeElement;
  if (host.contains(has) && !has!.matches(':disabled')) return;
  const neighbour =
    host.contains(had) && had!.parentElement!.querySelector<HTMLElement>('button:enabled');
  (neighbour || host).focus({ preventScroll: true });
}
