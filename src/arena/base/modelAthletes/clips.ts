/** What an athlete's model plays, and how much of each. No 3D objects here. */
import { MathUtils } from 'three';
import { clamp } from '#common';
import type { MatchEvent } from '#engine';

const { smoothstep } = MathUtils;

export interface Gesture {
  clipe: string;
  /** When foot or hand meets the ball, in the clip's own seconds. */
  contato: number;
  /** Clip seconds in a second. */
  escala: number;
  /** Seconds from its start to the contact. */
  antes: number;
  /** Seconds that it holds. */
  dura: number;
  /** It gives way to running once the ball is met. */
  corta?: boolean;
  /** It repeats, and only shows on somebody who stands or strolls. */
  festa?: boolean;
  /** What follows it without a seam. */
  depois?: Gesture;
}

const party = (clipe: string): Gesture => ({
  clipe,
  contato: 0,
  escala: 1,
  antes: 0,
  dura: 3.2,
  festa: true,
});

export const CLIPE = {
  passe: { clipe: 'kick', contato: 0.54, escala: 1.2, antes: 0.2, dura: 0.5, corta: true },
  chute: { clipe: 'penalty', contato: 1.05, escala: 1, antes: 0.12, dura: 0.7, corta: true },
  bote: { clipe: 'tackle', contato: 0.54, escala: 1.4, antes: 0.3, dura: 1, corta: true },
  mergulho: { clipe: 'gk_dive', contato: 1.46, escala: 1.5, antes: 0.55, dura: 1.5 },
  defesa: { clipe: 'gk_catch', contato: 1, escala: 1.4, antes: 0.3, dura: 1, corta: true },
  recepcao: { clipe: 'receive', contato: 0.21, escala: 1.2, antes: 0.1, dura: 0.55, corta: true },
  queda: {
    clipe: 'trip',
    contato: 0.05,
    escala: 1.1,
    antes: 0,
    dura: 1.3,
    depois: { clipe: 'standup', contato: 0.5, escala: 1.2, antes: 0.4, dura: 1.2 },
  },
  festa: [party('Man_Jump'), party('Man_Clapping')],
} as const satisfies Record<string, Gesture | readonly Gesture[]>;

export const LOCOMOCAO = {
  /** `chao`: m/s at which the clip's feet don't slide; `fase`: where its right foot is ahead. */
  trote: { clipe: 'jog', chao: 2.2, fase: 0 },
  corrida: { clipe: 'Man_Run', chao: 4.6, fase: -0.043 },
  /** m/s from standing to jogging, and from jogging to running. */
  anda: [0.3, 0.9],
  corre: [3, 4.4],
  /** Slowest and quickest that a clip is played. */
  escala: [0.45, 2.1],
} as const;

export interface Pace {
  /** Shares that add up to 1. */
  parado: number;
  trote: number;
  corrida: number;
  /** How quickly jog and run are played. */
  eTrote: number;
  eCorrida: number;
}

/** How somebody moves at a speed on screen, in m/s. */
export function pesosLocomocao(speed: number): Pace {
  const v = Math.max(0, speed || 0);
  const { anda, corre, escala, trote, corrida } = LOCOMOCAO;
  const moves = smoothstep(v, ...anda);
  const runs = smoothstep(v, ...corre);
  return {
    parado: 1 - moves,
    trote: moves * (1 - runs),
    corrida: moves * runs,
    eTrote: clamp(v / trote.chao, ...escala),
    eCorrida: clamp(v / corrida.chao, ...escala),
  };
}

/** A gesture under way. */
export interface Playing {
  gesture: Gesture;
  /** Seconds since it began, and from there to the contact. */
  t: number;
  contato: number;
  /** It has taken over from the one before it. */
  encadeado: boolean;
}

/** Where a clip is when its gesture begins: the quicker he runs, the closer to the contact. */
export function inicioDoGesto({ contato, antes, escala, corta }: Gesture, speed: number): number {
  const hurry = corta ? smoothstep(speed, 3, 6) : 0;
  return Math.max(0, contato - antes * (1 - 0.5 * hurry) * escala);
}

/** How much of a gesture shows over somebody who moves at `v` m/s. */
export function pesoDoGesto({ gesture, t, contato, encadeado }: Playing, v: number): number {
  const begun = encadeado ? 1 : clamp(t / 0.08, 0, 1);
  const left = gesture.depois ? 1 : clamp((gesture.dura - t) / 0.15, 0, 1);
  let weight = Math.min(begun, left);
  if (gesture.festa) weight *= 1 - smoothstep(v, 0.6, 1.4);
  if (gesture.corta) {
    const cut = contato + 0.12 * (1 - smoothstep(v, 3, 5));
    weight *= 1 - smoothstep(v, 1.2, 2.4) * smoothstep(t, cut, cut + 0.12);
  }
  return weight;
}

/** The dive towards a ball so far to the keeper's left. */
export const ladoDoMergulho = (x: number): string => (x < 0 ? 'gk_dive' : 'gk_dive_m');

/** Whose gesture an event sets off; a goal's are its scorers'. */
export function gestoDoEvento(event: MatchEvent): { player: string; gesture: Gesture } | null {
  switch (event.kind) {
    case 'shot':
      return { player: event.player, gesture: CLIPE.chute };
    case 'pass':
      return { player: event.player, gesture: CLIPE.passe };
    case 'tackle':
      return { player: event.player, gesture: CLIPE.bote };
    case 'tackle-evaded':
      return { player: event.by, gesture: CLIPE.bote };
    case 'save':
      return { player: event.player, gesture: CLIPE.defesa };
    case 'interception':
    case 'block':
      return { player: event.player, gesture: CLIPE.recepcao };
    case 'foul':
      return { player: event.on, gesture: CLIPE.queda };
    default:
      return null;
  }
}
