import type { Steer, StepView } from '../motion/stepView.ts';
import {
  type AttackReading,
  keeperBeaten,
  leituraOfensiva,
  nearestRival,
} from '../play/attackReading.ts';
import {
  goalLiesOpen,
  isHarried,
  lastResort,
  mateToServe,
  readScene,
  type Scene,
  shoot,
} from '../play/carrierDecision.ts';
import { outletMate, passTo } from '../play/passChoice.ts';
import { shootoutDuel } from '../play/shootoutDuel.ts';
import {
  CY,
  clamp,
  dist,
  GB,
  GT,
  goalX,
  type Match,
  PARAMS,
  type PlayerRecord,
  random,
} from '../state/index.ts';

/** A computer-run athlete with the ball. */
export function carrierBranch(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const attack = leituraOfensiva(m, p, step.active);
  const rival = nearestRival(p, step.active);
  p.carry += step.dt;
  steer.x = goalX(m, p.team);
  steer.y = CY + (p.y - CY) * 0.3;
  if (rival && dist(p, rival) < PARAMS.AI_PRESSURE) dodge(m, p, rival, attack, steer);
  followDuel(m, p, steer);
  if (p.dash > 0) steer.speed = PARAMS.DASH - 0.8;
  if (p.think <= 0) decide(m, p, step.active, attack, rival);
}

function burst(p: PlayerRecord, seconds: number, rearm: number): void {
  if (p.tackle > 0) return;
  p.dash = seconds;
  p.tackle = rearm;
  p.stats.dribles++;
}

/** Turns away from a rival who presses him, but not away from a goal that lies open. */
function dodge(
  m: Match,
  p: PlayerRecord,
  rival: PlayerRecord,
  attack: AttackReading,
  steer: Steer,
): void {
  if (attack.range <= PARAMS.ATAQUE_META && keeperBeaten(m, p, attack)) {
    steer.y = clamp(steer.y, GT + 0.4, GB - 0.4);
  } else {
    steer.y += p.y <= rival.y ? -4 : 4;
  }
  burst(p, 0.15, 2);
}

function followDuel(m: Match, p: PlayerRecord, steer: Steer): void {
  const duel = shootoutDuel(m, p);
  if (!duel || duel.action === 'shoot') return;
  steer.x = duel.tx;
  steer.y = duel.ty;
  if (duel.action === 'round') burst(p, 0.2, 1.4);
}

/** Why he shoots, or null. */
function openGate(m: Match, { shot, sure }: Scene, must: boolean): string | null {
  if (must) return 'obrigatoria';
  if (shot.naLinha) return 'linha';
  if (shot.boa) return 'boa';
  if (shot.media) return 'media';
  return sure && shot.pertoOk ? 'perto' : lastResort(m, sure);
}

/** Serves a better placed mate, shoots, passes under pressure, or carries on. */
function decide(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  attack: AttackReading,
  rival: PlayerRecord | null,
): void {
  p.think = 0.3 + 0.3 * random(m);
  const scene = readScene(m, p, active, attack, rival);
  if (scene.clear) p.chanceAte = m.elapsed + PARAMS.CLEAR_HOLD;
  const duel = shootoutDuel(m, p);
  const mate = mateToServe(m, p, active, scene);
  const must = duel?.action === 'shoot' || (!mate && goalLiesOpen(m, p, scene));
  const gate = openGate(m, scene, must);
  if (mate) {
    passTo(m, p, mate);
  } else if (gate && (must || Math.abs(p.y - CY) < 10.6)) {
    p.portaChute = gate;
    shoot(m, p, scene);
  } else if (isHarried(m, p, scene)) {
    const outlet = outletMate(m, p, active);
    if (outlet) passTo(m, p, outlet);
  }
}
