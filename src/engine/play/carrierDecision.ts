import { round } from '#common';
import { sideError } from '../ball/astray.ts';
import { A } from '../squad/attributes.ts';
import {
  CY,
  clamp,
  dist,
  faixa,
  isDuel,
  type Match,
  netX,
  PARAMS,
  type PlayerRecord,
  random,
} from '../state/index.ts';
import { type AttackReading, keeperBeaten, keeperOut } from './attackReading.ts';
import {
  aberturaDaMeta,
  cornerFreeOf,
  type GoalOpening,
  openingWorth,
  valorDaChance,
} from './goalMouth.ts';
import { type Opportunity, oportunidade, shootingFactor } from './opportunity.ts';
import { betterPlacedMate, outletMate, passTo } from './passChoice.ts';
import { shootoutDuel } from './shootoutDuel.ts';

/** Nearer to him, m, a keeper is rounded in a duel. */
const ROUNDED = 2;

/** All that a carrier weighs at one decision. */
export interface Scene {
  attack: AttackReading;
  opening: GoalOpening;
  shot: Opportunity;
  /** What his own chance is worth. */
  worth: number;
  /** The goal lies clearly open and the keeper is beaten. */
  clear: boolean;
  /** So close that he shoots if he can. */
  sure: boolean;
}

export function readScene(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  attack: AttackReading,
  rival: PlayerRecord | null,
): Scene {
  const opening = aberturaDaMeta(m, p.team, p.x, p.y, p.id);
  const near = opening.distancia < PARAMS.CLEAR_RANGE * shootingFactor(p);
  return {
    attack,
    opening,
    shot: oportunidade(m, p, active, opening, rival),
    worth: openingWorth(opening),
    clear: opening.livre && near && keeperBeaten(m, p, attack),
    sure: attack.range < PARAMS.AI_SHOT_SURE && Math.abs(p.y - CY) < 5.5,
  };
}

/** So near, with a free view of the goal, nobody looks for a mate. */
const isNear = ({ attack, shot }: Scene): boolean =>
  attack.range < 8 && shot.livreSemGoleiro >= 0.45;

/** A mate to serve instead of shooting. */
export function mateToServe(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  { shot, clear, worth }: Scene,
): PlayerRecord | null {
  if (m.phase === 'shootout' || !(clear || shot.boa || shot.media)) return null;
  const edge = PARAMS.CLEAR_ASSIST * (shot.preferePasse ? PARAMS.ASSIST_PIVO : 1);
  return betterPlacedMate(m, p, active, worth * edge, clear);
}

/** The keeper is away from his goal, or has been passed close to it. */
export function goalLiesOpen(
  m: Match,
  p: PlayerRecord,
  { attack, opening, clear }: Scene,
): boolean {
  const { gk, range } = attack;
  const out = keeperOut(m, p, gk);
  const left =
    out > PARAMS.OPEN_GOAL_GK_COVER &&
    out > range &&
    range < PARAMS.OPEN_GOAL_RANGE &&
    Math.abs(p.y - CY) < PARAMS.OPEN_GOAL_WIDTH;
  const passed =
    clear &&
    out > range + PARAMS.CLEAR_PASSOU &&
    opening.distancia <= PARAMS.CLEAR_FORCE_RANGE * shootingFactor(p);
  return left || passed;
}

function facesKeeperAlone(m: Match, p: PlayerRecord, { oneVsOne, range, gk }: AttackReading) {
  if (!oneVsOne || isDuel(m)) return false;
  if (gk && dist(p, gk) < PARAMS.OVO_ROUND) return false;
  return range < PARAMS.OVO_RANGE * faixa(A(p, 'chute'), 0.85, 1.15);
}

/** In a duel he goes round a keeper who stands right before him: a shot would only hit the body. */
const isRounding = (m: Match, p: PlayerRecord, { gk }: AttackReading): boolean =>
  isDuel(m) && gk !== null && dist(p, gk) < ROUNDED;

/** Why he wants to shoot, or null. */
function openGate(m: Match, p: PlayerRecord, { attack, shot, sure }: Scene, must: boolean) {
  if (must) return 'obrigatoria';
  if (facesKeeperAlone(m, p, attack) && shot.anguloTotal >= PARAMS.OVO_ANG) return 'mano-a-mano';
  if (shot.naLinha) return 'linha';
  if (isRounding(m, p, attack)) return null;
  if (shot.boa) return 'boa';
  if (shot.media) return 'media';
  return sure && shot.pertoOk ? 'perto' : null;
}

/** A duel against the keeper that runs out of time ends in a shot, good or bad. */
export function lastResort(m: Match, sure: boolean): string | null {
  const over =
    (m.phase === 'shootout' && m.shootout !== null && m.shootout.elapsed > 3.55) ||
    (m.setPiece?.kind === 'shootout' && m.setPiece.elapsed > 3.3);
  if (!over) return null;
  return sure ? 'perto' : 'outra';
}

/** Two draws: the aim's error, then the speed. */
export function shoot(m: Match, p: PlayerRecord, { attack, opening, shot }: Scene): void {
  const y = cornerFreeOf(attack.gk, opening) + sideError(m, p, 'runner', shot.pressao);
  const speed = PARAMS.SHOT_MIN + 0.75 * PARAMS.SHOT_RANGE + 3 * random(m);
  m.generation.kick(m, p, { x: netX(m, p.team), y, speed, shot: true });
}

/** He should be rid of the ball: pressed, and without a chance worth keeping it for. */
export function isHarried(m: Match, p: PlayerRecord, { shot }: Scene): boolean {
  const insists =
    shot.profundidade <= PARAMS.INSISTE_PROF &&
    shot.facing >= PARAMS.INSISTE_FRENTE &&
    shot.livreSemGoleiro >= PARAMS.INSISTE_FRAC &&
    !shot.bloqueado;
  return (
    m.phase !== 'shootout' &&
    p.chanceAte <= m.elapsed &&
    p.carry > PARAMS.AI_PASS_CARRY &&
    shot.dRival < PARAMS.AI_PASS_PRESSURE &&
    !insists
  );
}

function passUnderPressure(m: Match, p: PlayerRecord, active: PlayerRecord[], scene: Scene): void {
  const mate = outletMate(m, p, active);
  if (!mate) return;
  if (scene.attack.zona) {
    const chance = valorDaChance(m, mate.team, mate.x, mate.y, mate.id);
    if (chance <= scene.worth * PARAMS.ZONE_PASS_EDGE) {
      p.intent = 'INSISTE';
      return;
    }
  }
  p.intent = 'PASSE: PRESSÃO';
  passTo(m, p, mate);
}

/** Serves a better placed mate, shoots, passes under pressure, or carries on. */
export function decide(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  attack: AttackReading,
  rival: PlayerRecord | null,
): void {
  p.think = (attack.zona ? 0.15 + 0.1 * random(m) : 0.3 + 0.3 * random(m)) * (p.thinkMult ?? 1);
  const scene = readScene(m, p, active, attack, rival);
  if (scene.clear) p.chanceAte = m.elapsed + PARAMS.CLEAR_HOLD;
  const duel = shootoutDuel(m, p);
  const mate = isNear(scene) ? null : mateToServe(m, p, active, scene);
  const must = duel?.action === 'shoot' || (!mate && goalLiesOpen(m, p, scene));
  const gate = openGate(m, p, scene, must);
  // Also names the tap-in of one who carries the ball past the keeper.
  if (gate === 'mano-a-mano') p.portaChute ??= gate;
  p.scores = {
    chute: gate ? 1 : round(clamp(scene.worth, 0, 1), 2),
    passe: mate ? 1 : 0,
    drible: scene.shot.dRival < PARAMS.AI_PRESSURE ? 0.5 : 0,
    avança: attack.livre ? 1 : 0,
  };

  const reason = gate ?? lastResort(m, scene.sure);
  if (mate) {
    p.intent = 'PASSE: CHANCE MELHOR';
    passTo(m, p, mate);
  } else if (reason && (must || Math.abs(p.y - CY) < 10.6)) {
    p.portaChute = reason;
    shoot(m, p, scene);
  } else if (isHarried(m, p, scene) && !attack.livre && !attack.oneVsOne) {
    passUnderPressure(m, p, active, scene);
  }
}
