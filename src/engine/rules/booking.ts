import { A } from '../squad/attributes.ts';
import { activeKeeper } from '../squad/goalkeepers.ts';
import { runOff } from '../squad/pitch.ts';
import { bestReserve } from '../squad/reserve.ts';
import {
  active,
  announce,
  athlete,
  ballOwner,
  highest,
  type Match,
  other,
  PHASE_BOUNDARIES,
  type PlayerRecord,
  record,
  regulationMinute,
  type Sanction,
  type Side,
} from '../state/index.ts';
import {
  bringOn,
  handBallTo,
  keepNumberDown,
  nameSuccessor,
  putInOrder,
  standInKeeper,
} from './replacements.ts';
import { startSetPiece } from './setPiece.ts';

type Colour = 'yellow' | 'red';

/** Regulation seconds without the athlete; after a red somebody else may come on. */
const DURATION: Readonly<Record<Colour, number>> = { yellow: 120, red: 300 };

type CardResult =
  | {
      accepted: true;
      /** A second yellow is a red. */
      kind: Colour;
      matchball?: true;
      /** In the MatchBall: somebody came on; the other side has a one-off kick. */
      substituted?: boolean;
      pending?: boolean;
    }
  | {
      accepted: false;
      reason: 'invalid-target' | 'already-sent-off' | 'not-on-field' | 'unknown-kind';
    };

/** Books an athlete, who leaves the pitch within this call unless his sanction is put off. */
export function card(m: Match, team: Side, id: string, shown: string): CardResult {
  const p = athlete(m, id);
  if (m.finished || p?.team !== team || p.president) return refused('invalid-target');
  if (p.sentOff) return refused('already-sent-off');
  if (!p.active) return refused('not-on-field');
  if (shown !== 'yellow' && shown !== 'red') return refused('unknown-kind');

  const second = shown === 'yellow' && p.yellows > 0;
  const kind = second ? 'red' : shown;
  if (shown === 'yellow') p.yellows++;
  if (kind === 'red') p.stats.vermelhos++;
  else p.stats.amarelos++;
  if (m.phase === 'matchball') return cardDuringMatchball(m, p, kind, second);
  sanction(m, p, kind, second);
  return { accepted: true, kind };
}

const refused = (reason: Extract<CardResult, { accepted: false }>['reason']): CardResult => ({
  accepted: false,
  reason,
});

/** In the dice's smallest formats he plays on and serves it from 23:00. */
function sanction(m: Match, p: PlayerRecord, kind: Colour, second: boolean): void {
  const deferred = m.phase === 'dice' && m.format.n <= 2;
  const applyAt = deferred ? PHASE_BOUNDARIES.RESTORE : m.clock;
  addSanction(m, p, kind, applyAt, applyAt + DURATION[kind], second);
  record(m, 'card', {
    team: p.team,
    player: p.id,
    cardKind: kind,
    second,
    deferred,
    keeper: p.gk,
  });
  const colour = second ? '2º AMARELO · VERMELHO' : kind === 'red' ? 'VERMELHO' : 'AMARELO';
  const costs = kind === 'red' ? 'EXPULSO' : `${DURATION.yellow / 60} MIN`;
  announce(m, `${colour} · ${p.name} · ${deferred ? 'CUMPRE AOS 23′' : costs}`, 2.2);
  processSanctions(m);
}

/** No side plays short in the MatchBall: he is replaced for good, and the others get a kick. */
function cardDuringMatchball(m: Match, p: PlayerRecord, kind: Colour, second: boolean): CardResult {
  const { team } = p;
  const keptGoal = p.keeper;
  bar(m, p, kind, m.clock + DURATION[kind]);
  const standIn = keptGoal ? standInKeeper(m, team, p, true) : null;
  const substituted = standIn?.type === 'bench-gk' || replace(m, p);

  const attackingTeam = other(team);
  const outfielders = active(m, attackingTeam).filter((q) => !q.gk && !q.keeper);
  const { accepted: pending } = startSetPiece(m, {
    attackingTeam,
    kind: kind === 'red' ? 'penalty' : 'shootout',
    taker: highest(outfielders, (q) => A(q, 'penalti')),
    purpose: 'card-penalty',
  });
  const awardedTo = pending ? attackingTeam : null;
  record(m, 'card', { team, player: p.id, cardKind: kind, second, matchball: true, awardedTo });
  return { accepted: true, kind, matchball: true, substituted, pending };
}

function replace(m: Match, p: PlayerRecord): boolean {
  const entrant = bestReserve(m, p.team);
  if (!entrant) return false;
  bringOn(m, entrant, p);
  const exchange = { team: p.team, out: p.id, in: entrant.id };
  record(m, 'substitution', { ...exchange, reason: 'card-matchball' });
  return true;
}

/** The clock may be a rounding error short of a sanction's time, s. */
const EPSILON = 1e-6;

/** Writes a sanction down; `processSanctions` carries it out when its time has come. */
export function addSanction(
  m: Match,
  p: PlayerRecord,
  kind: Sanction['kind'],
  applyAt: number,
  until: number,
  second = false,
): void {
  m.sanctions.push({
    id: m.sanctions.length + 1,
    team: p.team,
    player: p.id,
    kind,
    second,
    minute: regulationMinute(m),
    deferred: applyAt > m.clock,
    applyAt,
    until,
    applied: false,
    resolved: false,
  });
}

/** One that was put off starts in the next format, which would bring on who has just made room. */
const isDue = (m: Match, s: Sanction): boolean =>
  m.clock >= s.applyAt - EPSILON && !(s.deferred && m.boundary !== null);

/** Starts and ends the sanctions whose regulation time has come. */
export function processSanctions(m: Match): void {
  for (const s of m.sanctions) {
    if (!s.applied && isDue(m, s)) start(m, s);
    if (s.applied && !s.resolved && m.clock >= s.until - EPSILON) end(m, s);
  }
}

function start(m: Match, s: Sanction): void {
  s.applied = true;
  const p = athlete(m, s.player);
  if (!p) return;
  const played = p.active;
  const keepsGoal = played && p.keeper;
  const hasBall = keepsGoal && ballOwner(m) === p;
  bar(m, p, s.kind, s.until);
  // In a tiny format he may have been the last.
  if (keepsGoal || active(m, s.team).length === 0) {
    s.standIn = standInKeeper(m, s.team, p, false);
    if (hasBall) handBallTo(m, activeKeeper(m, s.team));
  }
  if (!played) keepNumberDown(m, s.team);
}

/**
 * Bars an athlete from the pitch, whether he is on it or not: a red card for good, the others until
 * a regulation second, which never comes when it lies beyond 36:00.
 */
export function bar(m: Match, p: PlayerRecord, kind: Sanction['kind'], until: number): void {
  if (kind === 'red') p.sentOff = true;
  else p.suspendedUntil = until;
  if (p.active) runOff(m, p);
}

function end(m: Match, s: Sanction): void {
  s.resolved = true;
  const p = athlete(m, s.player);
  if (!p) return;
  if (s.kind === 'red') nameSuccessor(m, p);
  else p.suspendedUntil = null;
  putInOrder(m, p, s);
}
