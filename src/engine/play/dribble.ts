import { StableMath } from '#common';
import { A } from '../squad/attributes.ts';
import {
  type DribbleKind,
  dist,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  random,
  record,
} from '../state/index.ts';

/** Slower, m/s, he heads where he faces. */
const RUNNING = 0.5;

/** The carrier beats a rival, or leaves, towards (dx, dy) with the gesture that fits. */
export function dribbleMove(
  m: Match,
  p: PlayerRecord,
  rival: PlayerRecord | null,
  dx: number,
  dy: number,
): void {
  if (m.ball.owner !== p.id) return;
  const running = length(p.vx, p.vy) > RUNNING;
  const hx = running ? p.vx : p.fx;
  const hy = running ? p.vy : p.fy;
  const across = hx * dy - hy * dx;
  const turn = Math.abs(StableMath.atan2(across, hx * dx + hy * dy));
  const kind = gesture(p, rival, hx, hy, turn);
  const side = across > 0 ? -1 : 1;

  p.move = { id: `${m.tick}:${p.id}`, kind, side, at: m.elapsed };
  record(m, 'dribble-move', { player: p.id, team: p.team, move: kind, side });
  dribbleErrorRoll(m, p, rival, kind);
}

function gesture(
  p: PlayerRecord,
  rival: PlayerRecord | null,
  hx: number,
  hy: number,
  turn: number,
): DribbleKind {
  if (turn > PARAMS.DRIBBLE_CUT) return 'cut';
  if (!rival) return 'pace';
  const near = dist(p, rival);
  const ahead = (rival.x - p.x) * hx + (rival.y - p.y) * hy;
  if (ahead <= PARAMS.DRIBBLE_FRONT * near * length(hx, hy)) return 'pace';
  const slow = length(p.vx, p.vy) < PARAMS.DRIBBLE_SLOW;
  if (near < PARAMS.DRIBBLE_STEPOVER && slow) return 'stepover';
  return near < PARAMS.DRIBBLE_NEAR ? 'feint' : 'pace';
}

/** Under marking the gesture may spoil his next touch. Always one draw, and another for its turn. */
export function dribbleErrorRoll(
  m: Match,
  p: PlayerRecord,
  rival: PlayerRecord | null,
  kind: DribbleKind,
): void {
  const marked = rival !== null && dist(p, rival) < PARAMS.DRIBBLE_ERR_NEAR;
  const chance =
    PARAMS.DRIBBLE_ERR *
    Math.max(0, PARAMS.DRIBBLE_ERR_SKILL - A(p, 'drible')) *
    (marked ? 1 : PARAMS.DRIBBLE_ERR_FREE);
  p.dribbleErr = null;
  if (random(m) >= chance) return;
  p.dribbleErr = {
    until: m.elapsed + PARAMS.DRIBBLE_ERR_WINDOW,
    move: kind,
    ang: (random(m) * 2 - 1) * PARAMS.DRIBBLE_ERR_ANG,
  };
}
