import {
  active,
  ballOwner,
  type CommandResult,
  canAct,
  controlled,
  dist,
  inOutfield,
  type Match,
  PARAMS,
  type PlayerRecord,
  record,
  refuse,
} from '../state/index.ts';
import { burst, personsMan } from './person.ts';

type ChosenTackle = 'standing' | 'slide';
const isTackle = (style: unknown): style is ChosenTackle =>
  style === 'standing' || style === 'slide';

/** The person goes in; the burst that follows carries the challenge. */
export function manualTackle(m: Match, style: unknown): CommandResult<{ style: ChosenTackle }> {
  if (!isTackle(style)) return refuse('invalid');
  if (!canAct(m)) return refuse('not-live');
  const p = personsMan(m);
  if (!p || m.ball.owner === p.id) return refuse('no-target');
  if (p.tackle > 0 || p.cool > 0) return refuse('cooldown');

  p.forceTackle = style;
  burst(p);
  if (style === 'slide') lungeAtBall(m, p);
  record(m, 'tackle-call', { player: p.id, team: p.team, style });
  return { accepted: true, style };
}

function lungeAtBall(m: Match, p: PlayerRecord): void {
  const d = dist(p, m.ball) || 1;
  p.dash = PARAMS.SLIDE_LUNGE;
  p.tackle = PARAMS.SLIDE_COOL;
  p.gesture = {
    kind: 'slide',
    until: m.elapsed + PARAMS.SLIDE_LUNGE,
    x: (m.ball.x - p.x) / d,
    y: (m.ball.y - p.y) / d,
  };
}

/** Sends a second man to the ball. */
export function callPress(m: Match): CommandResult<{ player: string }> {
  if (!canAct(m)) return refuse('not-live');
  const p = controlled(m);
  if (!p || p.team !== m.userTeam) return refuse('no-target');
  if (ballOwner(m)?.team === p.team) return refuse('own-ball');

  const mates = active(m, p.team)
    .filter((q) => inOutfield(q) && q !== p)
    .sort((a, b) => dist(a, m.ball) - dist(b, m.ball));
  const firstMan = m.claim[p.team]?.id;
  const mate = mates.find((q) => q.id !== firstMan) ?? mates[0];
  if (!mate) return refuse('no-target');
  if (mate.pressUntil > m.elapsed) return refuse('unchanged');
  mate.pressUntil = m.elapsed + PARAMS.PRESS_CALL;
  record(m, 'press-call', { player: mate.id, team: mate.team });
  return { accepted: true, player: mate.id };
}
