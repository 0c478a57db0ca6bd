import {
  athlete,
  ballOwner,
  dist,
  type Match,
  PARAMS,
  type PassPlan,
  type PlayerRecord,
  type ReceiveCancelReason,
  record,
} from '../state/index.ts';
import { receivePoint } from './intercept.ts';

const mayReceive = (p: PlayerRecord, q: PlayerRecord): boolean =>
  q.active && q.team === p.team && q !== p && !q.subOut;

/** The mate nearest to the aim, unless the pass goes to nobody; a keeper counts as farther. */
function mateNear(m: Match, p: PlayerRecord, x: number, y: number): PlayerRecord | null {
  const aim = { x, y };
  let nearest: PlayerRecord | null = null;
  let least: number = PARAMS.PASS_TO_R;
  for (const q of m.players) {
    if (!mayReceive(p, q)) continue;
    const d = dist(q, aim) + (q.keeper ? 3 : 0);
    if (d < least) {
      nearest = q;
      least = d;
    }
  }
  return nearest;
}

/** Commits a receiver to a pass aimed at (x, y). */
export function planPass(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  receiver?: string | null,
): PassPlan | null {
  if (m.stage !== 'live' && m.stage !== 'restart') return null;
  const chosen = athlete(m, receiver);
  const to = chosen && mayReceive(p, chosen) ? chosen : mateNear(m, p, x, y);
  if (!to) return null;
  return {
    id: `${m.tick}:${p.id}`,
    from: p.id,
    to: to.id,
    team: p.team,
    at: m.elapsed,
    tx: x,
    ty: y,
    rp: null,
    rpAt: -1,
    landing: null,
    onTime: false,
    eta: null,
  };
}

function cancelReason(m: Match, plan: PassPlan): ReceiveCancelReason | null {
  if (m.stage !== 'live') return 'bola fora de jogo';
  const owner = ballOwner(m);
  if (owner) return owner.team === plan.team ? 'outro companheiro dominou' : 'interceptado';
  if (m.ball.last !== plan.from) return 'bola desviada';
  if (!athlete(m, plan.to)?.active) return 'recebedor saiu';
  return m.elapsed - plan.at > PARAMS.PASS_GIVEUP ? 'tempo' : null;
}

/** Drops the pass that has arrived or failed, and moves the meeting point with the ball. */
export function passStep(m: Match): void {
  const plan = m.passPlan;
  if (!plan) return;
  if (m.ball.owner === plan.to) {
    m.passPlan = null;
    return;
  }
  const reason = cancelReason(m, plan);
  if (reason) {
    m.passPlan = null;
    record(m, 'receive-cancel', { team: plan.team, player: plan.to, from: plan.from, reason });
    return;
  }
  if (m.elapsed - plan.rpAt >= PARAMS.PASS_RP_EVERY) readMeeting(m, plan);
}

function readMeeting(m: Match, plan: PassPlan): void {
  const { pt, landing, onTime, eta } = receivePoint(m, athlete(m, plan.to)!);
  plan.landing = landing;
  plan.onTime = onTime;
  plan.rpAt = m.elapsed;
  if (!pt) return;
  plan.eta = eta;
  if (plan.rp && dist(plan.rp, pt) <= 3) {
    // Halfway, so that the receiver doesn't twitch; a ball that went elsewhere moves it at once.
    pt.x = (plan.rp.x + pt.x) / 2;
    pt.y = (plan.rp.y + pt.y) / 2;
  }
  plan.rp = pt;
}
