import { round } from '#common';
import { CUES } from '../files.ts';
import type { HeardView, Sound } from '../sound.ts';
import { note } from '../trace.ts';
import { startTrack, trackTime } from '../tracks/owned.ts';
import { isCeremony } from '../tracks/owners.ts';

const { beeps, go } = CUES.cutdown;
const SIGNALS = [...beeps, go];
/** Seconds that a signal lasts. */
const SIGNAL = 0.32;
/** Seconds that track and match may be apart, and between two corrections. */
const DRIFT = 0.2;
const PATIENCE = 0.8;

const isSilent = (position: number): boolean => {
  const last = SIGNALS.findLast((signal) => signal <= position);
  return last === undefined || position - last > SIGNAL;
};

/**
 * Keeps the countdown's track on the match's own: the last signals fall on 3, 2 and 1, the long one
 * on the ball's release. Slow frames let the match fall behind; the track is then moved, but never
 * within a signal.
 */
export function fromView(s: Sound, { stage, timer }: HeardView): void {
  const { scene } = s;
  const counts = stage === 'countdown' && Number.isFinite(timer) && !isCeremony(scene.moment);
  if (!counts || !s.recordings.cutdown) {
    scene.countdownShown = null;
    return;
  }
  const wanted = go - timer;
  const now = s.graph.context.currentTime;
  const at = trackTime(s, 'cutdown');
  const strayed =
    at === null ||
    (Math.abs(at - wanted) > DRIFT &&
      now - s.cutdownAlignAt > PATIENCE &&
      isSilent(wanted) &&
      isSilent(at));
  if (strayed) {
    s.cutdownAlignAt = now;
    startTrack(s, 'cutdown', { owner: 'COUNTDOWN', offset: Math.max(0, wanted) });
    note(s, 'contagem:posicionada', { ponto: round(wanted, 2), restante: timer });
  }
  const shown = Math.ceil(timer - 1e-6);
  if (shown < 1 || shown === scene.countdownShown) return;
  scene.countdownShown = shown;
  note(s, `contagem:${shown}`, { arquivo: trackTime(s, 'cutdown') });
}
