import { athletesOf, findClub } from '#clubs';
import { clamp, round } from '#common';
import { dict } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import type { MatchLine } from './matchLines.ts';
import { RULES } from './rules.ts';

const { start, match, red, minMinutes, close, friction } = RULES.chem;

export const pairKey = (a: string, b: string): string => (a < b ? `${a}|${b}` : `${b}|${a}`);

/** What the pairs of a club have between them; it gets its map when it has none. */
export function pairsOf(c: CareerState, abbr: string): Record<string, number> {
  c.chem[abbr] ??= dict();
  return c.chem[abbr];
}

function movePair(pairs: Record<string, number>, a: string, b: string, by: number) {
  const key = pairKey(a, b);
  pairs[key] = clamp((pairs[key] ?? start) + by, 0, 100);
}

/** Moves every pair among some athletes of a club. */
export function movePairs(pairs: Record<string, number>, names: readonly string[], by: number) {
  for (const [i, one] of names.entries()) {
    for (const other of names.slice(i + 1)) movePair(pairs, one, other, by);
  }
}

/** Those who played together know each other better, but not whoever got himself sent off. */
export function growTogether(c: CareerState, abbr: string, lines: readonly MatchLine[]) {
  const pairs = pairsOf(c, abbr);
  const together = lines.filter(({ min }) => min >= minMinutes);
  movePairs(
    pairs,
    together.map(({ nome }) => nome),
    match,
  );
  for (const one of together.filter(({ st }) => st.vermelhos > 0)) {
    for (const other of together) if (other !== one) movePair(pairs, one.nome, other.nome, red);
  }
}

/** Forgets what there was between athletes of whom one has left. */
export function forgetPairs(c: CareerState) {
  for (const club of c.world.teams) {
    const known = pairsOf(c, club.abbr);
    const names = athletesOf(club).map(({ athlete }) => athlete.nome);
    const keys = names.flatMap((one, i) => names.slice(i + 1).map((other) => pairKey(one, other)));
    c.chem[club.abbr] = dict(
      Object.fromEntries(keys.flatMap((key) => (key in known ? [[key, known[key]!]] : []))),
    );
  }
}

export interface ChemistryReading {
  /** Mean of his pairs, 0 to 100. */
  avg: number;
  /** The same from -1 to 1. */
  mod: number;
  label: 'Entrosado' | 'Normal' | 'Atrito';
  /** With whom he plays best. */
  top: { nome: string; v: number }[];
}

/** How well an athlete knows his team-mates; nothing before he has played or trained with any. */
export function chemistry(c: CareerState, nome: string): ChemistryReading | null {
  const abbr = c.ath[nome]?.club;
  const pairs = abbr && c.chem?.[abbr];
  const club = abbr && findClub(c.world, abbr);
  if (!pairs || !club) return null;
  const known = athletesOf(club).flatMap(({ athlete }) => {
    const v = athlete.nome === nome ? undefined : pairs[pairKey(nome, athlete.nome)];
    return v === undefined ? [] : [{ nome: athlete.nome, v }];
  });
  if (known.length === 0) return null;
  const mean = known.reduce((sum, { v }) => sum + v, 0) / known.length;
  return {
    avg: round(mean),
    mod: clamp((mean - 50) / 50, -1, 1),
    label: mean >= close ? 'Entrosado' : mean <= friction ? 'Atrito' : 'Normal',
    top: known.sort((a, b) => b.v - a.v).slice(0, 3),
  };
}
