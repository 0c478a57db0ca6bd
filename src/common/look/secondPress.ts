/** Milliseconds in which a press may still be meant for what was there before. */
const SECOND_PRESS = 300;

/** When what is on view takes presses, in milliseconds of the events' clock. */
let takesPressesFrom = 0;

/** Other keys, and those that steer a match, are never held back. */
const pressesButton = ({ key, target }: KeyboardEvent): boolean =>
  (key === 'Enter' || key === ' ') && target instanceof HTMLButtonElement;

/** A press that came before its target could be seen does nothing; a busy device hands it over late. */
function refuseEarly(event: MouseEvent | KeyboardEvent): void {
  // A key's own click has no detail.
  const isPress = event instanceof MouseEvent ? event.detail > 0 : pressesButton(event);
  if (!isPress || event.timeStamp >= takesPressesFrom) return;
  event.stopPropagation();
  // Or whatever it meets instead would take the focus.
  event.preventDefault();
}

/**
 * Keeps a second press, be it a tap or a key, from acting on what the first has opened: what has just
 * appeared in `host` takes presses a moment later. Without a `host` that is all that is on view, as when
 * something has closed over it.
 */
export function holdPresses(host: HTMLElement = document.body): void {
  takesPressesFrom = new Event('now').timeStamp + SECOND_PRESS;
  for (const type of ['mousedown', 'click', 'keydown'] as const) {
    addEventListener(type, refuseEarly, { capture: true });
  }
  // Animations go by a clock that stands still while a device is busy or nobody sees the page. Left to
  // itself, each would begin when that goes on.
  const { currentTime } = document.timeline;
  for (const part of host.children) {
    const hold = part.animate(
      { pointerEvents: ['none', 'none'] },
      takesPressesFrom - Number(currentTime),
    );
    hold.startTime = currentTime;
  }
}
