import { applyFoul, judgeContact } from '../rules/foul.ts';
import { A } from '../squad/attributes.ts';
import { possess } from '../squad/possession.ts';
import {
  athlete,
  athleteNoise,
  clamp,
  clearInteractions,
  dist,
  type EventFields,
  isInHands,
  type Match,
  PARAMS,
  type PlayerRecord,
  random,
  record,
  type TackleAction,
  type TackleStyle,
  type TimedAction,
} from '../state/index.ts';
import { canPoke, TACKLE_BODY, TACKLE_REACH } from './challenges.ts';
import { firstTouch } from './firstTouch.ts';

/** A carrier this near to his ball, m, shields it when he stands this much nearer to the tackler. */
const SHIELD_BALL = 0.72;
const SHIELD_BODY = 0.22;
/** After so long, s, a body keeps nobody from the ball any more; until then less and less. */
const SHIELD_LASTS = 5;
/** Speed of a ball that a foot knocks loose, m/s. */
const KNOCK = 3.2;

/** Settles a tackle at its contact frame. True when it was a foul, which stops play. */
export function tackleContact(m: Match, p: PlayerRecord, action: TackleAction): boolean {
  const carrier = athlete(m, action.opponent)!;
  if (action.style === 'poke') {
    pokeContact(m, p, carrier);
    return false;
  }
  const { style } = action;
  if (style === 'shoulder' && dist(p, carrier) <= TACKLE_BODY) shove(p, carrier);
  const reason = whyMissed(m, p, carrier, style);
  if (reason) {
    recordMiss(m, p, carrier, reason);
    return false;
  }
  const won = random(m) < winChance(p, carrier);
  const foul = judgeContact(m, carrier, p, false, won);
  if (foul) {
    applyFoul(m, foul);
    clearInteractions(m);
    return true;
  }
  if (won) winTackle(m, p, carrier, style);
  else evade(m, p, carrier, style);
  return false;
}

/** A keeper may have taken it into his hands since the tackle began. */
const isAtFeet = ({ ball }: Match, carrier: PlayerRecord): boolean =>
  ball.owner === carrier.id && !isInHands(carrier);

type MissReason = EventFields['tackle-missed']['reason'];

function whyMissed(
  m: Match,
  p: PlayerRecord,
  carrier: PlayerRecord,
  style: TackleStyle,
): MissReason | null {
  if (!isAtFeet(m, carrier)) return 'possession-changed';
  const shielded = shieldsBall(m, p, carrier);
  if (shielded && !getsRound(m, p, carrier)) return 'shielded';
  if (dist(p, carrier) > TACKLE_BODY) return 'body-distance';
  const farthest = style === 'slide' ? PARAMS.SLIDE_REACH : TACKLE_REACH;
  return !shielded && dist(p, m.ball) > farthest ? 'ball-distance' : null;
}

/** The longer somebody shields the ball, the sooner a foot finds its way past his body. */
function getsRound(m: Match, p: PlayerRecord, { shield }: PlayerRecord): boolean {
  const held = shield?.active ? m.elapsed - shield.since : 0;
  return athleteNoise(m.tick, p.index, 1) * SHIELD_LASTS < held;
}

/** His body stands between the tackler and a ball at his feet. */
function shieldsBall({ ball }: Match, p: PlayerRecord, carrier: PlayerRecord): boolean {
  const sameSide = (carrier.x - p.x) * (ball.x - p.x) + (carrier.y - p.y) * (ball.y - p.y) > 0;
  return (
    sameSide && dist(carrier, ball) <= SHIELD_BALL && dist(p, ball) - dist(p, carrier) > SHIELD_BODY
  );
}

function winChance(p: PlayerRecord, carrier: PlayerRecord): number {
  const resistance = 0.58 * A(carrier, 'drible') + 0.42 * A(carrier, 'fisico');
  const shielding = carrier.shield?.active ? 0.13 : 0;
  return clamp(0.57 + (A(p, 'desarme') - resistance) * 0.65 - shielding, 0.18, 0.85);
}

function shove(p: PlayerRecord, carrier: PlayerRecord): void {
  const n = dist(p, carrier) || 1;
  carrier.vx += ((carrier.x - p.x) / n) * PARAMS.SHOULDER_PUSH;
  carrier.vy += ((carrier.y - p.y) / n) * PARAMS.SHOULDER_PUSH;
}

function winTackle(m: Match, p: PlayerRecord, carrier: PlayerRecord, style: TackleStyle): void {
  takeBall(m, p);
  carrier.cool = 0.32;
  carrier.action = reaction(m, carrier, 'stumble', 0.48);
  recordWin(m, p, carrier, style);
}

function evade(m: Match, p: PlayerRecord, carrier: PlayerRecord, style: TackleStyle): void {
  carrier.stats.driblesCertos++;
  carrier.action = reaction(m, carrier, 'evade', 0.38);
  // He touches the ball on at once.
  if (carrier.dribble) carrier.dribble.phase = 1;
  record(m, 'tackle-evaded', {
    player: carrier.id,
    team: carrier.team,
    by: p.id,
    reach: dist(p, m.ball),
    style,
  });
}

/** A foot at the ball between two touches: he wins it, knocks it loose or comes too late. */
function pokeContact(m: Match, p: PlayerRecord, carrier: PlayerRecord): void {
  const { ball } = m;
  const reach = dist(p, ball);
  const gap = dist(carrier, ball);
  const meets = reach <= TACKLE_REACH && reach < gap && canPoke(dist(p, carrier), gap);
  if (!isAtFeet(m, carrier) || !meets) {
    recordMiss(m, p, carrier, 'poke-late');
    return;
  }
  const won = random(m) < 0.35 + 0.45 * A(p, 'desarme');
  carrier.cool = Math.max(carrier.cool, 0.25);
  if (won) {
    const { vx, vy, z, vz } = ball;
    takeBall(m, p);
    firstTouch(m, p, { vx, vy, z, vz });
    recordWin(m, p, carrier, 'poke');
  } else {
    knockLoose(m, p, reach);
    carrier.dribble = null;
    record(m, 'tackle-poke', { player: p.id, team: p.team, from: carrier.id, reach });
  }
}

function knockLoose({ ball }: Match, p: PlayerRecord, reach: number): void {
  const n = reach || 1;
  ball.vx = ((ball.x - p.x) / n) * KNOCK + 0.4 * p.vx;
  ball.vy = ((ball.y - p.y) / n) * KNOCK + 0.4 * p.vy;
  ball.owner = null;
  ball.last = p.id;
  ball.lock = 0.1;
}

/** The ball is his while his tackle runs on. */
function takeBall(m: Match, p: PlayerRecord): void {
  const { action } = p;
  p.stats.desarmes++;
  possess(m, p);
  p.action = action;
  m.ball.lock = 0.12;
}

const reaction = (
  m: Match,
  p: PlayerRecord,
  kind: 'stumble' | 'evade',
  duration: number,
): TimedAction => ({
  id: `${m.tick}:${p.id}`,
  kind,
  elapsed: 0,
  duration,
  contact: 0,
  contacted: true,
});

function recordWin(m: Match, p: PlayerRecord, carrier: PlayerRecord, style: TackleStyle): void {
  record(m, 'tackle', {
    player: p.id,
    team: p.team,
    from: carrier.id,
    reach: dist(p, m.ball),
    body: dist(p, carrier),
    style,
  });
}

function recordMiss(m: Match, p: PlayerRecord, carrier: PlayerRecord, reason: MissReason): void {
  record(m, 'tackle-missed', {
    player: p.id,
    team: p.team,
    opponent: carrier.id,
    reach: dist(p, m.ball),
    body: dist(p, carrier),
    reason,
  });
}
