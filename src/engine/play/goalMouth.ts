import type { Match, Side } from '../state/index.ts';

export function aberturaDaMeta(
  m: Match,
  team: Side,
  x: number,
  y: number,
  ignorarId: string | null,
): {
  largura: number;
  alvoY: number;
  angulo: number;
  meta: number;
  distancia: number;
  fracao: number;
  livre: boolean;
} {
  throw new Error('not written yet: aberturaDaMeta');
}
export function valorDaChance(
  m: Match,
  team: Side,
  x: number,
  y: number,
  ignorarId: string | null,
): number {
  throw new Error('not written yet: valorDaChance');
}
