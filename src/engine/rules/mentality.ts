import { squadOf } from '../squad/eligibility.ts';
import { STYLE_OK } from '../squad/tacticsWords.ts';
import {
  announce,
  type CommandResult,
  type Match,
  type Mentality,
  other,
  PARAMS,
  PHASE_BOUNDARIES,
  record,
  refuse,
  SIDES,
  type Side,
} from '../state/index.ts';

/** The computer thinks again after so long; its last stretch. Regulation seconds. */
const CPU_PERIOD = 45;
const CLOSING = 360;

export const isMentality = (value: unknown): value is Mentality =>
  STYLE_OK.ment.includes(value as Mentality);

/** Regulation seconds played, which go on after 36:00. */
const played = (m: Match): number => m.clock + m.mbPlayed;

/** Whole regulation seconds until a side may change its mentality. */
export const mentalityReadyIn = (m: Match, team: Side): number =>
  Math.max(0, Math.ceil(m.mentalityCooldownUntil[team] - played(m)));

export function setMentality(m: Match, team: Side, value: unknown): CommandResult {
  if (!isMentality(value)) return refuse('invalid');
  const readyIn = mentalityReadyIn(m, team);
  if (readyIn > 0) return { ...refuse('cooldown'), readyIn };
  if (value === m.mentality[team]) return refuse('unchanged');
  change(m, team, value);
  record(m, 'mentality', { team, value });
  if (team === m.userTeam) announce(m, `MENTALIDADE · ${value.toUpperCase()}`, 1.4);
  return { accepted: true };
}

function change(m: Match, team: Side, value: Mentality): void {
  m.mentality[team] = value;
  m.mentalityCooldownUntil[team] = played(m) + PARAMS.MENTALIDADE_COOLDOWN;
}

/** What the computer's decision rests on; strengths are mean skills. */
interface MentalityContext {
  placarProprio: number;
  placarRival: number;
  clockSegundos: number;
  forcaPropria: number | null;
  forcaRival: number | null;
}

export function decidirMentalidadeCPU(context: MentalityContext): Mentality {
  const lead = context.placarProprio - context.placarRival;
  const { forcaPropria, forcaRival } = context;
  const weaker = forcaPropria !== null && forcaRival !== null && forcaPropria < forcaRival;
  if (PHASE_BOUNDARIES.END - context.clockSegundos <= CLOSING && lead !== 0) {
    return lead < 0 ? 'ofensiva' : 'defensiva';
  }
  if (lead <= -2) return 'ofensiva';
  return lead >= 2 && !weaker ? 'defensiva' : 'equilibrada';
}

function contextoMentalidadeCPU(m: Match, team: Side): MentalityContext {
  const rival = other(team);
  return {
    placarProprio: m.score[team],
    placarRival: m.score[rival],
    clockSegundos: m.clock,
    forcaPropria: meanSkill(m, team),
    forcaRival: meanSkill(m, rival),
  };
}

function meanSkill(m: Match, team: Side): number {
  const squad = squadOf(m, team);
  return squad.reduce((sum, p) => sum + p.skill, 0) / squad.length;
}

/** The computer's clubs follow the score. */
export function aiMentalityTick(m: Match): void {
  if (!m.generation.coachesReact || m.stage !== 'live' || m.finished) return;
  for (const team of SIDES) {
    if (team === m.userTeam || played(m) < m.mentalityCpuNextAt[team]) continue;
    m.mentalityCpuNextAt[team] = played(m) + CPU_PERIOD;
    const value = decidirMentalidadeCPU(contextoMentalidadeCPU(m, team));
    if (value === m.mentality[team] || mentalityReadyIn(m, team) > 0) continue;
    change(m, team, value);
    record(m, 'mentality', { team, value, cpu: true });
  }
}

/** A mentality asked for too early comes when it may. */
export function applyMentalityPending(m: Match): void {
  if (m.stage !== 'live' || m.finished) return;
  for (const team of SIDES) {
    const pending = m.mentalityPending[team];
    if (pending === null || mentalityReadyIn(m, team) > 0) continue;
    m.mentalityPending[team] = null;
    setMentality(m, team, pending);
  }
}
