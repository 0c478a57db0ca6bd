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

/** Lets the arrow keys move the focus between the controls of `host`, as they lie on the screen. */
export function followArrowKeys(host: HTMLElement): void {
  host.addEventListener('keydown', (event) => {
    const step = STEPS[event.key];
    // With another key they belong to the browser.
    if (!step || event.altKey || event.ctrlKey || event.metaKey) return;
    const [x, y] = centre(event.target as Element);
    const distance = (control: Element): number => {
      const [toX, toY] = centre(control);
      const [dx, dy] = [toX - x, toY - y];
      const ahead = dx * step[0] + dy * step[1];
      const aside = Math.abs(dx * step[1]) + Math.abs(dy * step[0]);
      return ahead > 1 ? ahead + ASIDE * aside : Number.POSITIVE_INFINITY;
    };
    const [nearest] = [...host.querySelectorAll<HTMLElement>('button:enabled, a')]
      .map((control) => ({ control, distance: distance(control) }))
      .sort((a, b) => a.distance - b.distance);
    if (!nearest || nearest.distance === Number.POSITIVE_INFINITY) return;
    event.preventDefault();
    nearest.control.focus();
  });
}
