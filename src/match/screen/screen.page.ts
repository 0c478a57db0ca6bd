/*
 * The game's program for tests of the match screen: nothing but the screen, with an arena that
 * draws nothing but photos and notes what it was given.
 */
import { TolvarDirector } from '#broadcast';
import { publish } from '#common';
import type { MatchEvent, MatchView } from '#engine';
import type { MatchSession } from '../session/matchSession.ts';
import type { VelboAppEvent } from './matchScreen.ts';
import { createVelboApp, type VelboApp } from './velboApp.ts';

interface Picture {
  view: MatchView & { replay?: unknown; hero?: string | null };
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
  /** Build the plain arena, and load the modelled hall. */
  buildArena: () => Promise<void>;
  loadHall: () => Promise<boolean>;
  /** Which of them is seen. */
  arena: 'current' | 'blender';
  /** What the screen told its listeners. */
  told: VelboAppEvent[];
  /** Has matches presented from the next one on. */
  direct(): void;
  /** Has everything break that a match can do without. */
  breakCompany(): void;
}
declare global {
  var stage: Stage;
}

class NotedArena {
  readonly ready = stage.buildArena();
  arena = 'current';
  blenderReady = false;
  disposed = false;
  photographer: (() => void) | null = null;
  readonly #picture: CanvasRenderingContext2D;

  constructor(canvas: HTMLCanvasElement) {
    this.#picture = canvas.getContext('2d')!;
  }

  render(view: Picture['view'], seconds: number, events: Picture['events']): void {
    stage.pictures.push({ view, seconds, events });
    if (!this.photographer) return;
    // No two photos are alike.
    this.#picture.fillStyle = `hsl(${stage.pictures.length} 100% 50%)`;
    this.#picture.fillRect(0, 0, 300, 150);
    this.photographer();
    this.photographer = null;
  }

  inputToWorld(x: number, y: number) {
    return { x, y };
  }

  async compile(): Promise<void> {}

  async loadBlender(): Promise<boolean> {
    this.blenderReady = await stage.loadHall();
    return this.blenderReady;
  }

  setArena(arena: Stage['arena']): void {
    this.arena = stage.arena = arena;
  }

  resetMatchPresentation(): void {}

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
      stage.session = session as MatchSession;
    },
  });
  const app = createVelboApp(document.getElementById('match')!);
  globalThis.stage = {
    app,
    session: null as never,
    pictures: [],
    told: [],
    buildArena: async () => {},
    loadHall: async () => false,
    arena: 'current',
    direct: () => publish('TolvarDirector', TolvarDirector),
    breakCompany() {
      publish('VelboAudio', {} as never);
      publish('TolvarDirector', class {} as never);
    },
  };
  app.on((...event) => stage.told.push(event));
  // No splash and no loading screen over it.
  document.body.classList.remove('shell-open');
  for (const id of ['zt-intro', 'shell']) document.getElementById(id)?.remove();
}

export const PROGRAM = [{ name: 'VelboApp', setUp }];
