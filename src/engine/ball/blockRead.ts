import { round } from '#common';
import { faceTowards } from '../motion/facing.ts';
import {
  inOutfield,
  type Kick,
  type Match,
  PARAMS,
  type PlayerRecord,
  record,
} from '../state/index.ts';
import { aimLine, along, beside } from './kickLine.ts';

const { BLOCK_REACT, BLOCK_READ, BLOCK_MIN_ALONG } = PARAMS;

/** Free to throw himself at a shot; the men of a wall stay in it. */
const mayBlock = (m: Match, q: PlayerRecord): boolean =>
  q.active &&
  inOutfield(q) &&
  !q.transit &&
  q.down <= 0 &&
  q.cool <= 0 &&
  !q.action &&
  !m.fk?.wall.includes(q.id);

/** Defenders near the line of a shot that is being struck go to block it. */
export function blockRead(
  m: Match,
  s: PlayerRecord,
  { x, y, speed }: Kick,
  contactIn: number,
): void {
  const line = aimLine(m.ball, x, y);
  for (const q of m.players) {
    if (q.team === s.team || !mayBlock(m, q)) continue;
    const way = along(line, q);
    const lat = beside(line, q);
    if (way < BLOCK_MIN_ALONG || way > line.d || Math.abs(lat) > BLOCK_READ) continue;
    // When the ball is there: too soon, and it is past before he reacts.
    const t = contactIn + way / Math.max(8, speed);
    if (t < BLOCK_REACT + 0.04) continue;
    block(m, q, lat, t, line.from.x + line.ux * way, line.from.y + line.uy * way);
  }
}

/** He throws himself to (x, y), where the ball is in `t` seconds. */
function block(m: Match, q: PlayerRecord, lat: number, t: number, x: number, y: number): void {
  const slides = Math.abs(lat) > PARAMS.BLOCK_SLIDE_FROM;
  const style = slides ? 'slide' : 'leg';
  faceTowards(q, m.ball);
  q.action = {
    id: `${m.tick}:${q.id}:block`,
    kind: 'block',
    style,
    elapsed: 0,
    duration: t + (slides ? PARAMS.BLOCK_SLIDE_DOWN : PARAMS.BLOCK_RECOVER),
    contact: t,
    contacted: true,
    react: BLOCK_REACT,
    targetX: x,
    targetY: y,
  };
  record(m, 'block-attempt', {
    player: q.id,
    team: q.team,
    style,
    lat: round(lat, 2),
    t: round(t, 3),
  });
}
