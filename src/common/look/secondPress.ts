/** Milliseconds in which a press may still be meant for what was there before. */
const SECOND_PRESS = 300;

/** When what is on view takes presses, in milliseconds of the events' clock. */
let takesPressesFrom = 0;
/** When the tap under way began, by the same clock. Firefox tells of no beginning where a screen reader taps. */
let tapBegan: number | undefined;
/** When the last key went down: as long as it is held, it repeats itself. */
let keyBegan = 0;
/** The tap under way came in time, but its button could not be hit yet. */
let missed = false;
let ending: ReturnType<typeof setTimeout> | undefined;

const takePresses = () => document.body.classList.remove('holds-presses');

/** A press that began before its target could be seen does nothing. */
function refuseEarly(event: Event, began = event.timeStamp): void {
  if (began >= takesPressesFrom) return;
  event.stopPropagation();
  // Or whatever it meets instead would take the focus.
  event.preventDefault();
}

function beginTap({ timeStamp }: Event): void {
  tapBegan = timeStamp;
  // A busy device is late with its timers.
  missed = timeStamp >= takesPressesFrom && document.body.classList.contains('holds-presses');
  if (missed) takePresses();
}

const aimTap = (event: Event) => refuseEarly(event, tapBegan);

function endTap(event: MouseEvent): void {
  // A key's own click has no detail, and comes only where the key was let through.
  if (event.detail === 0) return;
  refuseEarly(event, tapBegan);
  tapBegan = undefined;
  if (!missed) return;
  missed = false;
  // A finger has hit the button after all, as it aims when it lifts; a mouse does so when it is pressed.
  const meant = document.elementFromPoint(event.clientX, event.clientY);
  if (meant === event.target) return;
  event.stopPropagation();
  meant?.dispatchEvent(new MouseEvent('click', event));
}

/** Other keys, and those that steer a match, are never held back. */
function pressKey(event: KeyboardEvent): void {
  if (!['Enter', ' '].includes(event.key) || !(event.target instanceof HTMLButtonElement)) return;
  if (!event.repeat) keyBegan = event.timeStamp;
  refuseEarly(event, keyBegan);
}

/**
 * Keeps a second press, be it a tap or a key, from acting on what the first has opened or closed: what
 * is on view takes presses a moment later.
 */
export function holdPresses(): void {
  takesPressesFrom = new Event('now').timeStamp + SECOND_PRESS;
  addEventListener('pointerdown', beginTap, { capture: true });
  addEventListener('mousedown', aimTap, { capture: true });
  addEventListener('click', endTap, { capture: true });
  addEventListener('keydown', pressKey, { capture: true });
  document.body.classList.add('holds-presses');
  clearTimeout(ending);
  ending = setTimeout(takePresses, SECOND_PRESS);
}
