import { StableMath } from '#common';
import { inLane } from '../ball/lane.ts';
import { gkReachFactor } from '../keeper/reach.ts';
import {
  CY,
  clamp,
  GB,
  GT,
  goalX,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  type Side,
} from '../state/index.ts';

const SAMPLES = PARAMS.CLEAR_SAMPLES;
const FIRST = GT + PARAMS.CLEAR_EDGE;
const SPACING = (GB - GT - 2 * PARAMS.CLEAR_EDGE) / (SAMPLES - 1);

/** How much of a goal's mouth lies open to a shot from one point. */
export interface GoalOpening {
  /** Width of the widest free stretch, and the y of its middle. */
  largura: number;
  alvoY: number;
  /** Degrees that the stretch fills, seen from the point. */
  angulo: number;
  /** The goal line, and the distance to it. */
  meta: number;
  distancia: number;
  /** Share of the mouth that the stretch takes. */
  fracao: number;
  /** The mouth is clearly open. */
  livre: boolean;
}

/** Degrees between the lines from (`x`, `y`) to two points of the goal line. */
export function apparentAngle(x: number, y: number, line: number, y0: number, y1: number): number {
  const dx = line - x;
  const cross = dx * (y1 - y0);
  const dot = dx * dx + (y0 - y) * (y1 - y);
  return (StableMath.atan2(Math.abs(cross), dot) * 180) / Math.PI;
}

/** The samples, one bit each, that the keeper reaches before a shot from `from` passes him. */
function coveredByKeeper(m: Match, k: PlayerRecord, from: Point, line: number): number {
  const dx = line - from.x;
  const share = dx === 0 ? 1 : clamp((k.x - from.x) / dx, 0, 1);
  const factor = gkReachFactor(m, k);
  let covered = 0;
  for (let i = 0; i < SAMPLES; i++) {
    const dy = FIRST + i * SPACING - from.y;
    const flight = (share * length(dx, dy)) / PARAMS.CLEAR_SHOT_V;
    const dive = PARAMS.GK_DIVE * Math.max(0, flight - PARAMS.CLEAR_GK_REACAO);
    const away = length(from.x + share * dx - k.x, from.y + share * dy - k.y);
    if (away <= (PARAMS.CLEAR_GK_BASE + dive) * factor) covered |= 1 << i;
  }
  return covered;
}

/** The samples, one bit each, whose shot line from `from` an outfield opponent blocks. */
function coveredByBody(q: PlayerRecord, from: Point, line: number): number {
  let covered = 0;
  for (let i = 0; i < SAMPLES; i++) {
    const y = FIRST + i * SPACING;
    const behind = PARAMS.CLEAR_BEHIND / Math.max(1, length(line - from.x, y - from.y));
    if (inLane(q, from, line, y, PARAMS.CLEAR_R_DEF, behind, 1)) covered |= 1 << i;
  }
  return covered;
}

/** The widest stretch of the goal that is left free, as seen from a point. */
function widestGap(covered: number, x: number, y: number, meta: number): GoalOpening {
  let longest = 0;
  let end = 0;
  let run = 0;
  for (let i = 0; i < SAMPLES; i++) {
    run = covered & (1 << i) ? 0 : run + 1;
    if (run > longest) {
      longest = run;
      end = i;
    }
  }
  const largura = Math.max(0, longest - 1) * SPACING;
  const alvoY = longest > 0 ? FIRST + end * SPACING - largura / 2 : CY;
  const angulo =
    largura > 0 ? apparentAngle(x, y, meta, alvoY - largura / 2, alvoY + largura / 2) : 0;
  const fracao = longest / SAMPLES;
  const livre =
    largura >= PARAMS.CLEAR_MIN &&
    angulo >= PARAMS.CLEAR_ANG_MIN &&
    fracao >= PARAMS.CLEAR_FRAC_MIN;
  return { largura, alvoY, angulo, meta, distancia: Math.abs(meta - x), fracao, livre };
}

/** The mouth that `team` attacks, seen from a point; the athlete `ignorarId` never blocks. */
export function aberturaDaMeta(
  m: Match,
  team: Side,
  x: number,
  y: number,
  ignorarId: string | null,
): GoalOpening {
  const meta = goalX(m, team);
  const from = { x, y };
  let covered = 0;
  for (const q of m.players) {
    if (!q.active || q.team === team || q.president || q.id === ignorarId) continue;
    covered |= q.keeper ? coveredByKeeper(m, q, from, meta) : coveredByBody(q, from, meta);
  }
  return widestGap(covered, x, y, meta);
}

/** The edge of the free stretch that is farther from the keeper, else the far corner. */
export function cornerFreeOf(gk: PlayerRecord | null, opening: GoalOpening): number {
  if (!opening.livre) return gk && gk.y < CY ? GB - 0.6 : GT + 0.6;
  const aside = Math.max(0, opening.largura / 2 - 0.5);
  return opening.alvoY + (gk && gk.y > opening.alvoY ? -aside : aside);
}

/** What a shot through this opening is worth. */
export const openingWorth = (opening: GoalOpening): number =>
  opening.angulo / Math.max(1, opening.distancia * 0.22);

export const valorDaChance = (
  m: Match,
  team: Side,
  x: number,
  y: number,
  ignorarId: string | null,
): number => openingWorth(aberturaDaMeta(m, team, x, y, ignorarId));
