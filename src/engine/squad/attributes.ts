import type { AttributeField } from '#clubs';
import type {
  AthleteSpec,
  AthleteStats,
  AttributeRecord,
  PlayerPosition,
  PlayerRecord,
} from '../state/index.ts';

export const ATTR_SCHEMA = undefined as unknown as number;
export const ATTR_MAX = undefined as unknown as number;
export const ATTR_LINHA = undefined as unknown as readonly AttributeField[];
export const ATTR_GOL = undefined as unknown as readonly AttributeField[];
export const ROLE_WEIGHTS = undefined as unknown as Readonly<
  Record<string, Partial<Record<AttributeField, number>>>
>;
export function attrsOf(
  spec: Pick<AthleteSpec, 'pos' | 'skill' | 'atributos'> & { gk?: boolean; moraleMod?: number },
): AttributeRecord {
  throw new Error('not written yet: attrsOf');
}
export function A(
  p: Pick<PlayerRecord, 'attrs' | 'skill' | 'diffMult'>,
  field: AttributeField,
): number {
  throw new Error('not written yet: A');
}
export function roleScore(
  p: Pick<PlayerRecord, 'attrs' | 'skill' | 'diffMult' | 'pos'>,
  pos?: PlayerPosition,
): number {
  throw new Error('not written yet: roleScore');
}
export function mediaAtributos(
  sheet: Partial<Record<AttributeField, number>> | null,
  pos: string,
): { valor: number | null; campos: number; faltando: AttributeField[] } {
  throw new Error('not written yet: mediaAtributos');
}
export function notaFromStats(stats: Partial<AthleteStats> & { pos?: PlayerPosition }): number {
  throw new Error('not written yet: notaFromStats');
}
export function hashAcaso(text: string): number {
  throw new Error('not written yet: hashAcaso');
}
