import { inLane } from '../ball/lane.ts';
import { A } from '../squad/attributes.ts';
import { mentalidadeMult } from '../squad/plan.ts';
import {
  CY,
  clamp,
  dir,
  dist,
  faixa,
  GB,
  GT,
  goalX,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Side,
} from '../state/index.ts';
import { apparentAngle, type GoalOpening } from './goalMouth.ts';

/** What the nearest outfield opponent does to a shot. */
interface Pressure {
  /** His distance; infinite without one. */
  dRival: number;
  /** He closes in. */
  fechando: boolean;
  /** How much he stands between the carrier and the goal: 1 in front, 0 behind. */
  frente: number;
  /** 0 to 1.5. */
  pressao: number;
  /** He stands in the shot's line, very close. */
  bloqueado: boolean;
}

/** The shot as a carrier sees it from where he stands. */
interface ShotView extends Pressure {
  /** Metres to go to the goal line; negative behind it. */
  profundidade: number;
  /** Cosine between his facing and the way to goal. */
  facing: number;
  /** Degrees that the whole goal fills. */
  anguloTotal: number;
  /** Share of the goal that no outfield opponent blocks. */
  livreSemGoleiro: number;
  /** Factor of formation and mentality. */
  tatica: number;
}

/** With the gates that allow a shot, from the goal line outwards. */
export interface Opportunity extends ShotView {
  naLinha: boolean;
  pertoOk: boolean;
  boa: boolean;
  media: boolean;
  /** His instruction is to serve others. */
  preferePasse: boolean;
}

/** Factor of an athlete's shooting ranges. */
export const shootingFactor = (p: PlayerRecord): number => faixa(A(p, 'chute'), 0.82, 1.18);

/** Cosine between the way from an athlete to the goal he attacks and a direction. */
function towardsGoal(m: Match, p: PlayerRecord, dx: number, dy: number): number {
  const gx = goalX(m, p.team) - p.x;
  const gy = CY - p.y;
  return (gx * dx + gy * dy) / (length(gx, gy) * length(dx, dy) || 1);
}

export const facingGoal = (m: Match, p: PlayerRecord): number => towardsGoal(m, p, p.fx, p.fy);

/** Degrees that the whole goal fills, seen by an athlete. */
export const wholeGoalAngle = (m: Match, p: PlayerRecord): number =>
  apparentAngle(p.x, p.y, goalX(m, p.team), GT, GB);

/** Share of the goal, sampled at eleven points, that no outfield opponent blocks. */
export function goalFreeOfBodies(m: Match, p: PlayerRecord, active: PlayerRecord[]): number {
  const line = goalX(m, p.team);
  let free = 0;
  for (let i = 0; i < 11; i++) {
    if (!bodyInLine(p, line, 13.55 + 0.49 * i, active)) free++;
  }
  return free / 11;
}

function bodyInLine(p: PlayerRecord, x: number, y: number, active: PlayerRecord[]): boolean {
  for (const q of active) {
    if (q.team !== p.team && !q.keeper && inLane(q, p, x, y, 0.82, 0.025, 1.025)) return true;
  }
  return false;
}

const UNPRESSED: Pressure = Object.freeze({
  dRival: Number.POSITIVE_INFINITY,
  fechando: false,
  frente: 0,
  pressao: 0,
  bloqueado: false,
});

function pressureOf(m: Match, p: PlayerRecord, rival: PlayerRecord | null): Pressure {
  if (!rival) return UNPRESSED;
  const dx = rival.x - p.x;
  const dy = rival.y - p.y;
  const dRival = dist(p, rival);
  const approach = ((p.vx - rival.vx) * dx + (p.vy - rival.vy) * dy) / (dRival || 1);
  const fechando = dRival < PARAMS.AI_PRESSURE && approach > PARAMS.PRESSAO_FECHANDO;
  const frente = clamp(0.5 + 0.5 * towardsGoal(m, p, dx, dy), 0, 1);
  const near = clamp(1 - dRival / PARAMS.AI_PRESSURE, 0, 1);
  return {
    dRival,
    fechando,
    frente,
    pressao: near * (fechando ? 1.5 : 1) * frente,
    bloqueado:
      dRival < PARAMS.PRESSAO_BLOQUEIO &&
      inLane(rival, p, goalX(m, p.team), CY, PARAMS.CLEAR_R_DEF, 0, Number.POSITIVE_INFINITY),
  };
}

function formationFactor(m: Match, team: Side): number {
  switch (m.teams[team].formation?.id) {
    case 'ofensivo':
    case 'pressao':
      return PARAMS.TATICA_OFENSIVA;
    case 'muralha':
    case 'contra-ataque':
      return PARAMS.TATICA_FECHADA;
    default:
      return 1;
  }
}

const onTheLine = (p: PlayerRecord, view: ShotView): boolean =>
  view.profundidade >= 0 &&
  view.profundidade <= PARAMS.LINHA_PROF &&
  Math.abs(p.y - CY) < PARAMS.LINHA_LARG;

const closeEnough = (p: PlayerRecord, view: ShotView, opening: GoalOpening): boolean =>
  !view.bloqueado &&
  (opening.fracao >= PARAMS.PERTO_FRAC ||
    (p.carry > PARAMS.AI_SHOT_CARRY && view.pressao < PARAMS.PERTO_PRESSAO));

const goodChance = (p: PlayerRecord, view: ShotView, opening: GoalOpening): boolean =>
  opening.distancia <= PARAMS.BOA_ALCANCE * shootingFactor(p) &&
  view.anguloTotal >= PARAMS.BOA_ANG &&
  opening.fracao >= PARAMS.BOA_FRAC + PARAMS.PRESSAO_FRAC * view.pressao &&
  view.facing >= PARAMS.BOA_FRENTE &&
  p.carry >= PARAMS.BOA_CARRY &&
  !(PARAMS.BOA_VETO_BLOQUEIO && view.bloqueado);

function fromRange(p: PlayerRecord, view: ShotView, opening: GoalOpening): boolean {
  const range = PARAMS.MEDIA_ALCANCE + PARAMS.MEDIA_ALCANCE_CHUTE * A(p, 'chute');
  const share = view.fechando ? PARAMS.MEDIA_FRAC_PRESSAO : PARAMS.MEDIA_FRAC;
  return (
    !view.bloqueado &&
    p.instr?.attack !== 'ficar' &&
    opening.distancia <= range * view.tatica &&
    view.anguloTotal >= PARAMS.MEDIA_ANG &&
    view.livreSemGoleiro >= share + PARAMS.PRESSAO_FRAC * view.pressao &&
    view.facing >= PARAMS.MEDIA_FRENTE &&
    p.carry >= (view.tatica < 1 ? 1 : PARAMS.MEDIA_CARRY)
  );
}

export function oportunidade(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  abertura: GoalOpening,
  rival: PlayerRecord | null,
): Opportunity {
  const view: ShotView = {
    ...pressureOf(m, p, rival),
    profundidade: (goalX(m, p.team) - p.x) * dir(m, p.team),
    facing: facingGoal(m, p),
    anguloTotal: wholeGoalAngle(m, p),
    livreSemGoleiro: goalFreeOfBodies(m, p, active),
    tatica: formationFactor(m, p.team) * mentalidadeMult(m, p.team),
  };
  const naLinha = onTheLine(p, view);
  const boa = goodChance(p, view, abertura);
  return {
    ...view,
    naLinha,
    pertoOk: closeEnough(p, view, abertura),
    boa,
    media: !naLinha && !boa && fromRange(p, view, abertura),
    preferePasse: p.instr?.attack === 'pivo',
  };
}
