import { length, type Match, PARAMS, type PlayerRecord, type Point } from '../state/index.ts';
import type { Company } from './stepView.ts';

/** Distance that athletes like to keep, and that a carrier and an opponent keep. m. */
const SPACE = 1.15;
const CONTEST_SPACE = 0.66;
/** Desired speed apart for each metre too near. */
const SPACE_GAIN = 8;
/** Share of his speed with which he swerves round somebody right before him. */
const SWERVE = 0.9;
/** Nearer to his line, m, a man stands straight ahead. */
const STRAIGHT_AHEAD = 0.02;

/** Two men of one free kick's wall stand shoulder to shoulder. */
export function inOneWall(m: Match, p: PlayerRecord, q: PlayerRecord): boolean {
  if (!m.fk) return false;
  return m.fk.wall.includes(p.id) && m.fk.wall.includes(q.id);
}

/** Bends his desired velocity `wish` round those in his way. Nobody runs round a contest. */
export function swerve(m: Match, p: PlayerRecord, company: Company, wish: Point): void {
  const speed = length(wish.x, wish.y);
  if (speed === 0) return;
  const ux = wish.x / speed;
  const uy = wish.y / speed;
  for (const q of company.active) {
    const along = (q.x - p.x) * ux + (q.y - p.y) * uy;
    if (along <= 0 || along > PARAMS.AVOID_AHEAD) continue;
    const aside = (q.y - p.y) * ux - (q.x - p.x) * uy;
    if (Math.abs(aside) > PARAMS.AVOID_SIDE || inContest(m, p, q, company.owner)) continue;

    const push = wayRound(p, aside) * speed * SWERVE * (1 - along / PARAMS.AVOID_AHEAD);
    wish.x -= uy * push;
    wish.y += ux * push;
  }
}

/** While a free kick is set nobody contests its ball. */
const inContest = (
  m: Match,
  p: PlayerRecord,
  q: PlayerRecord,
  owner: PlayerRecord | null,
): boolean =>
  p.team !== q.team &&
  (p.chasing || q.chasing || owner === p || owner === q) &&
  m.stage !== 'freekick';

/** Two who meet head-on part by the parity of their places in the match's list. */
function wayRound(p: PlayerRecord, aside: number): number {
  if (Math.abs(aside) > STRAIGHT_AHEAD) return aside > 0 ? -1 : 1;
  return p.index % 2 === 1 ? 1 : -1;
}

/** Adds to his desired velocity `wish` a push away from everybody too near. */
export function keepApart(m: Match, p: PlayerRecord, company: Company, wish: Point): void {
  for (const q of company.active) {
    const dx = p.x - q.x;
    const dy = p.y - q.y;
    const square = dx * dx + dy * dy;
    if (square >= SPACE * SPACE || square === 0 || inOneWall(m, p, q)) continue;

    const duel = p.team !== q.team && (company.owner === p || company.owner === q);
    const space = duel ? CONTEST_SPACE : SPACE;
    const distance = Math.sqrt(square);
    if (distance >= space) continue;
    const push = ((space - distance) * SPACE_GAIN) / distance;
    wish.x += dx * push;
    wish.y += dy * push;
  }
}
