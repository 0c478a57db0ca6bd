import { clamp } from '#common';
import { CARD_REVEAL, type CeremonyMoment, type WatchedView } from './moment.ts';
import { type BroadcastTheme, theme } from './theme.ts';

/** How far the lower third has come in, and what it says. */
export interface BroadcastPresentation {
  theme: BroadcastTheme;
  /** Of the moment, and of what lasts on when there is none. */
  seconds: number;
  duration: number;
  /** 0 to 1: everything, and the turned card. */
  fade: number;
  cardFade: number;
  title: string;
  subtitle: string;
  replay: boolean;
}

/** Seconds in which graphics come in, go out, and a turned card comes in. */
const IN = 0.34;
const OUT = 0.42;
const CARD_IN = 0.5;
const NO_MOMENT = 8;

/** Starts and ends gently, from 0 to 1. */
export function ease(value: number): number {
  const x = clamp(value, 0, 1);
  return x * x * (3 - 2 * x);
}

export function presentation(
  view: WatchedView | null | undefined,
  moment: CeremonyMoment | null = null,
): BroadcastPresentation {
  const on = theme(view, moment);
  const { kind, revealed, label, detail, effect } = on;
  const seconds = Math.max(0, moment?.time ?? 0);
  const duration = Math.max(0.1, moment?.duration ?? NO_MOMENT);
  const fade = moment ? ease(seconds / IN) * ease((duration - seconds) / OUT) : 0;
  const turned = moment?.kind === 'card' ? moment.revealAt : CARD_REVEAL;
  const result = revealed && (kind === 'dice' || kind === 'card');
  return {
    theme: on,
    seconds,
    duration,
    fade,
    cardFade: on.card ? ease((seconds - turned) / CARD_IN) * fade : 0,
    title: result ? detail : label,
    subtitle: result ? effect || RESULT[kind] : detail,
    replay: kind === 'replay',
  };
}

/** Under what the dice or a card without an effect has shown. */
const RESULT = { dice: 'RESULTADO DO DADO', card: 'CARTA SECRETA REVELADA' };
