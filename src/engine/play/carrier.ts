import { kick } from '../ball/kick.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import {
  CY,
  clamp,
  dir,
  dist,
  FIELD,
  GB,
  GT,
  goalX,
  isDuel,
  isKick,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';
import {
  type AttackReading,
  keeperBeaten,
  leituraOfensiva,
  nearestRival,
} from './attackReading.ts';
import { decide } from './carrierDecision.ts';
import { dribbleMove } from './dribble.ts';
import { promptShot } from './promptShot.ts';
import { shootoutDuel } from './shootoutDuel.ts';

/** For each metre that he is wide of the goal he keeps so far off its line: there is no way in. */
const OFF_LINE = 0.5;

/** Bursts past `rival` towards his target, if he has rested; `rearm` seconds until he may again. */
function burstPast(
  m: Match,
  p: PlayerRecord,
  rival: PlayerRecord | null,
  steer: Steer,
  burst: number,
  rearm: number,
): void {
  if (p.tackle > 0) return;
  p.dash = burst;
  p.tackle = rearm;
  p.stats.dribles++;
  dribbleMove(m, p, rival, steer.x - p.x, steer.y - p.y);
}

/** Turns away from a rival who presses him, but not away from a goal that lies open. */
function dodge(
  m: Match,
  p: PlayerRecord,
  rival: PlayerRecord,
  attack: AttackReading,
  steer: Steer,
): void {
  if (attack.range < PARAMS.ATAQUE_META && keeperBeaten(m, p, attack)) {
    steer.y = clamp(steer.y, GT + 0.4, GB - 0.4);
  } else {
    const aside = attack.zona ? PARAMS.ZONE_CUT : 4;
    steer.y += p.y <= rival.y ? -aside : aside;
  }
  if (attack.zona) {
    steer.y = clamp(steer.y, CY - 4.5, CY + 4.5);
    p.intent = 'CORTA PARA O GOL';
  }
  burstPast(m, p, rival, steer, 0.15, 2);
}

/** The taker of a shootout attempt goes where his duel with the keeper takes him. */
function followDuel(m: Match, p: PlayerRecord, gk: PlayerRecord | null, steer: Steer): void {
  const duel = shootoutDuel(m, p);
  if (!duel || duel.action === 'shoot') return;
  steer.x = duel.tx;
  steer.y = duel.ty;
  if (duel.action === 'round') burstPast(m, p, gk, steer, 0.2, 1.4);
}

/** Alone against the keeper he goes on, and around him once he is close. */
function faceKeeper(m: Match, p: PlayerRecord, attack: AttackReading, steer: Steer): void {
  const { gk, range } = attack;
  const round = gk !== null && !isDuel(m) && range > 2 && dist(p, gk) < PARAMS.OVO_ROUND;
  if (!round) {
    p.intent = 'MANO A MANO';
    return;
  }
  steer.x = gk.x + dir(m, p.team) * 1.2;
  steer.y = clamp(gk.y + (gk.y > p.y ? -2.3 : 2.3), CY - 4, CY + 4);
  p.intent = 'DRIBLA O GOLEIRO';
  if (p.dash <= 0) burstPast(m, p, gk, steer, 0.2, 1.2);
}

function towardsBall({ ball }: Match, steer: Steer): void {
  steer.x = ball.x + 0.2 * ball.vx;
  steer.y = ball.y + 0.2 * ball.vy;
}

/** A ball in the air, or still settling after the first touch, comes before everything else. */
function settleBall(m: Match, p: PlayerRecord, steer: Steer): void {
  const high = m.ball.z > PARAMS.TOUCH_AIR;
  if (!high && !(p.dribble && p.dribble.settle > 0)) return;
  towardsBall(m, steer);
  p.dash = 0;
  if (high) steer.speed = Math.min(steer.speed, 3);
}

/** Where he wants the next touch to send the ball. */
function pointTouch(p: PlayerRecord, steer: Steer): void {
  const dx = steer.x - p.x;
  const dy = steer.y - p.y;
  const away = length(dx, dy);
  if (away <= 0.2) return;
  p.wantX = dx / away;
  p.wantY = dy / away;
}

/** Runs after a ball that has left his foot. */
function chaseBall(m: Match, p: PlayerRecord, steer: Steer): void {
  const { ball } = m;
  if (isKick(p.action)) return;
  if (ball.z > PARAMS.TOUCH_AIR || dist(p, ball) <= 0.8 * PARAMS.TOUCH_REACH) return;
  towardsBall(m, steer);
  const top = p.dash > 0 ? PARAMS.DASH : 1.05 * steer.runTop;
  steer.speed = Math.max(steer.speed, Math.min(top, length(ball.vx, ball.vy) + 1.2));
}

/** A computer-run athlete with the ball at his feet. */
export function carrierBranch(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const attack = leituraOfensiva(m, p, step.active);
  const rival = nearestRival(p, step.active);
  p.carry += step.dt;
  p.intent = 'CONDUZ';
  const wide = Math.max(0, Math.abs(p.y - CY) - FIELD.GOAL_W / 2);
  steer.x = goalX(m, p.team) - dir(m, p.team) * wide * OFF_LINE;
  steer.y = CY + (p.y - CY) * 0.3;

  if (rival && dist(p, rival) < PARAMS.AI_PRESSURE) dodge(m, p, rival, attack, steer);
  followDuel(m, p, attack.gk, steer);
  if (attack.oneVsOne) faceKeeper(m, p, attack, steer);
  if (p.dash > 0) steer.speed = PARAMS.DASH - 0.8;
  settleBall(m, p, steer);

  const prompt = p.action ? null : promptShot(m, p, step.active);
  if (prompt) {
    p.portaChute = 'pronta-finalizacao';
    const speed = PARAMS.SHOT_MIN + 0.72 * PARAMS.SHOT_RANGE;
    kick(m, p, { x: prompt.x, y: prompt.y, speed, shot: true });
  }
  if (p.think <= 0 && !p.action) decide(m, p, step.active, attack, rival);

  pointTouch(p, steer);
  chaseBall(m, p, steer);
}
