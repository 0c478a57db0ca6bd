/** The bridge that the native app shell puts into the page. */
interface NativeBridge {
  /** Absent in shells that only run natively. */
  isNativePlatform?: () => boolean;
}

export function inNativeShell(): boolean {
  try {
    const bridge = (globalThis as { TorvaneNative?: NativeBridge }).TorvaneNative;
    return bridge !== undefined && (bridge.isNativePlatform?.() ?? true);
  } catch {
    return false;
  }
}

/** Pen phones and emulators report a fine pointer, so the coarse test alone would miss them. */
export function isTouchDevice(): boolean {
  return (
    inNativeShell() ||
    matchMedia('(pointer: coarse)').matches ||
    (navigator.maxTouchPoints > 0 && !matchMedia('(any-hover: hover)').matches)
  );
}

/** A touch device held in the hand: its shorter side measures at most 600 px. */
export function isPhone(): boolean {
  return isTouchDevice() && Math.min(innerWidth, innerHeight) <= 600;
}

/** Tells the page's styles what they are shown on. */
export function markDevice(): void {
  const { classList } = document.documentElement;
  const phone = isPhone();
  classList.toggle('touch', isTouchDevice());
  classList.toggle('phone', phone);
  classList.toggle('portrait', phone && innerHeight > innerWidth);
  if (inNativeShell()) classList.add('native-app');
}

/** Tells the page's styles how large the user wants his letters; the native shell does so itself. */
export function markFontScale(): void {
  if (inNativeShell()) return;
  const root = document.documentElement;
  root.style.fontSize = 'medium';
  const size = Number.parseFloat(getComputedStyle(root).fontSize);
  root.style.fontSize = '';
  root.style.setProperty('--font-scale', String(size / 16));
}
