/* The match screen with its arena and television, instead of the game. */
import { TolvarBroadcast } from '#broadcast';
import { publish } from '#common';
import type { MatchSession } from '#match';
import { createVelboApp, type VelboApp } from '../../src/match/screen/velboApp.ts';

declare global {
  var app: VelboApp;
  /** The match on screen. */
  var session: MatchSession;
}

function setUp(): void {
  publish('VelboDebug', {
    on: true,
    draw: (_view, _renderer, shown) => Object.assign(globalThis, { session: shown }),
  });
  publish('TolvarBroadcast', TolvarBroadcast);
  globalThis.app = createVelboApp(document.getElementById('match')!);
  document.body.classList.remove('shell-open');
  for (const id of ['zt-intro', 'shell']) document.getElementById(id)?.remove();
}

export const PROGRAM = [{ name: 'VelboApp', essential: true, setUp }];
