import { offPitchSpot } from '../squad/subZone.ts';
import {
  active,
  athlete,
  dist,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  T,
} from '../state/index.ts';
import { giveWay } from './bodies.ts';
import { face } from './facing.ts';
import { runStep } from './running.ts';
import { swerve } from './spacing.ts';

/** Nearer to his spot, m, he is there. */
const THERE = 0.05;

/** The desired velocity of the athlete at hand: one vector for all, so that a step allocates none. */
const wish: Point = { x: 0, y: 0 };

/**
 * Everybody off the pitch who is on his way to the bench or waits to come on, whatever play does:
 * he runs as long as he is among those who play, and walks on beside the pitch.
 */
export function offFieldStep(m: Match, dt: number): void {
  for (const p of m.players) {
    if (p.active || p.transit === null) continue;
    const change = p.fieldSub ? m.fieldSub[p.team] : m.gkSub?.[p.team];
    const spot = offPitchSpot(p, change?.inId === p.id ? athlete(m, change.outId) : null);
    const away = dist(p, spot);
    if (away > THERE) goTo(m, p, spot, away, dt);
    else arrive(p);
  }
}

function goTo(m: Match, p: PlayerRecord, spot: Point, away: number, dt: number): void {
  const among = p.y > T;
  const speed = among ? PARAMS.RUN : Math.min(PARAMS.SUB_WALK, away / dt);
  wish.x = ((spot.x - p.x) / away) * speed;
  wish.y = ((spot.y - p.y) / away) * speed;
  if (among) {
    const company = { active: active(m), owner: null };
    swerve(m, p, company, wish);
    runStep(m, p, wish.x, wish.y, dt);
    giveWay(p, company.active);
  } else {
    p.vx = wish.x;
    p.vy = wish.y;
  }
  p.x += p.vx * dt;
  p.y += p.vy * dt;
  face(p, p.vx, p.vy);
}

function arrive(p: PlayerRecord): void {
  p.vx = 0;
  p.vy = 0;
  if (p.transit === 'wait') {
    face(p, 0, 1);
  } else {
    p.transit = null;
    p.fieldSub = false;
  }
}
