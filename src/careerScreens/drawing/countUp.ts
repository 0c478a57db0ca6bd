import { FORMATS } from '../parts/counting.ts';
import type { View } from '../view.ts';

/** Milliseconds. */
const NEWS = 700;
const CHANGE = 600;

/** Lets numbers run from what was last shown under their keys to what they are. */
export function countUp(host: HTMLElement, { counts }: View): void {
  const calm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  for (const element of host.querySelectorAll<HTMLElement>('[data-count]')) {
    const { count: key = '', v, f, from0 } = element.dataset;
    const target = Number(v);
    const start = counts[key] ?? (from0 === undefined ? target : 0);
    counts[key] = target;
    if (calm || start === target || !Number.isFinite(target - start)) continue;
    run(
      element,
      start,
      target,
      FORMATS[f as keyof typeof FORMATS],
      from0 === undefined ? CHANGE : NEWS,
    );
  }
}

function run(
  element: HTMLElement,
  start: number,
  target: number,
  format: (value: number) => string,
  duration: number,
): void {
  const began = performance.now();
  const step = (now: number) => {
    // Another number has taken its place.
    if (!element.isConnected || Number(element.dataset.v) !== target) return;
    const share = Math.min(1, Math.max(0, now - began) / duration);
    const eased = 1 - (1 - share) ** 3;
    element.textContent = format(start + (target - start) * eased);
    if (share < 1) requestAnimationFrame(step);
  };
  step(began);
}
