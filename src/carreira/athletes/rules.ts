import type { Position } from '#clubs';
import { PHASE_BOUNDARIES } from '#engine';
import { CONFIG } from '../core/config.ts';
import type { InjuryGrade } from '../state/index.ts';

/** From `strong` on, and up to `weak`, a bond with the coach counts as such. */
const BONDS = { strong: 70, weak: 25 } as const;

export const RULES = {
  cond: {
    min: 20,
    max: 100,
    /** What a full match costs, and the share of it that a keeper pays. */
    match: 20,
    keeper: 0.45,
    /** What a day of rest gives back. */
    rest: 15,
    /** Below this an athlete is worn out. */
    tired: 55,
  },
  pront: {
    neutral: 0.5,
    /** Of a day. */
    decay: 0.9,
    match: 0.35,
  },
  injury: {
    /** Per second of play. */
    rate: 1 / 88_000,
    /** Factors on it: when exhausted, at no condition, in goal, back from an injury. */
    fatigue: 1.9,
    condition: 1.1,
    keeper: 0.45,
    comeback: 1.4,
    /** How much the strongest body takes off. */
    physical: 0.22,
    returnDays: 7,
    matchSeconds: PHASE_BOUNDARIES.END,
    /** Until exhausted at full condition; no condition adds `fatigueCond` to the pace. */
    fatigueSeconds: 2600,
    fatigueCond: 0.75,
    /** Brings simulated matches to as many injuries as the arena has. */
    simScale: 0.85,
    /** Their chances, and the days they take. */
    grades: {
      leve: { chance: 0.62, days: [3, 6] },
      moderada: { chance: 0.29, days: [8, 16] },
      grave: { chance: 0.09, days: [21, 45] },
    } satisfies Record<InjuryGrade, { chance: number; days: readonly [number, number] }>,
  },
  cards: {
    /** Yellow cards for a ban of one game. */
    perBan: 3,
    /** Chances of an athlete in a simulated match. */
    sim: {
      yellow: { GOL: 0.005, ZAG: 0.04, MEI: 0.08, ATA: 0.12 },
      second: 0.002,
      red: 0.003,
    },
  },
  morale: {
    base: CONFIG.morale.base,
    /** That an entry lasts unless it says otherwise. */
    days: 28,
    /** Share of skill for 60 points. */
    skill: 0.04,
  },
  bond: { start: 40, match: 2, goal: 3, bench: -1, ...BONDS },
  talkWaitDays: 21,
  /** Games of an edition that a thirteenth man may play, and how many of its playoffs. */
  thirteenth: { reg: 4, po: 1 },
  traits: {
    regularMatches: 15,
    regularAvg: 7,
    goals: 15,
    assists: 15,
    /** Shots faced in a season, and the share of them saved. */
    saveSample: 20,
    saveRate: 0.75,
  },
  chem: {
    start: 50,
    match: 2,
    red: -4,
    /** On the pitch, for a match to count. */
    minMinutes: 8,
    /** The most that it moves an athlete's skill in a simulated match. */
    skill: 0.03,
    close: 70,
    friction: 30,
  },
  /** In a full simulated match: how many, and the share that arrives. */
  passes: {
    GOL: [3.9, 0.61],
    ZAG: [4.5, 0.54],
    MEI: [7.8, 0.61],
    ATA: [8.5, 0.7],
  } satisfies Record<Position, readonly [number, number]>,
  /** Morale that a word before the match brings; strong and weak bonds add to it. */
  pretalk: {
    ...BONDS,
    semMedo: { base: 3, forte: 2, fraco: -1 },
    pressionar: { base: 0, forte: 3, fraco: -4 },
    estrela: { base: -1, forte: 1, fraco: -2, escolhido: 6 },
    aproveitar: { base: 1, forte: 1, fraco: 0 },
  },
  contract: {
    /** Salaries of a club's wildcards together, and of one athlete. */
    cap: 200_000,
    /** Wildcards of a club. */
    places: 6,
    /** Share of the cap that clubs plan with; the rest is for the market. */
    planned: 0.75,
    /** Release clause in salaries of a season. */
    clause: 8,
    /** Wildcards that a club keeps whatever it releases. */
    keepWildcards: 3,
    /** Expired wildcards whom a computer club renews at most. */
    cpuRenew: 3,
  },
} as const;

/** What the user can say to an athlete, and what it does to his morale and his bond. */
export const TONES = [
  { id: 'elogiar', label: 'Elogiar', hint: 'Reconhece a fase', morale: 5, bond: 4 },
  { id: 'cobrar', label: 'Cobrar', hint: 'Aperta a responsabilidade', morale: -2, bond: 2 },
  { id: 'minutos', label: 'Combinar minutos', hint: 'Promete espaço em campo', morale: 4, bond: 3 },
  { id: 'ouvir', label: 'Ouvir', hint: 'Deixa ele falar', morale: 2, bond: 5 },
] as const;
export type Tone = (typeof TONES)[number];

export const TRAITS = {
  regular: 'Regular',
  artilheiro: 'Artilheiro',
  garcom: 'Garçom',
  paredao: 'Paredão',
} as const;
export type TraitId = keyof typeof TRAITS;

export const GRADE: Readonly<Record<InjuryGrade, string>> = {
  leve: 'Lesão leve',
  moderada: 'Lesão moderada',
  grave: 'Lesão grave',
};
