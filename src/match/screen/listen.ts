import { attempt } from '#common';
import { toggleLegend } from './controlsHud.ts';
import { redraw } from './frameClock.ts';
import { keyDown, keyUp } from './keyboard.ts';
import { showPage } from './matchPage.ts';
import type { MatchScreen } from './matchScreen.ts';
import { leaveFocus, pauseOrResume } from './pause.ts';
import { closeArena } from './prepareArena.ts';
import { clickWithoutPointer, pointerDown, pointerLost, pointerMove, pointerUp } from './touch.ts';

/** By the buttons' ids. */
const BUTTONS: Readonly<Record<string, (s: MatchScreen, event: MouseEvent) => void>> = {
  'btn-secret': () => attempt('CoachPanel', (panel) => panel.openCard()),
  'btn-president': () => attempt('CoachPanel', (panel) => panel.openPresident()),
  'btn-coach-phone': () => attempt('CoachPanel', (panel) => panel.openPanel()),
  'btn-quick-pause': pauseOrResume,
  'btn-controls'(s, { detail }) {
    toggleLegend(s.legend);
    showPage(s);
    // After a click the keys belong to the match again.
    if (detail > 0 && s.match) document.getElementById('arena-mount')?.focus();
  },
};

function press(s: MatchScreen, event: MouseEvent): void {
  const { id } = (event.target as Element).closest('button') ?? {};
  if (id && Object.hasOwn(BUTTONS, id)) BUTTONS[id]!(s, event);
  else clickWithoutPointer(s, event);
}

/** Lets the person's hands, and the browser, reach the match. */
export function listen(s: MatchScreen): void {
  const { host } = s;
  const unlock = () => attempt('VelboAudio', (audio) => audio.unlock());
  addEventListener('keydown', unlock, { capture: true });
  addEventListener('pointerdown', unlock, { capture: true });
  // Browsers count a finger's tap only when it is lifted.
  addEventListener('pointerup', unlock, { capture: true });
  addEventListener('keydown', (event) => keyDown(s, event));
  addEventListener('keyup', (event) => keyUp(s, event));
  host.addEventListener('pointerdown', (event) => pointerDown(s, event));
  host.addEventListener('pointermove', (event) => pointerMove(s, event));
  host.addEventListener('pointerup', (event) => pointerUp(s, event));
  host.addEventListener('pointercancel', (event) => pointerLost(s, event));
  host.addEventListener('lostpointercapture', (event) => pointerLost(s, event));
  host.addEventListener('click', (event) => press(s, event));
  // The browser's menu would keep for itself that a key comes up, and the athlete run on.
  host.addEventListener('contextmenu', (event) => {
    if (s.match) event.preventDefault();
  });
  addEventListener('resize', () => redraw(s));
  addEventListener('blur', () => leaveFocus(s));
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) leaveFocus(s);
  });
  // A page that the browser keeps for the way back must still have its arena then.
  addEventListener('pagehide', ({ persisted }) => {
    if (!persisted) closeArena(s);
  });
}
