import { type Quaternion, Vector3 } from 'three';
import { type MatchEvent, type MatchView, NimbraEngine, PARAMS, type ViewPlayer } from '#engine';
import { testTeam } from '../../engine/match.fixture.ts';
import { PALM, SIDES, type Side } from '../assetContract.ts';
import { ballAt, LAYER } from '../base/space.ts';
import type { AthleteActor } from './actor.ts';
import { Company, openTemplate } from './athletes.fixture.ts';
import { FEET, HANDS } from './limb.ts';
import { lowerPoint } from './sole.ts';

const FRAME = 1 / 60;
const RADIUS = PARAMS.BALL_RADIUS;
/** A sole so low stands, metres; and what moves a foot over the ground on purpose. */
const STANDS = 0.012;
const SLIDES = /^(SlideTackle|KeeperDive)/;
/** A boot as a thick line: its ends seen from the ankle, and half its width. */
const HEEL = [0, -0.05, -0.03] as const;
const TOES = [0, -0.055, 0.155] as const;
const BOOT = 0.045;
/** A longer way in a frame is a new place, metres. */
const LEAP = 0.5;

/** How fast a man's joints turn at most, rad/s. */
const MOST: Readonly<Record<string, number>> = {
  Hips: 17,
  Chest: 17,
  Head: 17,
  Thigh: 31,
  Shin: 47,
  Foot: 45,
  UpperArm: 51,
  Forearm: 61,
};

/** How many have been measured, how many of them are over the limit, and the worst. */
class Tally {
  all = 0;
  over = 0;
  worst = 0;

  constructor(private readonly limit: number) {}

  add(value: number): void {
    this.all++;
    if (Math.abs(value) > this.limit) this.over++;
    if (Math.abs(value) > Math.abs(this.worst)) this.worst = value;
  }
}

/** How well bodies do what the engine says. Metres. */
const newMeasures = () => ({
  /** How far feet that stand have moved since they came down, in each frame. */
  stood: new Tally(0.02),
  /** How deep soles are below the turf. */
  sunk: new Tally(0.02),
  /** How high the soles of keepers are who stoop for a ball. */
  stoops: new Tally(0.4),
  /** From the kicking boot to the ball's surface when it is struck; below 0: inside. */
  kicks: new Tally(0.06),
  /** The same for the nearer palm of a keeper who saves. */
  saves: new Tally(0.12),
  /** The same for both wrists of one who holds it: it is drawn between them. */
  holds: new Tally(0.06),
  /** From a ball that is headed to the nearer one of forehead and chest. */
  headers: new Tally(0.25),
  /** The share that joints turn of what they can. */
  turns: new Tally(1),
});
export type Measures = ReturnType<typeof newMeasures>;

/** Its heel and its toes. */
type Boot = [Vector3, Vector3];

interface Memory {
  x: number;
  y: number;
  soles: Record<Side, { idx: number; x: number; z: number } | null>;
  boots: Record<Side, Boot>;
  turns: Map<string, Quaternion>;
}

const template = await openTemplate();

export function measurePlay({ seed, seconds }: { seed: number; seconds: number }): Measures {
  const engine = new NimbraEngine([testTeam('AZU'), testTeam('RUB')], { seed, mode: 'watch' });
  const company = new Company(template);
  const measures = newMeasures();
  const memories = new Map<string, Memory>();
  let told = 0;
  let last = engine.getView().ball;
  while (engine.elapsed < seconds && !engine.finished) {
    engine.step();
    engine.step();
    const view = engine.getView();
    const events = engine.events.slice(told);
    told = engine.events.length;
    company.play({ view, dt: FRAME, events });
    for (const event of events) {
      measureTouch(measures, company, memories, view, event);
      if (event.kind === 'header')
        measures.headers.add(toBody(company.actors.get(event.player)!, last));
    }
    last = view.ball;
    for (const p of view.players) {
      if (p.active) measureBody(measures, company.actors.get(p.id)!, p, memories);
      else memories.delete(p.id);
    }
  }
  return measures;
}

const bootOf = ({ nodes }: AthleteActor, side: Side): Boot => {
  const foot = nodes.get(FEET[side])!;
  foot.updateWorldMatrix(true, false);
  return [foot.localToWorld(new Vector3(...HEEL)), foot.localToWorld(new Vector3(...TOES))];
};

function measureBody(
  { stood, sunk, stoops, holds, turns }: Measures,
  actor: AthleteActor,
  { id, x, y, holding }: ViewPlayer,
  memories: Map<string, Memory>,
): void {
  const last = memories.get(id);
  const leapt = !last || Math.hypot(x - last.x, y - last.y) > LEAP;
  const boots = { L: bootOf(actor, 'L'), R: bootOf(actor, 'R') };
  const now: Memory = { x, y, soles: { L: null, R: null }, boots, turns: new Map() };
  memories.set(id, now);
  const point = new Vector3();
  const wrist = (side: Side) => actor.nodes.get(HANDS[side])!.getWorldPosition(new Vector3());
  if (holding) holds.add(wrist('L').distanceTo(wrist('R')) / 2 - RADIUS);
  for (const side of SIDES) {
    const idx = lowerPoint(actor.nodes.get(FEET[side])!, point);
    const height = point.y - LAYER.PITCH;
    sunk.add(Math.max(0, -height));
    if (actor.shot?.name === 'KeeperBlock') stoops.add(height);
    if (height > STANDS || SLIDES.test(actor.shot?.name ?? '')) continue;
    const before = leapt ? null : last.soles[side];
    const same = before?.idx === idx;
    now.soles[side] = same ? before : { idx, x: point.x, z: point.z };
    if (same) stood.add(Math.hypot(point.x - before.x, point.z - before.z));
  }
  for (const [name, { quaternion }] of actor.nodes) {
    const most = MOST[name] ?? MOST[name.slice(0, -1)];
    if (!most) continue;
    now.turns.set(name, quaternion.clone());
    const before = leapt ? undefined : last.turns.get(name);
    if (before) turns.add(quaternion.angleTo(before) / FRAME / most);
  }
}

/** Middles of head and chest in their nodes' frames, and their radius. */
const BODY = { Head: [0, 0.15, 0.03], Chest: [0, 0.12, 0] } as const;
const THICK = 0.12;

function toBody({ nodes }: AthleteActor, { x, y, z }: MatchView['ball']): number {
  const ball = ballAt(new Vector3(), x, y, z);
  const ways = Object.entries(BODY).map(([name, middle]) =>
    nodes
      .get(name)!
      .localToWorld(new Vector3(...middle))
      .distanceTo(ball),
  );
  return Math.min(...ways) - THICK - RADIUS;
}

function measureTouch(
  { kicks, saves }: Measures,
  { actors }: Company,
  memories: Map<string, Memory>,
  { players }: MatchView,
  event: MatchEvent,
): void {
  if (event.kind === 'save' && event.style !== 'corpo') {
    const ball = ballAt(new Vector3(), event.x, event.y, event.z);
    const { nodes } = actors.get(event.player)!;
    const palms = SIDES.map((side) => {
      const wrist = nodes.get(HANDS[side])!.getWorldPosition(new Vector3());
      const elbow = nodes.get(`Forearm${side}`)!.getWorldPosition(new Vector3());
      return wrist.add(wrist.clone().sub(elbow).setLength(PALM));
    });
    saves.add(Math.min(...palms.map((palm) => palm.distanceTo(ball))) - RADIUS);
  }
  if (event.kind !== 'shot' && event.kind !== 'pass') return;
  // That ball is in the air.
  if (event.kick === 'shot-header' || event.kick === 'shot-volley') return;
  const action = players.find(({ id }) => id === event.player)?.action;
  const last = memories.get(event.player);
  if (!last || (action?.kind !== 'shoot' && action?.kind !== 'pass')) return;
  // The contact lies between two frames.
  const share = Math.max(0, 1 - (action.elapsed - action.contact) / FRAME);
  const kicker = actors.get(event.player)!;
  const side = kicker.shot!.mirror ? 'L' : 'R';
  const [heel, toes] = bootOf(kicker, side).map((end, i) =>
    last.boots[side][i]!.clone().lerp(end, share),
  ) as Boot;
  const ball = ballAt(new Vector3(), action.contactX!, action.contactY!, 0);
  const along = toes.clone().sub(heel);
  const at = Math.min(1, Math.max(0, ball.clone().sub(heel).dot(along) / along.lengthSq()));
  kicks.add(heel.addScaledVector(along, at).distanceTo(ball) - BOOT - RADIUS);
}
