import { clubLabel } from '#clubs';
import { attempt } from '#common';
import { create, type SessionMode } from '../session/index.ts';
import { noAfterPlay } from './afterPlay.ts';
import { chooseCamera, cut } from './camera.ts';
import { clearInput, setContext } from './controls.ts';
import { startLegend } from './controlsHud.ts';
import { redraw } from './frameClock.ts';
import { clearHud } from './hud.ts';
import { speak } from './matchPage.ts';
import { newAlbum } from './matchPhotos.ts';
import {
  emit,
  type MatchOnScreen,
  type MatchScreen,
  type MatchStartOptions,
} from './matchScreen.ts';
import { newRecording } from './recording.ts';

const GREETINGS: Readonly<Record<SessionMode, (home: string, away: string) => string>> = {
  play: (home) => `Você controla o ${home}.`,
  watch: (home, away) => `Assistindo ${home} × ${away}.`,
  coach: (home) => `Você é o técnico do ${home}.`,
};

/** Starts a match of the prepared pairing in place of any other; once more the last one, at that. */
export function start(s: MatchScreen, options: MatchStartOptions = s.lastOptions ?? {}): void {
  const { arena, register, settings, clock } = s;
  if (!arena?.ready || !register) return;
  const mode = options.mode === 'play' || options.mode === 'watch' ? options.mode : 'coach';
  const session = create(options.data ?? arena.custom ?? register, {
    mode,
    seed: options.seed ?? crypto.getRandomValues(new Uint32Array(1))[0],
    pair: arena.pair,
    cards: options.cards,
    plans: [options.plan, options.opponentPlan],
    career: options.career,
    ...(mode === 'play' && { difficulty: settings.difficulty, assist: settings.assist }),
  });
  clearMatch(s);
  s.lastOptions = options;
  s.match = newMatch(session, mode, options);
  s.direction.open();
  clock.last = performance.now();
  document.body.classList.add('is-playing');
  document.body.dataset.mode = mode;
  setContext(s.controls, 'bola');
  chooseCamera(s, mode === 'play' ? 'action' : 'tv');
  startLegend(s.legend, clock.last);
  clearHud(s.hud);
  speak(s, GREETINGS[mode](clubLabel(arena.pair[0]), clubLabel(arena.pair[1])));
  document.getElementById('arena-mount')?.focus();
  emit(s, 'start', { mode, teams: [...arena.pair], context: options.context ?? null });
}

const newMatch = (
  session: MatchOnScreen['session'],
  mode: SessionMode,
  options: MatchStartOptions,
): MatchOnScreen => ({
  session,
  mode,
  options,
  cursor: 0,
  drawnEvents: 0,
  latest: null,
  earlier: null,
  ended: false,
  close: null,
  simulating: false,
  settingsDue: 0,
  recording: newRecording(),
  replay: null,
  after: noAfterPlay(),
  photos: newAlbum(),
});

/** Ends the match without a result; the still behind the menus shows again. */
export function stop(s: MatchScreen): void {
  clearMatch(s);
  chooseCamera(s, 'tv');
  emit(s, 'stop', undefined);
}

/** Leaves nothing of a match on the page. */
export function clearMatch(s: MatchScreen): void {
  clearInput(s);
  s.match?.session.destroy();
  s.match = null;
  attempt('CoachPanel', (panel) => panel.leave());
  attempt('VelboAudio', (audio) => audio.stopAllEventAudio());
  s.direction.reset();
  cut(s);
  document.body.classList.remove('is-playing', 'is-paused');
  delete document.body.dataset.mode;
  redraw(s);
}
