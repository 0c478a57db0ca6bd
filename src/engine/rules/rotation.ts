import { benchOf, podeEntrar, sanctioned } from '../squad/eligibility.ts';
import { aprovaRodizio, rotationPrefs } from '../squad/plan.ts';
import {
  athlete,
  type CommandResult,
  clamp,
  highest,
  type Match,
  PARAMS,
  PHASE_BOUNDARIES,
  type PlayerRecord,
  RAMP_END,
  type RotationRequest,
  record,
  refuse,
  regulationMinute,
  SIDES,
  type Side,
} from '../state/index.ts';
import { mayLeave } from './fieldSub.ts';
import { ensureTactics } from './livePlan.ts';

/** Rotation starts with the stretch of seven a side, and rests from 16:59 to 23:00. */
const PAUSE = PHASE_BOUNDARIES.DOUBLE - 1;
const { RESTORE, END } = PHASE_BOUNDARIES;
/** Shortest time to a rotation that was timed anew, regulation seconds. */
const NOTICE = 60;
/** How many of the most used may rest. */
const TIRED = 3;

type Motivo = 'resposta' | 'prazo' | 'desligado';
const MODES = ['auto', 'aprovar', 'off'] as const;
type RotationMode = (typeof MODES)[number];

export function rotationMode(m: Match, team: Side): RotationMode {
  if (rotationPrefs(m, team).intensity === 'off') return 'off';
  return aprovaRodizio(m, team) ? 'aprovar' : 'auto';
}

/** A side's period in regulation minutes; `wanted` replaces the one it has. */
export function rotationMinutes(m: Match, team: Side, wanted?: unknown): number {
  const isPeriod = (value: unknown): value is number => Number.isFinite(value) && value !== 0;
  const given = [wanted, rotationPrefs(m, team).minutes].find(isPeriod);
  return clamp(given ?? PARAMS.ROTATION_MINUTES, 6, 30);
}

export function setRotation(
  m: Match,
  team: Side,
  mode: unknown,
  minutes: unknown,
): CommandResult<{ mode: RotationMode; minutes: number }> {
  const chosen = MODES.find((known) => known === mode);
  if (!chosen) return refuse('invalid');
  const period = rotationMinutes(m, team, minutes);
  const { preferences } = ensureTactics(m, team);
  preferences.rotation = { intensity: chosen === 'off' ? 'off' : 'normal', minutes: period };
  preferences.rodizioAprovacao = chosen === 'aprovar';

  const next = m.nextRotationAt[team];
  if (chosen !== 'off' && next !== null) {
    m.nextRotationAt[team] = Math.max(m.clock + NOTICE, Math.min(next, m.clock + period * 60));
  }
  if (m.rotationPending?.team === team && chosen !== 'aprovar') {
    if (chosen === 'auto') resolveRotation(m, true, 'prazo');
    else resolveRotation(m, false, 'desligado');
  }
  record(m, 'rotation-prefs', { team, mode: chosen, minutes: period });
  return { accepted: true, mode: chosen, minutes: period };
}

const isPause = (clock: number): boolean => clock >= PAUSE && clock < RESTORE;

/** When a side's next rotation comes, if one does: in the pause it waits, and the end cuts it off. */
export function nextRotation(m: Match, team: Side): number | null {
  const next = m.nextRotationAt[team];
  if (next === null || next >= END) return null;
  return isPause(Math.max(next, m.clock)) ? RESTORE : next;
}

/** Rests the most used outfielders, one a side and period. */
export function rotationTick(m: Match): void {
  if (m.stage !== 'live' || (m.phase !== 'normal1' && m.phase !== 'normal2')) return;
  if (isPause(m.clock)) return;
  if (m.rotationPending || m.finished || m.setPiece || m.selection) return;
  for (const team of SIDES) {
    if (!isDue(m, team)) continue;
    const every = rotationMinutes(m, team) * 60;
    const asks = aprovaRodizio(m, team) && m.mode !== 'auto' && m.mode !== 'sim';
    if (asks && askToRotate(m, team, every)) return;
    m.nextRotationAt[team] = m.clock + every;
    if (!asks) rotate(m, team);
  }
}

function isDue(m: Match, team: Side): boolean {
  const next = m.nextRotationAt[team];
  if (next !== null && m.clock < next) return false;
  if (m.fieldSub[team] || rotationMode(m, team) === 'off') return false;
  if (next !== null) return true;
  const first = RAMP_END + rotationMinutes(m, team) * 60;
  m.nextRotationAt[team] = first;
  return m.clock >= first;
}

/** Proposes the next pair to the person; false without one. */
function askToRotate(m: Match, team: Side, every: number): boolean {
  const pair = rotationPair(m, team);
  if (!pair) return false;
  const exchange = { team, out: pair.out.id, in: pair.bench.id };
  const seconds = PARAMS.ROTATION_DECISAO;
  m.rotationPending = { ...exchange, timer: seconds, every };
  const minute = regulationMinute(m);
  record(m, 'rotation-request', { ...exchange, segundos: seconds, minute });
  return true;
}

export function rotate(m: Match, team: Side): { out: string; in: string } | null {
  const pair = rotationPair(m, team);
  const started = pair && m.generation.substitute(m, team, pair.out.id, pair.bench.id, 'rotation');
  return started?.accepted ? { out: started.out, in: started.in } : null;
}

/** The weakest of the most used outfielders, for the best on the bench if he is good enough. */
export function rotationPair(
  m: Match,
  team: Side,
): { out: PlayerRecord; bench: PlayerRecord } | null {
  const bench = highest(benchOf(m, team), (p) => p.skill);
  if (!bench) return null;
  const tired = m.players
    .filter((p) => p.team === team && mayRest(m, p))
    .sort((a, b) => b.stats.segundos - a.stats.segundos)
    .slice(0, TIRED);
  const out = highest(tired, (p) => -p.skill);
  return out && out.skill - PARAMS.ROTATION_SKILL_GAP <= bench.skill ? { out, bench } : null;
}

const mayRest = (m: Match, p: PlayerRecord): boolean =>
  mayLeave(m, p) && p.id !== m.starPlayer[p.team] && p.id !== m.ball.owner && !sanctioned(m, p);

/** Silence means yes; a person answers while play goes on. */
export function rotationPendingTick(m: Match, dt: number): void {
  const request = m.rotationPending;
  if (!request || m.stage !== 'live') return;
  request.timer -= dt;
  if (request.timer <= 0) resolveRotation(m, true, 'prazo');
}

export function resolveRotation(
  m: Match,
  ok: boolean,
  motivo: Motivo,
): CommandResult<{ applied: boolean; reason?: string }> {
  const request = m.rotationPending;
  if (!request) return refuse('sem-pedido');
  const { team, out, in: entrant, every } = request;
  m.rotationPending = null;
  m.nextRotationAt[team] = m.clock + every;
  if (!ok && motivo !== 'prazo') {
    const minute = regulationMinute(m);
    record(m, 'rotation-declined', { team, out, in: entrant, motivo, minute });
    return { accepted: true, applied: false };
  }
  if (!stillHolds(m, request)) return { accepted: true, applied: false, reason: 'par-vencido' };
  const reason = motivo === 'prazo' ? 'rotation' : 'rotation-aprovada';
  const started = m.generation.substitute(m, team, out, entrant, reason);
  if (started.accepted) return { accepted: true, applied: true };
  return { accepted: true, applied: false, reason: started.reason };
}

function stillHolds(m: Match, { out, in: entrantId }: RotationRequest): boolean {
  const entrant = athlete(m, entrantId);
  return athlete(m, out)?.active === true && podeEntrar(m, entrant) && !entrant.active;
}
