import { FIELD, other, PARAMS, type ViewPlayer } from '#engine';
import { clubOf, type DebugFrame, f2 } from './frame.ts';
import { ballCentre, spot } from './places.ts';
import type { Surface } from './surface.ts';

const YELLOW = { colour: '#ffe14d' };
const BLUE = { colour: '#6aa8ff' };
const EXCHANGE = { out: ' (tirar)', in: ' (trazer)' } as const;

/** How keepers read the play; returns what the panel says of them. */
export function drawKeepers(surface: Surface, frame: DebugFrame): string[] {
  const keepers = frame.view.players.filter(
    ({ keeper, active, transit, entering, subOut }) =>
      keeper && (active || transit || entering || subOut),
  );
  for (const keeper of keepers) if (keeper.active) drawKeeper(surface, frame, keeper);
  return keepers.flatMap((keeper) => [
    ...stance(frame, keeper),
    ...shot(keeper),
    ...exchange(frame, keeper),
  ]);
}

function drawKeeper(surface: Surface, { view, engine }: DebugFrame, keeper: ViewPlayer): void {
  const { x, y, fx, fy, vx, vy, tgtX, tgtY, team, read, gkMove } = keeper;
  const { ball } = view;
  const low = (to: { x: number; y: number }) => spot(to, 0.05);
  const feet = low(keeper);
  surface.arrow(feet, low({ x: x + 1.4 * fx, y: y + 1.4 * fy }), YELLOW);
  const speed = Math.hypot(vx, vy);
  if (speed > 0.2) {
    const length = Math.min(1.6, 0.5 * speed) / speed;
    surface.arrow(feet, low({ x: x + length * vx, y: y + length * vy }), BLUE);
  }
  const away = Math.hypot(ball.x - x, ball.y - y) || 1;
  const towards = { x: x + (1.1 * (ball.x - x)) / away, y: y + (1.1 * (ball.y - y)) / away };
  surface.line([feet, low(towards)], { colour: '#ffffff', dash: [4, 4] });
  surface.mark('square', spot({ x: engine.keeperX(team), y: FIELD.CY }), BLUE, 'CASA');
  if (tgtX || tgtY) surface.mark('cross', spot({ x: tgtX, y: tgtY }), BLUE, 'ALVO');
  if (read?.goal) {
    const { y, z, on } = read.goal;
    const crossing = spot({ x: engine.goalX(other(team)), y }, z + PARAMS.BALL_RADIUS);
    surface.mark(
      'cross',
      crossing,
      { colour: on ? '#48e47a' : '#9aa4b0' },
      on ? 'CRUZA NO GOL' : 'VAI PARA FORA',
    );
  }
  if (read && Number.isFinite(read.d)) {
    const meeting = ballCentre({ x: read.ix, y: read.iy, z: read.iz });
    surface.mark('circle', meeting, YELLOW, 'INTERCEPTAÇÃO');
  }
  if (gkMove?.kind === 'dive') {
    const hand = ballCentre({ x: gkMove.ix, y: gkMove.iy, z: gkMove.iz });
    surface.arrow(spot(keeper, 0.9), hand, YELLOW);
    surface.mark('diamond', hand, YELLOW, 'MERGULHO');
  }
}

function stance(frame: DebugFrame, keeper: ViewPlayer): string[] {
  const { view, engine } = frame;
  const { team, gkState, set, entering, subOut, tgtX, tgtY, gkLoco, vx, vy } = keeper;
  const { level, reasons } = view.gkSub[team]?.threat ?? view.threat[team];
  const why = reasons.length > 0 ? ` (${reasons.slice(0, 2).join(', ')})` : '';
  const flags = [set && ' · SET', entering && ' · ENTRANDO', subOut && ' · SAINDO'];
  return [
    `GOLEIRO ${clubOf(frame, team)} · GK_STATE ${gkState ?? '-'}${flags.filter(Boolean).join('')}`,
    `  alvo ${f2(tgtX)} / ${f2(tgtY)} · ameaça ${level}${why}`,
    `  LOCOMOÇÃO ${gkLoco ?? '-'} · ${f2(Math.hypot(vx, vy))} m/s · frente × bola ${facing(frame, keeper)}° · casa ${f2(engine.keeperX(team))} / ${FIELD.CY}`,
  ];
}

/** Degrees between where he looks and the ball. */
function facing({ view: { ball } }: DebugFrame, { x, y, fx, fy }: ViewPlayer): number {
  const [bx, by] = [ball.x - x, ball.y - y];
  return Math.round((Math.abs(Math.atan2(fx * by - fy * bx, fx * bx + fy * by)) * 180) / Math.PI);
}

function shot({ read, gkMove, gkTimes }: ViewPlayer): string[] {
  const lines = [];
  if (read) {
    const { goal, d, it } = read;
    const crossing = goal
      ? `y ${f2(goal.y)} z ${f2(goal.z)} em ${f2(goal.t)} s · ${goal.on ? 'NO GOL' : 'FORA'}`
      : '-';
    lines.push(`  cruza a linha ${crossing} · interceptação a ${f2(d)} m em ${f2(it)} s`);
  }
  if (gkMove?.kind === 'dive') {
    const { cls, tp, hand, age } = gkMove;
    lines.push(`  MERGULHO ${cls} · pico ${f2(tp)} s · alcance ${f2(hand)} m · há ${f2(age)} s`);
  }
  if (gkMove?.kind === 'block') lines.push(`  DEFESA DE CORPO ${gkMove.cls}`);
  if (gkTimes) {
    const { gk, rival, margem } = gkTimes;
    lines.push(
      `  GK_TIME_TO_BALL ${f2(gk)} s × ATTACKER_TIME_TO_BALL ${f2(rival)} s (folga ${f2(margem)})`,
    );
  }
  return lines;
}

/** He leaves or comes back as his side gains or loses the ball. */
function exchange({ view }: DebugFrame, { team }: ViewPlayer): string[] {
  const change = view.gkSub[team];
  if (!change || change.state === 'IDLE') return [];
  const { state, dir, safe, reasons } = change;
  const answer = safe ? 'sim' : `não (${reasons.slice(0, 2).join(', ')})`;
  const window = safe === null ? '' : ` · janela: ${answer}`;
  return [`  TROCA ${state}${dir ? EXCHANGE[dir] : ''}${window}`];
}
