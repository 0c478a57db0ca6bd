/* Television over an empty stage, instead of the game. */
import { TolvarBroadcast } from './tolvarBroadcast.ts';

declare global {
  var overlay: TolvarBroadcast;
  /** What changed on the page since it was emptied. */
  var changes: MutationRecord[];
}

export const STAGE = `<main class="arena-stage"><section class="scoreboard">
  <span class="score-numbers">0<span class="score-divider">:</span>0</span></section></main>`;

function setUp(): void {
  document.body.className = 'is-playing';
  document.body.innerHTML = STAGE;
  const [mount, scoreboard] = document.body.querySelectorAll<HTMLElement>('main, section');
  globalThis.overlay = new TolvarBroadcast({ mount: mount!, scoreboard: scoreboard! });
  globalThis.changes = [];
  new MutationObserver((records) => changes.push(...records)).observe(document.body, {
    subtree: true,
    childList: true,
    characterData: true,
    attributes: true,
  });
}

export const PROGRAM = [{ name: 'TolvarBroadcast', essential: false, setUp }];
