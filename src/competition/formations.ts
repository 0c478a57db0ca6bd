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
