import type { CameraMode } from '#arena';
import { redraw } from './frameClock.ts';
import { emit, type MatchScreen } from './matchScreen.ts';

export function chooseCamera(s: MatchScreen, mode: CameraMode): void {
  if (!s.arena) return;
  s.camera = mode;
  s.arena.renderer.setMode(mode);
  redraw(s);
  emit(s, 'camera', mode);
}

/** Has the arena show another scene next, into which nothing glides over from the last one. */
export function cut({ arena }: MatchScreen): void {
  if (!arena) return;
  arena.renderer.initial = true;
  arena.renderer.resetMatchPresentation();
}
