/** Milliseconds in which a tap may still be meant for what was there before. */
const DOUBLE_TAP = 300;

/** When the newest screen takes taps, in milliseconds of the events' clock. */
let takesTapsFrom = 0;

/** Whether a press came before its target could be seen; a busy device hands it over late. */
export const isTooEarly = ({ timeStamp }: Event): boolean => timeStamp < takesTapsFrom;

function refuseEarly(event: MouseEvent): void {
  if (event.detail > 0 && isTooEarly(event)) event.stopPropagation();
}

/**
 * Keeps a double tap from acting on what its first tap has opened: what has just appeared in `host`
 * takes taps a moment later, and keys at once, unless it asks `isTooEarly`.
 */
export function holdTaps(host: HTMLElement): void {
  const now = new Event('now').timeStamp;
  takesTapsFrom = now + DOUBLE_TAP;
  // Animations go by a clock that stands still while a slow device draws.
  const late = Math.max(0, now - Number(document.timeline.currentTime));
  addEventListener('click', refuseEarly, { capture: true });
  for (const part of host.children) {
    part.animate({ pointerEvents: ['none', 'none'] }, DOUBLE_TAP + late);
  }
}
