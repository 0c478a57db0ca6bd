/** How far the knob travels, in pixels. */
const RADIUS = 46;
/** Share of the radius in which a resting thumb moves nobody. */
const DEAD_ZONE = 0.12;

/**
 * The analogue stick under the left thumb: it stands wherever the thumb comes down in its zone. The
 * zone's style reads that place from --x and --y, and the knob's offset from --knob-x and --knob-y.
 */
class TouchStick {
  /** Direction in screen axes, x to the right and y down, at most 1 long. */
  readonly value = { x: 0, y: 0 };
  #zone: HTMLElement | undefined;
  #pointer = 0;
  #centreX = 0;
  #centreY = 0;

  readonly press = (event: PointerEvent): void => {
    if (this.#zone) return;
    event.preventDefault();
    const zone = event.currentTarget as HTMLElement;
    try {
      zone.setPointerCapture(event.pointerId);
    } catch {
      // Without capture the stick still works inside its zone.
    }
    this.#zone = zone;
    this.#pointer = event.pointerId;
    this.#centreX = event.clientX;
    this.#centreY = event.clientY;
    const corner = zone.getBoundingClientRect();
    zone.classList.add('is-active');
    zone.style.setProperty('--x', `${event.clientX - corner.left}px`);
    zone.style.setProperty('--y', `${event.clientY - corner.top}px`);
    this.move(event);
  };

  readonly move = (event: PointerEvent): void => {
    if (!this.#zone || event.pointerId !== this.#pointer) return;
    const dx = event.clientX - this.#centreX;
    const dy = event.clientY - this.#centreY;
    const distance = Math.hypot(dx, dy) || 1;
    const travel = Math.min(distance, RADIUS);
    const strength = Math.max(0, travel / RADIUS - DEAD_ZONE) / (1 - DEAD_ZONE);
    this.value.x = (dx / distance) * strength;
    this.value.y = (dy / distance) * strength;
    this.#zone.style.setProperty('--knob-x', `${(dx / distance) * travel}px`);
    this.#zone.style.setProperty('--knob-y', `${(dy / distance) * travel}px`);
  };

  readonly release = (event: PointerEvent): void => {
    if (event.pointerId === this.#pointer) this.reset();
  };

  /** Puts the stick at rest and forgets the thumb on it. */
  readonly reset = (): void => {
    this.value.x = 0;
    this.value.y = 0;
    this.#zone?.classList.remove('is-active');
    this.#zone?.removeAttribute('style');
    this.#zone = undefined;
  };
}

/** A page has one left thumb. */
export const touchStick = new TouchStick();
