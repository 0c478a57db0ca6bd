import {
  type AttributeField,
  KEEPER_FIELDS,
  OUTFIELD_FIELDS,
  POSITIONS,
  type Position,
} from '#clubs';
import { clamp, round } from '#common';
import type { Club } from './clubs.ts';
import { between, drawsFor, whole } from './draws.ts';
import { leaning, type Profile } from './profiles.ts';

export type Sheet = Partial<Record<AttributeField, number>> & { chute: number; passe: number };

export interface Athlete {
  /** Club and name: seeds all his draws. */
  id: string;
  nome: string;
  numero: number;
  pos: Position;
  wildcard: boolean;
  atributos: Sheet;
  pontuacao: number;
}

/** Shirts of the wildcards; draftees take whatever hangs there. */
const CLASSIC_SHIRTS: Record<Position, number[]> = {
  GOL: [1],
  ZAG: [4, 3, 2],
  MEI: [10, 8, 5],
  ATA: [9, 7, 11],
};
/** Draftees come from one pool, so that rich and poor clubs differ less in them. */
const DRAFT_LEVEL = 10;

const mean = (values: number[]): number =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

/** The rating to aim at for the athlete at place `rank` of his position's list. */
function levelOf(id: string, best: number, rank: number, wildcard: boolean): number {
  const draws = drawsFor(id, 'level');
  return wildcard
    ? best - rank * between(draws, 0.6, 1.2)
    : DRAFT_LEVEL + (best - DRAFT_LEVEL) / 3 + between(draws, -1.8, 1.4);
}

/** Whole attributes that fit the profile, their mean near `level`. */
function attributeSheet(id: string, pos: Position, profile: Profile, level: number): Sheet {
  const draws = drawsFor(id, 'attributes');
  const fields = pos === 'GOL' ? KEEPER_FIELDS : OUTFIELD_FIELDS;
  const centre = mean(fields.map((field) => leaning(profile, field)));
  const grade = (field: AttributeField) =>
    Math.round(level + leaning(profile, field) - centre + between(draws, -1.5, 1.5));
  return Object.fromEntries(fields.map((field) => [field, clamp(grade(field), 1, 20)])) as Sheet;
}

/** The club's athletes, position by position, the best of each first. */
export function squadOf(club: Club): Athlete[] {
  const shirts = new Set<number>();
  return POSITIONS.flatMap((pos) =>
    club.squad[pos].map(([nome, profile], rank) => {
      const id = `${club.abbr}|${nome}`;
      const wildcard = rank < club.wildcards[pos];
      const draws = drawsFor(id, 'shirt');
      let numero = wildcard ? CLASSIC_SHIRTS[pos][rank]! : whole(draws, 12, 99);
      while (shirts.has(numero)) numero = whole(draws, 12, 99);
      shirts.add(numero);
      const level = levelOf(id, club.strength[pos], rank, wildcard);
      const atributos = attributeSheet(id, pos, profile, level);
      const pontuacao = round(mean(Object.values(atributos)), 4);
      return { id, nome, numero, pos, wildcard, atributos, pontuacao };
    }),
  );
}
