import { round } from '#common';
import { wallBody } from '../rules/freeKickMove.ts';
import type { Match, PlayerRecord } from '../state/index.ts';
import type { KeeperMove, ViewPlayer } from './matchView.ts';

/** A copy of one athlete. */
export function viewPlayer(m: Match, p: PlayerRecord): ViewPlayer {
  const view: ViewPlayer = {
    id: p.id,
    team: p.team,
    name: p.name,
    number: p.number,
    pos: p.pos,
    gk: p.gk,
    keeper: p.keeper,
    active: p.active,
    x: p.x,
    y: p.y,
    vx: p.vx,
    vy: p.vy,
    fx: p.fx,
    fy: p.fy,
    dash: p.dash,
    dive: p.dive,
    skill: p.skill,
    president: p.president,
    action: p.action && { ...p.action },
    dribble: p.dribble && { ...p.dribble },
    shield: p.shield && { ...p.shield },
    move: p.move && { ...p.move },
    diveZ: p.diveZ,
    diveY: p.diveY,
    diveT: p.diveT,
    headerSoon: p.headerSoon,
    intent: p.intent,
    eta: p.eta && round(p.eta, 2),
    down: p.down,
    holding: p.holding,
    crossSoon: p.crossSoon,
    transit: p.transit,
    subOut: p.subOut,
    entering: p.entering,
    gkMove: keeperMove(m, p),
    read: shotRead(p),
    tgtX: p.tgtX,
    tgtY: p.tgtY,
  };
  if (p.keeper) {
    view.gkState = p.gkState;
    view.set = p.set;
    view.gkLoco = p.gkLoco;
    if (p.gkTimes) view.gkTimes = { ...p.gkTimes };
  }
  const slot = m.fk ? m.fk.wall.indexOf(p.id) : -1;
  if (slot >= 0) view.wall = { slot, lift: wallBody(m, p)?.lift ?? 0 };
  return view;
}

function keeperMove(m: Match, { divePlan, block }: PlayerRecord): KeeperMove | null {
  if (divePlan) {
    const { id, cls, ux, uy, fx, fy, tp, ix, iy, iz, hand, t0 } = divePlan;
    const age = m.elapsed - t0;
    return { kind: 'dive', id, cls, ux, uy, fx, fy, tp, age, ix, iy, iz, hand };
  }
  if (!block) return null;
  return { kind: 'block', id: block.id, cls: block.cls, age: m.elapsed - block.t0 };
}

function shotRead({ keeper, read }: PlayerRecord): ViewPlayer['read'] {
  if (!keeper || !read) return null;
  const { ix, iy, iz, it, d, goal } = read;
  return { ix, iy, iz, it, d, goal: goal && { ...goal } };
}
