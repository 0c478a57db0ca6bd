import { clamp, type Match, PARAMS, type PlayerRecord } from '../state/index.ts';
import { A } from './attributes.ts';

const {
  PREP_RITMO_PRONT,
  PREP_RITMO_DESG,
  PREP_RITMO_MIN,
  PREP_EXEC_DESG,
  PREP_EXEC_PRONT,
  PREP_RECUP_COND,
  PREP_RECUP_FAD,
  PREP_GK_ALCANCE,
  LESAO,
} = PARAMS;

/** Wear, 0 to 1: half of it he brought along, half he ran up here. */
const desgasteDe = (m: Match, p: PlayerRecord): number =>
  m.preparoLigado ? clamp((1 - p.cond0) * 0.5 + p.fadiga * 0.5, 0, 1) : 0;

/** Readiness, −1 to 1. */
const readiness = (p: PlayerRecord): number => (p.pront - 0.5) * 2;

/** Factor of running speed. */
export function ritmoDe(m: Match, p: PlayerRecord): number {
  if (!m.preparoLigado) return 1;
  const ritmo = 1 + readiness(p) * PREP_RITMO_PRONT - desgasteDe(m, p) * PREP_RITMO_DESG;
  return clamp(ritmo, PREP_RITMO_MIN, 1 + PREP_RITMO_PRONT);
}

/** Factor of the error of shots and passes. */
export function execDe(m: Match, p: PlayerRecord): number {
  if (!m.preparoLigado) return 1;
  const exec = 1 + desgasteDe(m, p) * PREP_EXEC_DESG - readiness(p) * PREP_EXEC_PRONT;
  return clamp(exec, 1 - PREP_EXEC_PRONT, 1 + PREP_EXEC_DESG);
}

/** Factor by which an athlete recovers from an effort. */
export function recuperaDe(m: Match, p: PlayerRecord): number {
  if (!m.preparoLigado) return 1;
  const recupera = 1 + (p.cond0 - 0.5) * 2 * PREP_RECUP_COND - p.fadiga * PREP_RECUP_FAD;
  return clamp(recupera, 1 - PREP_RECUP_FAD, 1 + PREP_RECUP_COND);
}

/** Factor of a keeper's take-off speed. */
export const diveFactor = (m: Match, p: PlayerRecord): number =>
  m.preparoLigado ? 1 + (readiness(p) - desgasteDe(m, p)) * PREP_GK_ALCANCE : 1;

/** Hazard of an injury per regulation second. */
export function riscoLesao(p: PlayerRecord): number {
  return (
    LESAO.TAXA *
    (1 + p.fadiga * (LESAO.FADIGA - 1)) *
    (1 + (1 - p.cond0) * (LESAO.CONDICAO - 1)) *
    (p.keeper || p.gk ? LESAO.GOLEIRO : 1) *
    (1 - A(p, 'fisico') * LESAO.FISICO) *
    (p.emRetorno ? LESAO.RETORNO : 1)
  );
}
