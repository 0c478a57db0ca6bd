import { clamp } from '#common';
import { spike } from '../crowd.ts';
import { CUES } from '../files.ts';
import { startTrack, stopTrack } from '../tracks/owned.ts';
import { sample } from '../voices/sample.ts';
import { vary } from '../voices/synth.ts';
import { voice } from '../voices/voices.ts';
import type { Response } from './response.ts';

const isSlide = (style: unknown): boolean => /slide|carr/i.test(String(style));

/** Seconds from a goal to its track. */
const GOAL_DELAY = 0.05;

/** Ball and athletes, also when they are shown again; the crowd answers only the first time. */
export const PLAY_SOUNDS = {
  BALL_TOUCH(s, { ev: { impulse = 1 }, g, pan }) {
    voice(s, 'touch', clamp(0.1 + 0.05 * impulse, 0.1, 0.3) * g, { pan });
  },
  BALL_CONTROL(s, { ev: { height = 0, speed = 0 }, g, pan }) {
    if (height > 0.45) {
      const gain = clamp(0.12 + 0.012 * speed, 0.12, 0.35) * g;
      voice(s, 'body', gain, { pan, on: s.graph.buses.BALL });
    } else voice(s, 'control', clamp(0.12 + 0.014 * speed, 0.12, 0.42) * g, { pan });
  },
  BALL_HEADER(s, { g, pan }) {
    voice(s, 'header', 0.42 * g, { pan });
  },
  BALL_PASS(s, { ev: { speed = 10, z = 0 }, who, g, pan }) {
    if (who?.keeper && z > 0.5) {
      sample(s, 'punt', 'BALL', 0.55 * g, { pan, rate: vary(1, 0.03) });
      return;
    }
    const rate = vary(clamp(1.12 - 0.012 * speed, 0.92, 1.1), 0.03);
    sample(s, 'pass', 'BALL', clamp(0.3 + 0.022 * speed, 0.32, 0.72) * g, { pan, rate });
  },
  BALL_SHOT(s, { ev: { speed = 20 }, replay, g, pan }) {
    if (!replay) {
      s.scene.expect = false;
      spike(s, 1200);
    }
    if (speed < 14) {
      sample(s, 'pass', 'BALL', 0.75 * g, { pan, rate: vary(0.95, 0.03) });
      return;
    }
    const rate = vary(clamp(1.12 - 0.008 * speed, 0.9, 1.05), 0.02);
    sample(s, 'kick', 'BALL', clamp(0.45 + 0.017 * speed, 0.6, 0.98) * g, { pan, rate });
  },
  GAME_EVENT_POST(s, { replay, g, pan }) {
    sample(s, s.postFlip ? 'post2' : 'post1', 'BALL', 0.9 * g, { pan });
    s.postFlip = !s.postFlip;
    if (!replay) sample(s, 'gasp', 'CROWD', 0.7, { delay: 0.12 });
  },
  GAME_EVENT_SAVE(s, { ev, replay, g, pan }) {
    const body = (gain: number) => voice(s, 'body', gain * g, { pan, on: s.graph.buses.GK });
    const glove = (gain: number) => voice(s, 'glove', gain * g, { pan });
    if (ev.catch) {
      glove(0.5);
      body(0.28);
    } else if (ev.style === 'corpo') {
      body(0.5);
      glove(0.2);
    } else {
      glove(0.55);
      sample(s, 'pass', 'BALL', 0.25 * g, { pan, rate: 1.15 });
    }
    if (!replay) sample(s, 'gasp', 'CROWD', ev.dificil ? 0.65 : 0.4, { delay: 0.1 });
  },
  GAME_EVENT_KEEPER_DIVE(s, { ev: { altura, pico = 0.3 }, pos: { gain, pan } }) {
    voice(s, 'whoosh', 0.18 * gain, { pan });
    voice(s, 'body', 0.32 * gain, { pan, delay: pico + 0.16, on: s.graph.buses.GK });
    if (altura === 'high') return;
    voice(s, 'scrape', 0.08 * gain, { pan, len: 0.25, delay: pico + 0.2 });
  },
  BALL_BLOCK(s, { g, pan }) {
    voice(s, 'body', 0.45 * g, { pan });
    voice(s, 'touch', 0.22 * g, { pan });
  },
  BALL_INTERCEPT(s, { g, pan }) {
    voice(s, 'control', 0.22 * g, { pan });
  },
  PLAYER_TACKLE(s, { ev, pos, g, pan }) {
    if (isSlide(ev.style)) voice(s, 'scrape', 0.3 * pos.gain, { pan: pos.pan, len: 0.4 });
    const force = ev.kind === 'tackle-poke' ? 0.18 : 0.35;
    voice(s, 'body', force * pos.gain, { pan: pos.pan });
    voice(s, 'touch', 0.2 * g, { pan });
  },
  PLAYER_TACKLE_MISS(s, { ev, pos: { gain, pan } }) {
    if (isSlide(ev.style)) voice(s, 'scrape', 0.22 * gain, { pan, len: 0.35 });
  },
  CROWD_DRIBBLE(s, { replay }) {
    if (!replay) sample(s, 'applause', 'CROWD', 0.25);
  },
  GAME_EVENT_GOAL(s, { ev, replay, g, pan }) {
    // The goal for a missed reverse penalty falls without a ball in the net.
    if (ev.viaSetPiece !== 'card-reverso') sample(s, 'net', 'BALL', 0.9 * g, { pan });
    if (replay) return;
    stopTrack(s, 'president', 1.5);
    s.scene.presReaction = true;
    startTrack(s, 'goal', {
      owner: 'GOAL_CELEBRATION',
      offset: CUES.goal.lead,
      delay: GOAL_DELAY,
      fadeIn: 0.01,
    });
    spike(s, 9000);
  },
} satisfies Record<string, Response>;
