import { inNativeShell, isPhone, isTouchDevice, markDevice } from '#common';
import { touchStick } from './touchStick.ts';
import { pauseWhileUpright } from './uprightPause.ts';

export interface MobileUI {
  /** The touch stick's direction in screen axes, x to the right and y down, at most 1 long. */
  readonly stick: { readonly x: number; readonly y: number };
  /** Puts the stick at rest. */
  reset(): void;
  isPhone(): boolean;
  touchDevice(): boolean;
  /** Fits page and match to how the device is held. */
  layout(): void;
  enterFullscreen(): Promise<void>;
}

declare module '#common' {
  interface Modules {
    MobileUI: MobileUI;
  }
}

function layout(): void {
  markDevice();
  pauseWhileUpright();
}

async function enterFullscreen(): Promise<void> {
  const free = document.fullscreenEnabled && !document.fullscreenElement;
  if (!free || !isPhone() || inNativeShell()) return;
  try {
    await document.documentElement.requestFullscreen({ navigationUI: 'hide' });
    await screen.orientation.lock('landscape');
  } catch {
    // Refused: the match is played in the window as it stands.
  }
}

/** On a slow phone an ordinary tap can turn into a long press. */
function suppressLongPress(event: Event): void {
  const inText = event.target instanceof Element && event.target.closest('input, textarea');
  if (isTouchDevice() && !inText) event.preventDefault();
}

export function setUpMobileUI(): MobileUI {
  layout();
  addEventListener('resize', layout);
  addEventListener('orientationchange', layout);
  for (const query of ['(pointer: coarse)', '(any-hover: hover)']) {
    matchMedia(query).addEventListener('change', layout);
  }
  new MutationObserver(layout).observe(document.body, { attributeFilter: ['class', 'data-mode'] });
  addEventListener('contextmenu', suppressLongPress);
  // Where nobody listens for fingers, an iPhone doesn't light up what they press.
  addEventListener('touchstart', () => {}, { passive: true });
  return {
    stick: touchStick.value,
    reset: touchStick.reset,
    isPhone,
    touchDevice: isTouchDevice,
    layout,
    enterFullscreen,
  };
}
