/** Whether the screens leave out what a small window has no room for. */
export const isNarrow = (width: number, fontScale: number): boolean =>
  width <= 760 || (fontScale >= 1.15 && width <= 900);

/** Tells the styles so, by the system's font scale and the window. */
export function markNarrow(): void {
  const root = document.documentElement;
  const scale = Number(getComputedStyle(root).getPropertyValue('--font-scale')) || 1;
  root.classList.toggle('car-narrow', isNarrow(innerWidth, scale));
}
