/** Whether the screens leave out what a small window has no room for. */
export const isNarrow = (width: number, fontScale: number): boolean =>
  width <= 760 || (fontScale >= 1.15 && width <= 900);

/** Tells the styles so, by the system's font scale and by what notches leave of the window. */
export function markNarrow(): void {
  const root = document.documentElement;
  const styles = getComputedStyle(root);
  const read = (name: string) => Number.parseFloat(styles.getPropertyValue(name)) || 0;
  const scale = read('--font-scale') || 1;
  const width = innerWidth - read('--safe-left') - read('--safe-right');
  // Letters grow with the window's shorter side: a tablet held upright has no more room than a phone.
  const growth = read('font-size') / 16 / Math.min(scale, 1.25);
  root.classList.toggle('car-narrow', isNarrow(width / growth, scale));
}
