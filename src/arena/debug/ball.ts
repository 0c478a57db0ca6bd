/*
 * Draws the ball with its velocity, its predicted path and a panel on its state and company. Ball
 * positions go through ballCentre for the ball itself and through spot for the turf below it. The
 * caller supplies the nearest foot, or null to leave that line out. The speed and state functions
 * take a bare ball state, so they can be used without a surface.
 */
import { type BallState, PARAMS } from '#engine';
import { FOOT_LETTER, type NearFoot } from './feet.ts';
import { type DebugFrame, f2, nameOf } from './frame.ts';
import { ballCentre, spot } from './places.ts';
import type { Surface } from './surface.ts';

const { BALL_RADIUS } = PARAMS;
const COLOUR = '#ff5cf4';
const THIN = { colour: COLOUR, width: 1 };

export const speedOf = ({ vx, vy, vz }: BallState): number => Math.hypot(vx, vy, vz);

/**
 * The order decides. An owner outranks any movement, and above 0.15 m the ball is in the air
 * whatever its vertical speed. Lower down, z = 0.1 with vz = −1 is a bounce, and horizontal speed
 * counts only once height and vertical speed are next to nothing.
 */
export function ballState({ owner, z, vx, vy, vz }: BallState): string {
  if (owner) return 'CONDUZIDA';
  if (z > 0.15) return 'NO AR';
  if (z > 0.005 || Math.abs(vz) > 0.05) return 'QUICANDO';
  return Math.hypot(vx, vy) > 0.3 ? 'ROLANDO' : 'PARADA';
}

export function drawBall(surface: Surface, frame: DebugFrame, nearest: NearFoot | null): void {
  const { ball } = frame.view;
  const centre = ballCentre(ball);
  const seen = surface.see(centre);
  if (!seen) return;
  // Held at 2 or more, so that a distant ball does not shrink to nothing.
  const radius = Math.max(2, surface.lengthAt(centre, BALL_RADIUS));
  surface.ellipse(centre, radius, radius, { colour: COLOUR });
  drawGround(surface, ball);
  const speed = speedOf(ball);
  if (speed > 0.3) {
    const { x, y, z, vx, vy, vz } = ball;
    // Where it would be in a quarter of a second at constant velocity: 8 m/s gives an arrow of 2
    // m. Gravity is left to the predicted path below.
    const soon = ballCentre({ x: x + vx / 4, y: y + vy / 4, z: z + vz / 4 });
    surface.arrow(centre, soon, { colour: COLOUR });
  }
  const path = frame.engine.predictBall(1.5);
  surface.line(path.map(ballCentre), { colour: COLOUR, dash: [2, 5] });
  for (const point of path) if (point.bounce) surface.dot(spot(point), 3.5, COLOUR);

  const height = ball.z.toFixed(2);
  const lines = [
    `${ballState(ball)} · ${speed.toFixed(1)} m/s · altura ${height} m`,
    companyOf(frame),
  ];
  if (nearest) {
    const { athlete, side, distance } = nearest;
    // The distance runs to the ball's centre, so its radius comes off. A foot that reaches into
    // the ball reads 0, not a negative gap.
    const gap = f2(Math.max(0, distance - BALL_RADIUS));
    lines.push(`pé mais perto: ${nameOf(frame, athlete)} ${FOOT_LETTER[side]} a ${gap} m`);
  }
  surface.panel(lines, COLOUR, () => ({ x: seen.x, y: seen.y - radius - 8 }));
}

/** Where on the turf it is above. */
function drawGround(surface: Surface, ball: BallState): void {
  surface.line([ballCentre(ball), spot(ball)], THIN);
  const { x, y } = ball;
  surface.line([spot({ x: x - 0.15, y }), spot({ x: x + 0.15, y })], THIN);
  surface.line([spot({ x, y: y - 0.15 }), spot({ x, y: y + 0.15 })], THIN);
}

/** Who has it, or goes for it. */
function companyOf(frame: DebugFrame): string {
  const { owner } = frame.view.ball;
  if (owner) return `com ${nameOf(frame, owner)}`;
  // An empty claim yields an empty array, which flatMap drops, so no blank name gets between the
  // crosses.
  const claimers = frame.engine.claim.flatMap((claim) => (claim ? nameOf(frame, claim.id) : []));
  return claimers.length > 0 ? `vão nela: ${claimers.join(' × ')}` : 'sem ninguém';
}
