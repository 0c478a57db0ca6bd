import {
  athlete,
  clamp,
  dir,
  FIELD,
  type HomeSpot,
  type Instruction,
  L,
  type Match,
  type PlayerPosition,
  type PlayerRecord,
  type Point,
  R,
  SIDES,
  type Side,
  T,
  type TeamStyle,
} from '../state/index.ts';
import { squadOf } from './eligibility.ts';
import { entryOf, formatKind, phaseFormatPlan, preferencesOf, teamStyle } from './plan.ts';
import { KEEPER_ATK, ZONE_IDS } from './tacticsWords.ts';

/** Depth of a registered position, as a fraction of the pitch. */
const HOME_X: Readonly<Record<string, number>> = { GOL: 0.035, ZAG: 0.22, MEI: 0.43, ATA: 0.6 };
const POSITIONS = Object.keys(HOME_X) as PlayerPosition[];
/** Depths of the board's rows, of five zones each, in the order of their ids. */
const ROW_HX = [0.78, 0.6, 0.42, 0.22];

const deep = (hx: number): number => clamp(hx, 0.04, 0.96);
const wide = (hy: number): number => clamp(hy, 0.06, 0.94);

const ZONE_HOMES: ReadonlyMap<string, HomeSpot> = new Map(
  ZONE_IDS.map((zone, i) => [
    zone,
    Object.freeze({ hx: ROW_HX[Math.floor(i / 5)]!, hy: ((i % 5) + 0.5) / 5, zone }),
  ]),
);

export const zoneHome = (zone: string): HomeSpot | null => ZONE_HOMES.get(zone) ?? null;

/** Gives every athlete his spots and his instructions, from his position and his club's plan. */
export function assignHomes(m: Match): void {
  for (const team of SIDES) {
    for (const p of squadOf(m, team)) {
      p.hx = Object.hasOwn(HOME_X, p.pos) ? HOME_X[p.pos]! : 0.43;
      p.hy = 0.5;
      readPlan(m, p);
    }
    spreadStarters(m, team);
  }
}

/** Starters of one position share the width evenly. */
function spreadStarters(m: Match, team: Side): void {
  const starters = m.teams[team].starters.map((id) => athlete(m, id)!);
  for (const pos of POSITIONS) {
    const line = starters.filter((p) => p.pos === pos);
    line.forEach((p, i) => {
      p.hy = (i + 1) / (line.length + 1);
    });
  }
}

function readPlan(m: Match, p: PlayerRecord): void {
  const plan = m.teamSpecs[p.team].tactics;
  p.homeWith = p.gk ? null : plannedSpot(entryOf(plan?.withBall, p.id));
  p.homeWithout = p.gk ? null : plannedSpot(entryOf(plan?.withoutBall, p.id));
  p.instr = instructionOf(p, entryOf(plan?.instructions, p.id));
}

/** A spot whose place is no number counts as absent. */
function plannedSpot(entry: HomeSpot | undefined): HomeSpot | null {
  if (!Number.isFinite(entry?.hx) || !Number.isFinite(entry?.hy)) return null;
  return { hx: deep(entry!.hx), hy: wide(entry!.hy), zone: entry!.zone ?? null };
}

function instructionOf(p: PlayerRecord, entry: Instruction | undefined): Instruction | null {
  if (!entry) return null;
  const { attack = null, defense = null, markTarget = null } = entry;
  if (!p.gk) return { attack, defense, markTarget };
  const known = KEEPER_ATK.some((word) => word === attack);
  return known ? { attack, defense: null, markTarget: null } : null;
}

/** The zone that a club gave an athlete for the reduced format being played. */
function fasePosHome(m: Match, p: PlayerRecord, attacking: boolean): HomeSpot | null {
  const kind = formatKind(m);
  if (!kind || p.gk || p.keeper) return null;
  const role = attacking ? 'attack' : 'defense';
  const ofSize = entryOf(preferencesOf(m, p.team)?.fasePos?.[kind], m.format.n);
  const zone =
    entryOf(phaseFormatPlan(m, p.team)?.zones?.[role], p.id) ?? entryOf(ofSize?.[role], p.id);
  return zone ? zoneHome(zone) : null;
}

/** A base spot that the instructions and the style are moving. */
interface Shifting {
  hx: number;
  hy: number;
}

/** Pulls a spot towards mid width. */
const narrow = (s: Shifting, share: number): void => {
  s.hy = 0.5 + (s.hy - 0.5) * share;
};
/** Puts a spot near the touchline of its half, `margin` from it. */
const widen = (s: Shifting, margin: number): void => {
  s.hy = s.hy < 0.5 ? margin : 1 - margin;
};

function followAttack(s: Shifting, attack: string | null): void {
  switch (attack) {
    case 'subir':
      s.hx += 0.15;
      break;
    case 'ficar':
    case 'cobertura':
      s.hx -= 0.05;
      break;
    case 'segundo-atacante':
      s.hx += 0.18;
      break;
    case 'laterais':
      widen(s, 0.12);
      break;
    case 'meio':
      narrow(s, 0.3);
      break;
    case 'pivo':
      s.hx = Math.max(s.hx, 0.72);
      narrow(s, 0.4);
      break;
    case 'chegar':
      s.hx += 0.08;
      break;
    case 'desmarque':
      s.hx += 0.12;
      widen(s, 0.18);
      break;
    case 'recuar':
      s.hx -= 0.12;
      break;
  }
}

function followStyle(
  s: Shifting,
  style: TeamStyle,
  attacking: boolean,
  attack: string | null | undefined,
): void {
  if (!attacking) {
    if (style.bloco === 'baixo') s.hx -= 0.08;
    if (style.bloco === 'alto') s.hx += 0.08;
  } else if (attack !== 'laterais') {
    if (style.expressao === 'disciplinado') narrow(s, 0.82);
    if (style.expressao === 'expressivo' && attack !== 'meio') s.hy += s.hy < 0.5 ? -0.07 : 0.07;
  }
}

/** An athlete's base spot now, with or without the ball. Whoever keeps goal stands in front of it. */
export function homeOf(
  m: Match,
  p: PlayerRecord,
  attacking: boolean,
): { hx: number; hy: number; zoned: boolean } {
  if (p.keeper) return { hx: HOME_X.GOL!, hy: 0.5, zoned: false };
  const spot = fasePosHome(m, p, attacking) ?? (attacking ? p.homeWith : p.homeWithout);
  const style = p.gk ? null : teamStyle(m, p.team);
  const home = { hx: spot?.hx ?? p.hx, hy: spot?.hy ?? p.hy, zoned: spot !== null };
  if (!spot && !style) return home;

  if (spot && p.instr) {
    if (attacking) followAttack(home, p.instr.attack);
    else if (p.instr.defense === 'adiantar') home.hx += 0.08;
  }
  if (style) followStyle(home, style, attacking, p.instr?.attack);
  home.hx = deep(home.hx);
  home.hy = wide(home.hy);
  return home;
}

/** The same in metres. A planned spot keeps its side of the attack when the sides swap ends. */
export function homeXY(m: Match, p: PlayerRecord, attacking: boolean): Point {
  const { hx, hy, zoned } = homeOf(m, p, attacking);
  const right = dir(m, p.team) === 1;
  return {
    x: right ? L + hx * FIELD.W : R - hx * FIELD.W,
    y: T + (zoned && !right ? 1 - hy : hy) * FIELD.H,
  };
}
