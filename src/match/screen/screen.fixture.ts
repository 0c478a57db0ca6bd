/*
 * The game's program for tests of the match screen: nothing but the screen, with an arena that
 * draws nothing and notes what it was given.
 */
import { publish } from '#common';
import type { MatchEvent, MatchView } from '#engine';
import type { MatchSession } from '../session/matchSession.ts';
import type { VelboAppEvent } from './matchScreen.ts';
import { createVelboApp, type VelboApp } from './velboApp.ts';

interface Picture {
  view: MatchView & { replay?: unknown };
  /** What the presentation moved on by. */
  seconds: number;
  events: readonly MatchEvent[];
}

/** What a test does and sees on the page. */
interface Stage {
  app: VelboApp;
  /** The match on screen. */
  session: MatchSession;
  pictures: Picture[];
  /** Loads the baked arena. */
  bakedArena: () => Promise<boolean>;
  /** What the screen told its listeners. */
  told: VelboAppEvent[];
}
declare global {
  var stage: Stage;
}

class NotedArena {
  readonly ready = Promise.resolve();
  disposed = false;

  render(view: Picture['view'], seconds: number, events: Picture['events']): void {
    stage.pictures.push({ view, seconds, events });
  }

  inputToWorld(x: number, y: number) {
    return { x, y };
  }

  loadBlender(): Promise<boolean> {
    return stage.bakedArena();
  }

  setArena(): void {}

  setMode(): void {}

  setQuality(): void {}

  dispose(): void {
    this.disposed = true;
  }
}

function setUp(): void {
  publish('NimbraRenderer', NotedArena as never);
  publish('VelboDebug', {
    on: true,
    draw(_view, _renderer, session) {
      stage.session = session;
    },
  });
  const app = createVelboApp(document.getElementById('match')!);
  globalThis.stage = {
    app,
    session: null as never,
    pictures: [],
    told: [],
    bakedArena: async () => true,
  };
  app.on((...event) => stage.told.push(event));
  // No splash and no loading screen over it.
  document.body.classList.remove('shell-open');
  for (const id of ['zt-intro', 'shell']) document.getElementById(id)?.remove();
}

export const PROGRAM = [{ name: 'VelboApp', setUp }];
