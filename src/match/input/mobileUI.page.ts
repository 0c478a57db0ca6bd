/* The game's program for tests of the phone's layout: whatever opens after it would cover the page. */
import { publish } from '#common';
import { setUpMobileUI } from './mobileUI.ts';

declare global {
  /** Whether the match is. */
  var paused: boolean;
}

/** A match that remembers only whether it is paused. */
const match = {
  inMatch: () => true,
  ended: () => false,
  isPaused: () => paused,
  pause() {
    paused = true;
  },
  resume() {
    paused = false;
  },
};

function setUp(): void {
  document.body.insertAdjacentHTML('beforeend', '<p id="rotate-hint" hidden></p>');
  globalThis.paused = false;
  publish('MobileUI', setUpMobileUI());
  publish('VelboApp', match as never);
}

export const PROGRAM = [{ name: 'MobileUI', essential: false, setUp }];
