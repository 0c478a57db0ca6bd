import { find } from '#common';
import { isKeyAction, KEY_ORDERS, type KeyAction } from '../input/controlTables.ts';
import { giveOrder } from './controls.ts';
import { showPage } from './matchPage.ts';
import type { MatchScreen } from './matchScreen.ts';
import { pauseOrResume } from './pause.ts';
import { setSetting } from './settings.ts';

/** The key is for something else: the browser, a field, a button, a screen over the match. */
const isTaken = ({ target, code, ctrlKey, altKey, metaKey }: KeyboardEvent): boolean =>
  ctrlKey ||
  altKey ||
  metaKey ||
  (target instanceof Element && target.matches('select, input, textarea')) ||
  (target instanceof HTMLButtonElement && (code === 'Space' || code === 'Enter')) ||
  document.body.classList.contains('shell-open') ||
  document.querySelector('#help-dialog[open]') !== null ||
  find('TeamSelect')?.isOpen() === true;

export function keyDown(s: MatchScreen, event: KeyboardEvent): void {
  const { keys } = s.controls;
  const action = keys.actionFor(event.code);
  if (!action || isTaken(event)) return;
  if (action === 'PAUSE') {
    // The menu that it opens is not to answer it, too.
    event.preventDefault();
    if (!event.repeat) pauseOrResume(s);
  } else if (action === 'SOUND') {
    if (!event.repeat) setSetting(s, 'sound', !s.settings.sound);
  } else if (s.match) {
    event.preventDefault();
    const starts = keys.press(event.code)?.start && !event.repeat;
    if (starts && isKeyAction(action)) begin(s, action);
    showPage(s);
  }
}

function begin(s: MatchScreen, action: KeyAction): void {
  const { controls, legend } = s;
  const order = KEY_ORDERS[action][controls.context];
  legend.used.add(action);
  // A shot is charged until the key comes up.
  if (action === 'ACTION_SHOOT') controls.shotArmed = order === 'shoot';
  if (order && order !== 'shoot') giveOrder(s, order);
}

export function keyUp(s: MatchScreen, event: KeyboardEvent): void {
  const { controls } = s;
  const released = controls.keys.release(event.code);
  if (!released?.end) return;
  if (released.action === 'ACTION_SHOOT') {
    if (controls.shotArmed && controls.context === 'bola') giveOrder(s, 'shoot');
    controls.shotArmed = false;
  }
  showPage(s);
}
