import type { CameraMode } from '#arena';
import type { Register } from '#clubs';
import { attempt } from '#common';
import { startReplay } from './afterPlay.ts';
import { chooseCamera } from './camera.ts';
import { loadData, teamRow } from './clubs.ts';
import { coachServices } from './coachServices.ts';
import { newControls } from './controls.ts';
import { readLegend } from './controlsHud.ts';
import { Direction } from './direction.ts';
import { finishFast } from './finishFast.ts';
import { newFrameClock } from './frameClock.ts';
import type { Progress } from './hall.ts';
import { newHud } from './hud.ts';
import { listen } from './listen.ts';
import { showPage } from './matchPage.ts';
import { start, stop } from './matchRun.ts';
import type { Listener, MatchScreen, MatchStartOptions } from './matchScreen.ts';
import { setPaused } from './pause.ts';
import { prepare } from './prepareArena.ts';
import { readSettings, type SettingName, setSetting } from './settings.ts';

declare module '#common' {
  interface Modules {
    VelboApp: VelboApp;
  }
}
export type VelboApp = ReturnType<typeof createVelboApp>;

const newScreen = (host: HTMLElement): MatchScreen => ({
  host,
  register: null,
  loading: null,
  arena: null,
  match: null,
  lastOptions: null,
  preparations: 0,
  camera: 'tv',
  settings: readSettings(),
  direction: new Direction(),
  controls: newControls(),
  legend: readLegend(),
  hud: newHud(),
  clock: newFrameClock(),
  listeners: new Set(),
});

/** Puts the match's part of the page into `host`; whoever runs the game drives it from here. */
export function createVelboApp(host: HTMLElement) {
  const s = newScreen(host);
  showPage(s);
  listen(s);
  attempt('VelboAudio', (audio) => audio.setEnabled(s.settings.sound));
  attempt('CoachPanel', (panel) => panel.attach(coachServices(s)));
  return Object.freeze({
    loadData: () => loadData(s),
    prepare: (pair?: readonly string[] | null, progress?: Progress, custom?: Register | null) =>
      prepare(s, pair, progress, custom),
    start: (options?: MatchStartOptions) => start(s, options),
    stop: () => stop(s),
    /** A value that a setting does not have changes nothing. */
    settings: Object.freeze({
      get: () => structuredClone(s.settings),
      set: (name: SettingName, value: unknown) => setSetting(s, name, value),
    }),
    finishFast: (progress?: (share: number) => void) => finishFast(s, progress),
    data: () => s.register,
    teamRow: (abbr: string) => teamRow(s, abbr),
    /** From its start until it is stopped, also while its result is presented. */
    inMatch: () => s.match !== null,
    isPaused: () => s.match?.session.paused ?? s.arena !== null,
    ended: () => s.match?.ended ?? false,
    /** Goes on from the scene that closes a match; false when there is none. */
    skipClosing() {
      const close = s.match?.close;
      close?.();
      return Boolean(close);
    },
    pause: () => setPaused(s, true),
    resume: () => setPaused(s, false),
    restart: () => {
      if (s.lastOptions) start(s);
    },
    camera: () => s.camera,
    setCamera: (mode: CameraMode) => chooseCamera(s, mode),
    replayAvailable: () => Boolean(s.match?.replay),
    /** Goes on with the match and shows its last goal; false when there is none. */
    replay() {
      if (!s.match?.replay) return false;
      setPaused(s, false);
      return startReplay(s, s.match);
    },
    fps: () => s.clock.fps,
    /** Answers what ends the listening. */
    on(listener: Listener) {
      s.listeners.add(listener);
      return () => void s.listeners.delete(listener);
    },
  });
}
