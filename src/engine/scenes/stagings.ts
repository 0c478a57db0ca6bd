import type { NimbraEngine } from '../nimbraEngine.ts';
import {
  B,
  type BallState,
  CX,
  CY,
  type PlayerRecord,
  R,
  type Side,
  STEP,
  T,
} from '../state/index.ts';
import type { SceneKey } from './definitions.ts';

export interface Cast {
  /** Has the ball, or plays it. */
  carrier: PlayerRecord;
  /** His direct opponent. */
  defender: PlayerRecord;
  mate: PlayerRecord;
  /** The keeper whom he attacks. */
  gk: PlayerRecord;
}

type Staging = (engine: NimbraEngine, cast: Cast) => void;

/** How each scene begins. All but the first three attack the goal on the right. */
export const STAGINGS: Readonly<Record<SceneKey, Staging>> = {
  shot(engine, cast) {
    const { carrier, mate, gk } = cast;
    const d = engine.dir(carrier.team);
    stand(carrier, CX + 20 * d, CY, d);
    stand(mate, carrier.x + 0.25 * d, 14.2, d);
    stand(gk, engine.keeperX(gk.team), CY, -d);
    openPlay(engine, cast);
  },
  duel(engine, cast) {
    const { carrier, defender } = cast;
    const d = engine.dir(carrier.team);
    stand(carrier, CX, CY, d);
    stand(defender, CX + 1.12 * d, 16.12, -d);
    openPlay(engine, cast);
  },
  dribble(engine, cast) {
    const d = engine.dir(cast.carrier.team);
    stand(cast.carrier, CX, CY, d);
    engine.setInput({ x: d, y: 0, charge: false });
    openPlay(engine, cast);
  },
  keeperLow: shotAtCorner({ from: 16.4, aim: 18.2, z: 0.05, vz: 0.3 }),
  keeperHigh: shotAtCorner({ from: 15.5, aim: 13.7, z: 0.9, vz: 3.9 }),
  cross(engine, cast) {
    aloneWithKeeper(engine, cast, 41, 20);
    const flight = { x: 44, y: 3, z: 0.2, vx: 1, vy: 8.6, vz: 8.2 };
    Object.assign(engine.ball, { ...flight, last: cast.carrier.id, lock: 0.1 });
  },
  freeKick: (engine, cast) => freeKick(engine, cast, R - 17, CY),
  freeKickSide: (engine, cast) => freeKick(engine, cast, R - 14, 25),
  penaltyFoul(engine, { carrier, defender, gk }) {
    spread(engine, 0, (i) => [R - 5 - 2.5 * i, 9 + 4 * i]);
    spread(engine, 1, (i) => [R - 3 - 2 * i, 11 + 3.5 * i]);
    stand(gk, engine.keeperX(1), CY, -1);
    stand(carrier, 43, 18, 1);
    stand(defender, 42.3, 18.4, 1);
    foul(engine, carrier, defender);
  },
  shootout(engine, cast) {
    engine.startShootout();
    engine.events = [];
    const [taker, keeper] = engine.active().sort((a, b) => Number(a.keeper) - Number(b.keeper));
    cast.carrier = taker!;
    cast.mate = engine.players.find((p) => p.team === taker!.team && p !== taker && !p.gk)!;
    cast.defender = keeper!;
    cast.gk = keeper!;
  },
  keeperReturn(engine, { carrier, gk }) {
    for (const p of engine.active()) {
      stand(p, R - 32 - (p.index % 5), 3 + (p.index % 6) * 5, engine.dir(p.team));
    }
    stand(gk, R - 5.6, CY, -1);
    stand(carrier, R - 12, CY, -1);
    carrier.think = 9;
    giveBall(engine, carrier, 0.4);
    walkAway(engine, carrier);
  },
};

function stand(p: PlayerRecord, x: number, y: number, facing: number): void {
  Object.assign(p, { x, y, vx: 0, vy: 0, fx: facing, fy: 0 });
}

/** Out of the way: each side in a row beside a touchline of its own, from `x` on. */
export function lineUp(engine: NimbraEngine, x: number, fromLine: number): void {
  for (const [i, p] of engine.active().entries()) {
    const y = p.team === 0 ? T + fromLine : B - fromLine;
    stand(p, x + (i % 7) * 1.8, y, engine.dir(p.team));
  }
}

/** The ball lies still, `ahead` metres before his feet. */
function giveBall(engine: NimbraEngine, p: PlayerRecord, ahead: number): void {
  engine.possess(p);
  Object.assign(engine.ball, { x: p.x + p.fx * ahead, y: p.y, lock: 0 });
}

function openPlay(engine: NimbraEngine, { carrier }: Cast): void {
  giveBall(engine, carrier, 0.49);
  engine.ball.y = 16.1;
  engine.control = carrier.id;
}

/** Clears the field for a ball that is on its way to the keeper. */
function aloneWithKeeper(engine: NimbraEngine, cast: Cast, x: number, y: number): void {
  lineUp(engine, 8, 3);
  stand(cast.gk, engine.keeperX(1), CY, -1);
  stand(cast.carrier, x, y, 1);
  cast.defender = cast.gk;
}

/** A shot from 10 m before the goal line that crosses it at `aim`. */
function shotAtCorner(shot: { from: number; aim: number; z: number; vz: number }): Staging {
  const { from: y, aim, z, vz } = shot;
  const flight: Partial<BallState> = { x: R - 10, y, z, vx: 24, vy: ((aim - y) / 10) * 24, vz };
  return (engine, cast) => {
    aloneWithKeeper(engine, cast, R - 10.6, y);
    Object.assign(engine.ball, { ...flight, last: cast.carrier.id, shot: true, lock: 0 });
  };
}

/** Places a side's outfielders by their number among them. */
function spread(engine: NimbraEngine, team: Side, spot: (i: number) => [number, number]): void {
  const outfielders = engine.active(team).filter((p) => !p.keeper);
  for (const [i, p] of outfielders.entries()) stand(p, ...spot(i), engine.dir(team));
}

function freeKick(engine: NimbraEngine, { carrier, defender, gk }: Cast, x: number, y: number) {
  spread(engine, 0, (i) => [x - 3 - 2.5 * i, 6 + 5 * i]);
  spread(engine, 1, (i) => [x + 2 + 1.6 * i, 10 + 3.2 * i]);
  stand(gk, engine.keeperX(1), CY, -1);
  stand(carrier, x, y, 1);
  stand(defender, x - 0.7, y + 0.4, 1);
  foul(engine, carrier, defender);
}

/** From behind, at a run, without a card. */
function foul(engine: NimbraEngine, attacker: PlayerRecord, defender: PlayerRecord): void {
  giveBall(engine, attacker, 0.3);
  engine.applyFoul({ attacker, defender, committed: true, behind: true, speed: 4, card: 'none' });
}

/** As long as he has the ball he goes back with it, whatever he would rather do. */
function walkAway(engine: NimbraEngine, carrier: PlayerRecord): void {
  const speed = -3.5;
  const step = engine.step.bind(engine);
  engine.step = (dt = STEP) => {
    if (engine.ball.owner === carrier.id) {
      carrier.vx = speed;
      carrier.vy = 0;
      carrier.x += speed * dt;
    }
    step(dt);
  };
}
