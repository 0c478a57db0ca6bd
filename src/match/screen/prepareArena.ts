import { NimbraRenderer } from '#arena';
import { findClub, type Register } from '#clubs';
import { attempt, find } from '#common';
import type { Pair } from '#engine';
import { create, DEFAULT_SEED, TEAM_IDS } from '../session/index.ts';
import type { MatchSession } from '../session/matchSession.ts';
import { chooseCamera } from './camera.ts';
import { loadData } from './clubs.ts';
import { startFrames, stopFrames } from './frameLoop.ts';
import { moveIntoHall, openHall, type Progress } from './hall.ts';
import { nameClubs } from './hud.ts';
import { clearMatch } from './matchRun.ts';
import { type Arena, emit, type MatchScreen } from './matchScreen.ts';
import { nextTask } from './nextTask.ts';

/** Steps of the preview between two turns of the page, and in all: it is a match in full swing. */
const BLOCK = 120;
const LONGEST_PREVIEW = 12_000;

/**
 * Builds the arena for two clubs, of the loaded ones or of a register of their own. False when
 * another pairing was asked for in the meantime; that one then has the arena.
 */
export async function prepare(
  s: MatchScreen,
  pair?: readonly string[] | null,
  progress: Progress = () => {},
  custom: Register | null = null,
): Promise<boolean> {
  const number = ++s.preparations;
  const overtaken = () => s.preparations !== number;
  const loaded = await loadData(s);
  if (overtaken()) return false;
  const clubs = custom ?? loaded;
  const wanted = pairOf(clubs, pair);
  if (!isPrepared(s.arena, wanted, custom)) {
    closeArena(s);
    progress(0.05, 'Montando a arena');
    const preview = create(clubs, { mode: 'watch', seed: DEFAULT_SEED, pair: wanted });
    await playPreview(preview, overtaken);
    if (overtaken()) return false;
    const arena = buildArena(s, wanted, custom, preview);
    await arena.renderer.ready;
    if (overtaken()) return false;
    dressArena(s, arena);
    document.body.dataset.ready = 'current';
    await openHall(arena.renderer, progress);
    if (overtaken()) return false;
    moveIntoHall(s);
    if (arena.renderer.arena === 'current') await arena.renderer.compile();
    if (overtaken()) return false;
    arena.ready = true;
    startFrames(s);
  }
  progress(1);
  return true;
}

/** Two different clubs of the register, or the ones that stand in for them. */
function pairOf(clubs: Register, pair: readonly string[] | null | undefined): Pair<string> {
  const known = (abbr: string | undefined) => abbr !== undefined && findClub(clubs, abbr) !== null;
  const valid = pair?.length === 2 && pair[0] !== pair[1] && pair.every(known);
  const [first, second] = valid ? pair : TEAM_IDS;
  return [first!, second!];
}

/** Clubs of their own may have changed since, whatever they are called. */
const isPrepared = (arena: Arena | null, pair: Pair<string>, custom: Register | null): boolean =>
  arena?.ready === true &&
  !custom &&
  !arena.custom &&
  arena.pair.every((abbr, side) => abbr === pair[side]);

/** Releases the arena, also one whose preparation has failed or goes on. */
export function closeArena(s: MatchScreen): void {
  stopFrames(s);
  clearMatch(s);
  const { arena } = s;
  s.arena = null;
  if (!arena) return;
  attempt('TolvarBroadcast', () => arena.overlay?.dispose());
  arena.renderer.dispose();
}

async function playPreview(preview: MatchSession, overtaken: () => boolean): Promise<void> {
  const { engine } = preview;
  while (engine.phase !== 'normal1' && engine.tick < LONGEST_PREVIEW && !overtaken()) {
    preview.stepFixed(BLOCK);
    await nextTask();
  }
  preview.pause('preview');
}

function buildArena(
  s: MatchScreen,
  pair: Pair<string>,
  custom: Register | null,
  preview: MatchSession,
): Arena {
  const canvas = document.createElement('canvas');
  canvas.setAttribute('aria-label', 'Arena 3D');
  document.getElementById('arena-mount')!.replaceChildren(canvas);
  const { teams, players } = preview.getView();
  const lightweight = s.settings.quality === 'low';
  const Renderer = find('NimbraRenderer') ?? NimbraRenderer;
  const renderer = new Renderer(canvas, { teams, players, mode: 'tv', lightweight });
  const arena: Arena = {
    pair,
    custom,
    canvas,
    renderer,
    overlay: undefined,
    preview,
    ready: false,
  };
  s.arena = arena;
  nameClubs(s, pair);
  return arena;
}

/** What lies over the arena, and what it shows first. */
function dressArena(s: MatchScreen, arena: Arena): void {
  const { canvas, renderer } = arena;
  const mount = document.getElementById('arena-stage')!;
  const scoreboard = document.getElementById('scoreboard')!;
  arena.overlay = attempt('TolvarBroadcast', (Overlay) => new Overlay({ mount, scoreboard }));
  canvas.addEventListener('webglcontextlost', (event) => {
    // WebKit never lets go of a canvas whose context may come back, nor of the arena behind it.
    if (renderer.disposed) return;
    event.preventDefault();
    emit(s, 'error', new Error('O contexto gráfico foi interrompido.'));
  });
  chooseCamera(s, 'tv');
}
