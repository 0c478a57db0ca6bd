import { type AttributeField, KEEPER_FIELDS, OUTFIELD_FIELDS, skillOf } from '#clubs';
import { clamp, hashText, round } from '#common';
import type { AthleteSpec, AthleteStats, AttributeRecord, PlayerRecord } from '../state/index.ts';

/** Number of the register's attribute scheme, and the top of its scale. */
export const ATTR_SCHEMA = 2;
export const ATTR_MAX = 20;
export const ATTR_LINHA: readonly AttributeField[] = OUTFIELD_FIELDS;
export const ATTR_GOL: readonly AttributeField[] = KEEPER_FIELDS;

/** How much each attribute counts for a position. */
export const ROLE_WEIGHTS: Readonly<Record<string, Partial<Record<AttributeField, number>>>> =
  Object.freeze({
    GOL: {
      reflexoGol: 0.26,
      alcanceGol: 0.22,
      saidaGol: 0.18,
      defesaPenalti: 0.12,
      defesaShootout: 0.12,
      passe: 0.07,
      chute: 0.03,
    },
    ZAG: { desarme: 0.34, fisico: 0.3, passe: 0.14, velocidade: 0.12, drible: 0.05, chute: 0.05 },
    MEI: { passe: 0.3, velocidade: 0.24, drible: 0.22, desarme: 0.1, chute: 0.1, fisico: 0.04 },
    ATA: { chute: 0.32, drible: 0.26, velocidade: 0.24, passe: 0.1, fisico: 0.05, penalti: 0.03 },
  });

/** What each count adds to the match rating, by position. */
const RATING_WEIGHTS: Readonly<Record<string, Partial<Record<keyof AthleteStats, number>>>> = {
  GOL: { defesas: 0.35, defesasDificeis: 0.4, golsSofridos: -0.45 },
  ZAG: { desarmes: 0.35, interceptacoes: 0.3, gols: 1.1, assistencias: 0.5 },
  MEI: { assistencias: 0.85, gols: 1, desarmes: 0.25, driblesCertos: 0.2, finalizacoesCertas: 0.2 },
  ATA: { gols: 1.1, assistencias: 0.6, finalizacoesCertas: 0.25, driblesCertos: 0.15 },
};

/** The row of a position, which may be any text. */
const rowFor = <Row>(table: Readonly<Record<string, Row>>, pos: string, fallback: string): Row =>
  table[Object.hasOwn(table, pos) ? pos : fallback]!;

const fieldsOf = (pos: string): readonly AttributeField[] =>
  pos === 'GOL' ? ATTR_GOL : ATTR_LINHA;

const isNumber = (value: unknown): value is number => Number.isFinite(value);

/** An athlete's attributes, 0 to 1: his sheet and today's morale, or his skill where it is silent. */
export function attrsOf(
  spec: Pick<AthleteSpec, 'pos' | 'skill' | 'atributos'> & { gk?: boolean; moraleMod?: number },
): AttributeRecord {
  const campos = fieldsOf(spec.gk ? 'GOL' : spec.pos);
  const morale = isNumber(spec.moraleMod) ? clamp(spec.moraleMod, -0.05, 0.05) : 0;
  const attrs: AttributeRecord = { fonte: 'legado', campos };
  let known = 0;
  for (const field of campos) {
    const grade = spec.atributos?.[field];
    if (isNumber(grade)) {
      attrs[field] = clamp(grade / ATTR_MAX + morale, 0, 1);
      known++;
    } else {
      attrs[field] = skillOf(spec);
    }
  }
  if (known > 0) attrs.fonte = known === campos.length ? 'planilha' : 'parcial';
  return attrs;
}

/** Whoever can be asked for an attribute: without a record his skill stands in. */
type Graded = Partial<Pick<PlayerRecord, 'attrs' | 'skill' | 'diffMult'>>;

function graded(p: Graded, value: number | undefined): number {
  const factor = p.diffMult ?? 1;
  if (value !== undefined && factor === 1) return value;
  return clamp((value ?? p.skill ?? 0.5) * factor, 0, 1);
}

/** An attribute as every action reads it, 0 to 1, difficulty included. */
export const A = (p: Graded, field: AttributeField): number => graded(p, p.attrs?.[field]);

/** What every step of every athlete asks for: by its own name it is found several times as fast. */
export const velocidade = (p: Graded): number => graded(p, p.attrs?.velocidade);
export const fisico = (p: Graded): number => graded(p, p.attrs?.fisico);
export const drible = (p: Graded): number => graded(p, p.attrs?.drible);

/** Fitness for a position, 0 to 1, for automatic choices only. */
export function roleScore(
  p: Graded & Partial<Pick<PlayerRecord, 'pos'>>,
  pos: string = p.pos ?? 'MEI',
): number {
  const weights = rowFor(ROLE_WEIGHTS, pos, 'MEI');
  let score = 0;
  let total = 0;
  for (const field of Object.keys(weights) as AttributeField[]) {
    score += A(p, field) * weights[field]!;
    total += weights[field]!;
  }
  return score / total;
}

/** The overall rating, 0 to 20: the mean of the position's own fields. */
export function mediaAtributos(
  sheet: Partial<Record<AttributeField, number>> | null,
  pos: string,
): { valor: number | null; campos: number; faltando: AttributeField[] } {
  const fields = fieldsOf(pos.toUpperCase());
  const faltando = fields.filter((field) => !isNumber(sheet?.[field]));
  const campos = fields.length - faltando.length;
  if (campos === 0) return { valor: null, campos, faltando };
  let sum = 0;
  for (const field of fields) {
    const grade = sheet![field];
    if (isNumber(grade)) sum += clamp(grade, 0, ATTR_MAX);
  }
  return { valor: round(sum / campos, 4), campos, faltando };
}

/** Goals let in that a keeper's saves can make up for: the others keep him from the best ratings. */
const FORGIVEN = 4;

/** The rating of one match, 3.5 to 10. */
export function notaFromStats(stats: Partial<AthleteStats> & { pos?: string }): number {
  const weights = rowFor(RATING_WEIGHTS, stats.pos ?? 'ATA', 'ATA');
  let nota = 6;
  for (const count of Object.keys(weights) as (keyof AthleteStats)[]) {
    nota += (stats[count] ?? 0) * weights[count]!;
  }
  nota -= (stats.amarelos ?? 0) * 0.3 + (stats.vermelhos ?? 0) * 1.2;
  const others = Math.max(0, (stats.golsSofridos ?? 0) - FORGIVEN);
  return Math.max(3.5, Math.min(nota, 10 + others * (weights.golsSofridos ?? 0)));
}

/** A text hashed to [0, 1), for chances that hang on identity: xxHash32's last mix over FNV-1a. */
export function hashAcaso(text: string): number {
  let h = hashText(text);
  h = Math.imul(h ^ (h >>> 15), 0x85ebca77);
  h = Math.imul(h ^ (h >>> 13), 0xc2b2ae3d);
  return ((h ^ (h >>> 16)) >>> 0) / 2 ** 32;
}
