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

/** One who may go for the ball, with his time to it. */
type Candidate = PlayerRecord & { eta: number };

const mayGo = (p: PlayerRecord): boolean =>
  inOutfield(p) && !p.holding && !(p.action?.kind === 'tackle' && p.action.style === 'slide');

/** Nobody needs a time to the ball that his own side carries. */
function timeToBall(m: Match, p: PlayerRecord, owner: PlayerRecord | null): number | null {
  if (owner?.team === p.team || !mayGo(p)) return null;
  const eta = etaToBall(m, p, owner);
  return Number.isFinite(eta) ? eta : null;
}

function fastest(candidates: Candidate[], except: Candidate | null = null): Candidate | null {
  let best: Candidate | null = null;
  for (const p of candidates) {
    if (p !== except && (!best || p.eta < best.eta)) best = p;
  }
  return best;
}

/** The fastest of those who are all but on a low free ball. */
function atTheBall(m: Match, candidates: Candidate[]): Candidate | null {
  if (m.ball.z > PARAMS.TOUCH_Z + 0.2) return null;
  let best: Candidate | null = null;
  for (const p of candidates) {
    if (p.eta >= PARAMS.CLAIM_LOCK_T || (best && p.eta >= best.eta)) continue;
    if (dist(p, m.ball) <= PARAMS.CLAIM_LOCK_R) best = p;
  }
  return best;
}

const find = (candidates: Candidate[], id: string): Candidate | null =>
  candidates.find((p) => p.id === id) ?? null;

/** Who goes for the ball: the claimant keeps it unless a mate is clearly faster. */
function choose(
  m: Match,
  claim: Claim | null,
  candidates: Candidate[],
  best: Candidate,
  free: boolean,
): Candidate {
  const current = claim && find(candidates, claim.id);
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
  const candidates = active.filter((p): p is Candidate => p.team === team && p.eta !== null);
  const best = fastest(candidates);
  if (!best) {
    m.claim[team] = null;
    return { defending, primary: null, support: null };
  }
  const plan = !owner && m.passPlan?.team === team ? m.passPlan : null;
  const receiver = plan && find(candidates, plan.to);
  const pick = receiver ?? choose(m, m.claim[team], candidates, best, !owner);
  if (m.claim[team]?.id !== pick.id) m.claim[team] = { id: pick.id, since: m.elapsed };
  const support = receiver ? null : fastest(candidates, pick);
  return { defending, primary: pick.id, support: support?.id ?? null };
}

/** Decides for each side who goes for the ball, or presses its carrier, and who covers him. */
export function updateClaims(
  m: Match,
  active: PlayerRecord[],
  owner: PlayerRecord | null,
  shapeTeam: Side | null,
): ClaimsReading {
  for (const p of active) p.eta = timeToBall(m, p, owner);
  return [
    claimOf(m, 0, active, owner, shapeTeam !== 0),
    claimOf(m, 1, active, owner, shapeTeam !== 1),
  ];
}
