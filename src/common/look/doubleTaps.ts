/** Milliseconds in which a tap may still be meant for what was there before. */
const DOUBLE_TAP = 300;

/** When the newest screen takes taps, in milliseconds of the page's clock. */
let takesTapsFrom = 0;

/** A busy device hands taps over late, when what they would hit has long appeared. */
function refuseEarly(event: MouseEvent): void {
  if (event.detail > 0 && event.timeStamp < takesTapsFrom) event.stopPropagation();
}

/**
 * Keeps a double tap from acting on what its first tap has opened: what has just appeared in `host`
 * takes taps a moment later, and keys at once.
 */
export function holdTaps(host: HTMLElement): void {
  takesTapsFrom = Number(document.timeline.currentTime) + DOUBLE_TAP;
  addEventListener('click', refuseEarly, { capture: true });
  for (const part of host.children) {
    part.animate({ pointerEvents: ['none', 'none'] }, DOUBLE_TAP);
  }
}
