import {
  type Claim,
  type ClaimsReading,
  dist,
  inOutfield,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Side,
  type TeamClaims,
} from '../state/index.ts';
import { etaToBall } from './intercept.ts';

/** Those of a side who may go for the ball, and times to it by `index`. Each reading reuses them. */
const candidates: PlayerRecord[] = [];
const etas: number[] = [];
const etaOf = (p: PlayerRecord): number => etas[p.index]!;

const mayGo = (p: PlayerRecord): boolean =>
  inOutfield(p) && !p.holding && !(p.action?.kind === 'tackle' && p.action.style === 'slide');

function readCandidates(
  m: Match,
  team: Side,
  active: PlayerRecord[],
  owner: PlayerRecord | null,
): void {
  candidates.length = 0;
  for (const p of active) {
    if (p.team !== team || !mayGo(p)) continue;
    const eta = etaToBall(m, p, owner);
    if (!Number.isFinite(eta)) continue;
    etas[p.index] = eta;
    candidates.push(p);
  }
}

function fastest(except: PlayerRecord | null = null): PlayerRecord | null {
  let best: PlayerRecord | null = null;
  for (const p of candidates) {
    if (p !== except && (!best || etaOf(p) < etaOf(best))) best = p;
  }
  return best;
}

/** The fastest of those who are all but on a low free ball. */
function atTheBall(m: Match): PlayerRecord | null {
  if (m.ball.z > PARAMS.TOUCH_Z + 0.2) return null;
  let best: PlayerRecord | null = null;
  for (const p of candidates) {
    if (etaOf(p) >= PARAMS.CLAIM_LOCK_T || (best && etaOf(p) >= etaOf(best))) continue;
    if (dist(p, m.ball) <= PARAMS.CLAIM_LOCK_R) best = p;
  }
  return best;
}

const candidate = (id: string): PlayerRecord | null => candidates.find((p) => p.id === id) ?? null;

/** Who goes for the ball: the claimant keeps it unless a mate is clearly faster. */
function choose(m: Match, claim: Claim | null, best: PlayerRecord, free: boolean): PlayerRecord {
  const current = claim && candidate(claim.id);
  if (!current || current === best) return best;
  const onIt = free ? atTheBall(m) : null;
  if (onIt && onIt !== current && etaOf(onIt) + 0.05 < etaOf(current)) return onIt;
  const margin = Math.max(PARAMS.CLAIM_MARGIN_T, PARAMS.CLAIM_MARGIN_F * etaOf(best));
  const mayChange = m.elapsed - claim.since >= PARAMS.CLAIM_COMMIT;
  return mayChange && etaOf(best) + margin < etaOf(current) ? best : current;
}

function claimOf(
  m: Match,
  team: Side,
  active: PlayerRecord[],
  owner: PlayerRecord | null,
  defending: boolean,
): TeamClaims {
  if (owner?.team === team) {
    m.claim[team] = null;
    return { defending, eta: null, primary: null, support: null };
  }
  readCandidates(m, team, active, owner);
  const eta = new Map<string, number>();
  for (const p of candidates) eta.set(p.id, Math.round(etaOf(p) * 100) / 100);

  const best = fastest();
  if (!best) {
    m.claim[team] = null;
    return { defending, eta, primary: null, support: null };
  }
  const plan = !owner && m.passPlan?.team === team ? m.passPlan : null;
  const receiver = plan && candidate(plan.to);
  const pick = receiver ?? choose(m, m.claim[team], best, !owner);
  if (m.claim[team]?.id !== pick.id) m.claim[team] = { id: pick.id, since: m.elapsed };
  const support = receiver ? null : fastest(pick);
  return { defending, eta, primary: pick.id, support: support?.id ?? null };
}

/** Decides for each side who goes for the ball, or presses its carrier, and who covers him. */
export function updateClaims(
  m: Match,
  active: PlayerRecord[],
  owner: PlayerRecord | null,
  shapeTeam: Side | null,
): ClaimsReading {
  return [
    claimOf(m, 0, active, owner, shapeTeam !== 0),
    claimOf(m, 1, active, owner, shapeTeam !== 1),
  ];
}
