import {
  type Claim,
  type ClaimsReading,
  dist,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Side,
  type TeamClaims,
} from '../state/index.ts';
import { etaToBall } from './intercept.ts';

/** An athlete who may go for the ball, and his time to it. */
interface Candidate {
  p: PlayerRecord;
  eta: number;
}

const mayGo = (p: PlayerRecord): boolean =>
  !p.keeper &&
  !p.holding &&
  !p.subOut &&
  !(p.action?.kind === 'tackle' && p.action.style === 'slide');

function candidatesOf(
  m: Match,
  team: Side,
  active: PlayerRecord[],
  owner: PlayerRecord | null,
): Candidate[] {
  const candidates: Candidate[] = [];
  for (const p of active) {
    if (p.team !== team || !mayGo(p)) continue;
    const eta = etaToBall(m, p, owner);
    if (Number.isFinite(eta)) candidates.push({ p, eta });
  }
  return candidates;
}

function fastest(candidates: Candidate[], except: Candidate | null = null): Candidate | null {
  let best: Candidate | null = null;
  for (const c of candidates) {
    if (c !== except && (!best || c.eta < best.eta)) best = c;
  }
  return best;
}

/** The fastest of those who are all but on a low free ball. */
function atTheBall(m: Match, candidates: Candidate[]): Candidate | null {
  if (m.ball.z > PARAMS.TOUCH_Z + 0.2) return null;
  let best: Candidate | null = null;
  for (const c of candidates) {
    if (c.eta >= PARAMS.CLAIM_LOCK_T || (best && c.eta >= best.eta)) continue;
    if (dist(c.p, m.ball) <= PARAMS.CLAIM_LOCK_R) best = c;
  }
  return best;
}

/** Who goes for the ball: the claimant keeps it unless a mate is clearly faster. */
function choose(
  m: Match,
  claim: Claim | null,
  candidates: Candidate[],
  best: Candidate,
  free: boolean,
): Candidate {
  const current = claim && candidates.find((c) => c.p.id === claim.id);
  if (!current || current === best) return best;
  const onIt = free ? atTheBall(m, candidates) : null;
  if (onIt && onIt !== current && onIt.eta + 0.05 < current.eta) return onIt;
  const margin = Math.max(PARAMS.CLAIM_MARGIN_T, PARAMS.CLAIM_MARGIN_F * best.eta);
  const mayChange = m.elapsed - claim.since >= PARAMS.CLAIM_COMMIT;
  return mayChange && best.eta + margin < current.eta ? best : current;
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
  const candidates = candidatesOf(m, team, active, owner);
  const eta = new Map<string, number>();
  for (const c of candidates) eta.set(c.p.id, Math.round(c.eta * 100) / 100);

  const best = fastest(candidates);
  if (!best) {
    m.claim[team] = null;
    return { defending, eta, primary: null, support: null };
  }
  const plan = !owner && m.passPlan?.team === team ? m.passPlan : null;
  const receiver = plan && candidates.find((c) => c.p.id === plan.to);
  const pick = receiver ?? choose(m, m.claim[team], candidates, best, !owner);
  if (m.claim[team]?.id !== pick.p.id) m.claim[team] = { id: pick.p.id, since: m.elapsed };
  const support = receiver ? null : fastest(candidates, pick);
  return { defending, eta, primary: pick.p.id, support: support?.p.id ?? null };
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
