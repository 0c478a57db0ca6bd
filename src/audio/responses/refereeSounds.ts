import { spike } from '../crowd.ts';
import type { Sound } from '../sound.ts';
import { busOf } from '../tracks/owned.ts';
import { sample } from '../voices/sample.ts';
import { chord } from '../voices/synth.ts';
import { voice } from '../voices/voices.ts';
import { NOTE } from './notes.ts';
import type { Response } from './response.ts';

/** The referee has one whistle: what calls for it within so many ms has one blow. */
const BLOW = 350;

/** `len` in seconds, when not all of it. */
function blow(s: Sound, name: 'whistle' | 'whistleEnd', gain: number, len?: number): void {
  const { whistle = -BLOW, whistleEnd = -BLOW } = s.lastStarts;
  if (performance.now() - Math.max(whistle, whistleEnd) < BLOW) return;
  sample(s, name, 'REFEREE', gain, { len });
}

/** Whistles, phases and what the crowd expects. */
export const REFEREE_SOUNDS = {
  GAME_EVENT_KICKOFF(s) {
    blow(s, 'whistle', 0.6, 0.7);
  },
  GAME_EVENT_FOUL(s) {
    blow(s, 'whistle', 0.7, 0.45);
    s.scene.hushUntil = performance.now() + 900;
  },
  GAME_EVENT_WALL(s) {
    s.scene.expect = true;
    sample(s, 'freekick', 'BALL', 0.35, { delay: 0.6 });
  },
  GAME_EVENT_FREE_KICK_TAKEN(s) {
    if (!s.scene.expect) return;
    s.scene.expect = false;
    spike(s, 1500);
  },
  GAME_EVENT_PENALTY_RUNUP(s) {
    s.scene.expect = true;
  },
  GAME_EVENT_PHASE_END(s) {
    blow(s, 'whistleEnd', 0.6, 0.62);
  },
  GAME_EVENT_MATCH_END(s) {
    blow(s, 'whistleEnd', 0.8);
    const signature = [NOTE.G5, NOTE.E5, NOTE.C5];
    signature.forEach((note, i) => {
      const notes = [note, note / 2];
      chord(busOf(s, 'MOMENTS'), 0.26, { notes, len: 0.34, cut: 2400, delay: 0.55 + 0.22 * i });
    });
    voice(s, 'impact', 0.5, { delay: 1.2 });
    spike(s, 4500);
  },
  GAME_EVENT_SET_PIECE(s) {
    blow(s, 'whistle', 0.6, 0.45);
  },
  GAME_EVENT_SHOOTOUT(s) {
    blow(s, 'whistle', 0.6, 0.55);
    voice(s, 'impact', 0.45, { delay: 0.35 });
    voice(s, 'impact', 0.37, { delay: 0.57 });
    voice(s, 'impact', 0.29, { delay: 0.79 });
    spike(s, 3500);
  },
  GAME_EVENT_GK_SUB_IN(s) {
    voice(s, 'beep', 0.04, { freq: NOTE.G4, len: 0.06 });
    voice(s, 'beep', 0.04, { freq: NOTE.C5, len: 0.08, delay: 0.08 });
  },
  /** The countdown's track has its own signals. */
  GAME_EVENT_COUNTDOWN_TICK() {},
  GAME_EVENT_COUNTDOWN_GO(s) {
    const countdown = s.owned.get('cutdown');
    if (countdown) countdown.releasedAt = s.graph.context.currentTime;
    spike(s, 1800);
  },
} satisfies Record<string, Response>;
