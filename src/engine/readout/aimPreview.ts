import { round } from '#common';
import { assistPassTarget } from '../human/passAim.ts';
import { assistShotY, shotX } from '../human/shotAim.ts';
import { controlled, goalX, type Match, manualTeam } from '../state/index.ts';
import type { AimPreview } from './matchView.ts';

/** Where the person's pass and shot would go if he pressed the button now. */
export function aimPreview(m: Match): AimPreview | null {
  const p = controlled(m);
  if (manualTeam(m) === null || m.stage !== 'live' || m.setPiece) return null;
  if (!p || p.keeper || m.ball.owner !== p.id) return null;

  const target = assistPassTarget(m, p);
  const { ball } = m;
  const x = goalX(m, p.team);
  const share = (x - ball.x) / (shotX(m, p) - ball.x);
  return {
    pass: target && {
      id: target.receiver?.id ?? null,
      x: round(target.x, 2),
      y: round(target.y, 2),
    },
    shot: { x, y: round(ball.y + (assistShotY(m, p) - ball.y) * share, 2) },
    mode: { ...m.assist },
  };
}
