import { clamp } from '#common';
import { spike } from '../crowd.ts';
import type { Sound } from '../sound.ts';
import { busOf, startTrack, stopTrack } from '../tracks/owned.ts';
import { sample } from '../voices/sample.ts';
import { chord, tone } from '../voices/synth.ts';
import { voice } from '../voices/voices.ts';
import { NOTE } from './notes.ts';
import type { Response } from './response.ts';

const sing = (s: Sound, gain: number, options: Parameters<typeof chord>[2]): void =>
  chord(busOf(s, 'MOMENTS'), gain, options);

/** How each ceremony opens: a motif of its own, but for the president's over a deep impact. */
const OPENINGS: Readonly<Record<string, (s: Sound) => void>> = {
  opening(s) {
    const brass = { vib: 3, cut: 1600, attack: 0.05 };
    sing(s, 0.3, { ...brass, notes: [NOTE.G3, NOTE.D4], len: 0.8 });
    const answer = { vib: 3, cut: 2000, attack: 0.04, delay: 0.42 };
    sing(s, 0.32, { ...answer, notes: [NOTE.C4, NOTE.G4, NOTE.C5], len: 1.2 });
    voice(s, 'impact', 0.45, { delay: 0.42 });
    spike(s, 3500);
  },
  dice(s) {
    voice(s, 'riser', 0.14, { len: 1.1 });
    const notes = [NOTE.A4, NOTE.E5];
    sing(s, 0.18, { wave: 'triangle', notes, len: 0.5, cut: 3000, delay: 0.05 });
  },
  card(s) {
    voice(s, 'pulse', 0.5, { delay: 0.05 });
    voice(s, 'pulse', 0.42, { delay: 0.33 });
    const dark = { cut: 520, attack: 0.9, release: 0.9, detune: 7 };
    sing(s, 0.16, { ...dark, notes: [110, 165, 220], len: 2.6, delay: 0.1 });
  },
  /** His track is the music of the whole scene. */
  president(s) {
    startTrack(s, 'president', { owner: 'PRESIDENT', fadeIn: 0.01 });
    s.scene.presReaction = false;
  },
  matchball(s) {
    voice(s, 'riser', 0.2, { len: 1.6 });
    voice(s, 'impact', 0.62, { delay: 1.6 });
    voice(s, 'impact', 0.5, { delay: 1.9 });
    const siren = { wave: 'triangle', len: 0.45 } as const;
    tone(busOf(s, 'MOMENTS'), 0.14, { ...siren, freq: [540, 1080], delay: 2.15 });
    tone(busOf(s, 'MOMENTS'), 0.12, { ...siren, freq: [1080, 540], delay: 2.6 });
    spike(s, 4500);
  },
};

/** What a card adds to its reveal. */
function nameCard(s: Sound, cardType: string): void {
  if (cardType === 'gol-duplo') {
    voice(s, 'impact', 0.42, { delay: 0.34 });
    const notes = [NOTE.D5, NOTE.A5];
    sing(s, 0.24, { notes, len: 0.45, open: 6000, cut: 2400, delay: 0.34 });
  } else if (cardType === 'suspensao') {
    sing(s, 0.22, { notes: [NOTE.E4, NOTE.C4], len: 0.7, cut: 900, glide: 0.8, delay: 0.3 });
  } else if (cardType.includes('penalti')) {
    voice(s, 'pulse', 0.45, { delay: 0.3 });
    voice(s, 'pulse', 0.45, { delay: 0.52 });
  }
}

const SCALE = [NOTE.C5, NOTE.D5, NOTE.E5, NOTE.G5, NOTE.A5, NOTE.C6];

export const CEREMONY_SOUNDS = {
  GAME_EVENT_TOLVAR_MOMENT(s, { kind }) {
    if (kind !== 'president') voice(s, 'impact', 0.5);
    if (Object.hasOwn(OPENINGS, kind)) OPENINGS[kind]!(s);
  },
  GAME_EVENT_DICE_THROW(s) {
    voice(s, 'throwAir', 0.12);
  },
  GAME_EVENT_DICE_IMPACT(s, { rest }) {
    voice(s, 'dice', 0.55, { len: rest });
  },
  /** As many notes as the die shows. */
  GAME_EVENT_DICE_RESULT(s, { value }) {
    const count = clamp(Number(value) || 3, 1, 6);
    const stab = { wave: 'triangle', len: 0.22, cut: 3600, attack: 0.004 } as const;
    SCALE.slice(0, count).forEach((note, i) => {
      sing(s, 0.2, { ...stab, notes: [note, note / 2], delay: 0.09 * i });
    });
    voice(s, 'impact', 0.45, { delay: 0.09 * count });
    spike(s, 2500);
  },
  GAME_EVENT_CARD_REVEAL(s, { cardType }) {
    voice(s, 'shimmer', 0.16);
    voice(s, 'impact', 0.5, { delay: 0.04 });
    const bright = { open: 7000, cut: 2600, attack: 0.005, detune: 8, delay: 0.04 };
    sing(s, 0.32, { ...bright, notes: [NOTE.C5, NOTE.E5, NOTE.G5], len: 0.8 });
    nameCard(s, cardType);
    spike(s, 2500);
  },
  GAME_EVENT_PRESIDENT_PRESENT(s) {
    spike(s, 3000);
  },
  /** Once for each president's kick; a goal has answered it already. */
  GAME_EVENT_PRESIDENT_REACTION(s, { made }) {
    if (s.scene.presReaction) return;
    s.scene.presReaction = true;
    if (!made) sample(s, 'gasp', 'CROWD', 0.8);
    stopTrack(s, 'president', made ? 1.5 : 3);
  },
} satisfies Record<string, Response>;
