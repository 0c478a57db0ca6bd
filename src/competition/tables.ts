import type { Position } from '#clubs';

export type OutfieldPosition = Exclude<Position, 'GOL'>;

export interface Formation {
  counts: Readonly<Record<OutfieldPosition, number>>;
  /** Multiplies the goals scored. */
  attack: number;
  /** Divides the goals let in. */
  defence: number;
}

/** Every formation adds one keeper to its six. */
export const FORMATIONS = {
  muralha: { counts: { ZAG: 3, MEI: 2, ATA: 1 }, attack: 0.86, defence: 1.24 },
  equilibrado: { counts: { ZAG: 2, MEI: 3, ATA: 1 }, attack: 1, defence: 1 },
  ofensivo: { counts: { ZAG: 2, MEI: 2, ATA: 2 }, attack: 1.2, defence: 0.86 },
  'contra-ataque': { counts: { ZAG: 3, MEI: 1, ATA: 2 }, attack: 1.1, defence: 1.1 },
  pressao: { counts: { ZAG: 1, MEI: 3, ATA: 2 }, attack: 1.3, defence: 0.74 },
} as const satisfies Record<string, Formation>;
export type FormationId = keyof typeof FORMATIONS;

/** Unknown ids play "equilibrado". */
export const formationOf = (id = ''): Formation =>
  Object.hasOwn(FORMATIONS, id) ? FORMATIONS[id as FormationId] : FORMATIONS.equilibrado;

/** Who fills a position that is short of athletes, first choice first. */
export const FALLBACK = {
  ZAG: ['MEI', 'ATA'],
  MEI: ['ZAG', 'ATA'],
  ATA: ['MEI', 'ZAG'],
} as const satisfies Record<OutfieldPosition, readonly OutfieldPosition[]>;

export const RULES = {
  /** Of a game; there are no draws. */
  points: { win: 1, loss: 0 },
  playoffTeams: 7,
  /** A board's patience, 0 to 100, and what moves it. */
  board: { start: 60, win: 5, loss: -8, seasonBottom: -30, seasonTop: 25, dismissAt: 0 },
  /** The clubs that may offer a dismissed coach a job, counted from the bottom, and how many do. */
  offers: { pool: 4, count: 2 },
  /** What a board asks of a League, hardest first; `max` is the worst place that meets it. */
  boardGoals: [
    { kind: 'title', text: 'Ser campeão', max: 1 },
    { kind: 'playoffs', text: 'Chegar aos playoffs', max: 4 },
    { kind: 'top6', text: 'Terminar entre os seis primeiros', max: 6 },
    { kind: 'survive', text: 'Não terminar entre os dois últimos', max: 8 },
  ],
} as const;
