/** Whether the screens leave out what a small window has no room for. */
export const isNarrow = (width: number, fontScale: number): boolean =>
  width <= 760 || (fontScale >= 1.15 && width <= 900);

/** Tells the styles so, by the system's font scale and by what notches leave of the screens' host. */
export function markNarrow(host: HTMLElement): void {
  const root = document.documentElement;
  const styles = getComputedStyle(root);
  const { paddingLeft, paddingRight } = getComputedStyle(host);
  const scale = Number.parseFloat(styles.getPropertyValue('--font-scale')) || 1;
  const width = innerWidth - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight);
  // Letters grow with the window's shorter side: a tablet held upright has no more room than a phone.
  const growth = Number.parseFloat(styles.fontSize) / 16 / Math.min(scale, 1.25);
  root.classList.toggle('car-narrow', isNarrow(width / growth, scale));
}
