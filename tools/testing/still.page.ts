/* The whole game, but its arena draws nothing, and there is no splash. */
import { find as findModule, publish } from '#common';
import type { MatchSession } from '#match';
import { PROGRAM as whole } from '../../src/app/program.ts';

declare global {
  /** The page's modules, for tests in the page. */
  var find: typeof findModule;
  /** Has the arena fail to open. */
  var noArena: boolean;
  /** The match on screen, or the still one behind the menus. */
  var session: MatchSession;
}

class StillArena {
  readonly ready = globalThis.noArena ? Promise.reject(new Error('Sem 3D.')) : Promise.resolve();
  inputToWorld = (x: number, y: number) => ({ x, y });
  loadBlender = async () => false;
  render() {}
  setMode() {}
  setQuality() {}
  resetMatchPresentation() {}
  dispose() {}
}

publish('NimbraRenderer', StillArena as never);
publish('VelboDebug', {
  on: true,
  draw: (_view, _renderer, session) => Object.assign(globalThis, { session }),
});
globalThis.find = findModule;
findModule('Pelmora')!.skip();

export const PROGRAM = whole.filter(({ name }) => name !== 'VelboDebug');
