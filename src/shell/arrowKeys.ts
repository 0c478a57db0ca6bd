const STEPS: Readonly<Record<string, readonly [x: number, y: number]>> = {
  ArrowUp: [0, -1],
  ArrowRight: [1, 0],
  ArrowDown: [0, 1],
  ArrowLeft: [-1, 0],
};

/** How much further a control seems that is not straight ahead. */
const ASIDE = 3;

function centre(element: Element): [x: number, y: number] {
  const { x, y, width, height } = element.getBoundingClientRect();
  return [x + width / 2, y + height / 2];
}

/** With one of these held, a key belongs to the browser. */
export const isShortcut = ({ altKey, ctrlKey, metaKey }: KeyboardEvent): boolean =>
  altKey || ctrlKey || metaKey;

/**
 * Has an arrow key move the focus to the next control of `host` that way, as they lie on the screen.
 * Answers whether there was one.
 */
export function moveFocus(host: HTMLElement, event: KeyboardEvent): boolean {
  const step = STEPS[event.key];
  const from = event.target as Element;
  // A list of choices has its own use for them.
  if (!step || isShortcut(event) || from.matches('select')) return false;
  const [x, y] = centre(from);
  const distance = (control: Element): number => {
    const [toX, toY] = centre(control);
    const [dx, dy] = [toX - x, toY - y];
    const ahead = dx * step[0] + dy * step[1];
    const aside = Math.abs(dx * step[1]) + Math.abs(dy * step[0]);
    return ahead > 1 ? ahead + ASIDE * aside : Number.POSITIVE_INFINITY;
  };
  const [nearest] = [...host.querySelectorAll<HTMLElement>('button:enabled, a')]
    .filter((control) => control.checkVisibility() && !control.closest('[inert]'))
    .map((control) => ({ control, distance: distance(control) }))
    .sort((a, b) => a.distance - b.distance);
  if (!nearest || nearest.distance === Number.POSITIVE_INFINITY) return false;
  nearest.control.focus();
  return true;
}
