/** Runs in a page of its own and films a moment of play. */
import { loadShippedHall, NimbraRenderer } from '#arena';
import type { CeremonyMoment } from '#broadcast';
import { loadRegister } from '#clubs';
import { FIELD, type MatchEvent, type NimbraEngine, NimbraScenes, type Point, STEP } from '#engine';
import { type MatchSession, NimbraSessionConfig } from '#match';
import { loadTeams } from '../../src/scenes/teams.ts';
import { findEvent, missing, type Wanted } from './wanted.ts';

export interface Take extends Wanted {
  /** Seconds, of the play or from the event on. */
  from: number;
  to: number;
  count: number;
  /** Eye, target (metres, Y up) and vertical field of view in degrees; none: as in the game. */
  pin: readonly number[] | null;
  /** Whom the pin goes along with. */
  at: 'actor' | 'defender' | 'mate' | 'gk' | 'ball' | 'pitch';
  width: number;
  height: number;
}

export interface Frame {
  time: number;
  /** Address of a PNG image. */
  image: string;
}

/** A match, whom to look at, and the time that counts as 0. */
interface Subject {
  engine: NimbraEngine;
  step: () => void;
  people: Partial<Record<Take['at'], Point>>;
  zero: number;
  ceremony?: CeremonyMoment;
}

/** Engine steps of a frame of the film, 1/60 s. */
const FRAME = 2;
/** Seconds for which athletes move before they are filmed. */
const RUN_UP = 2;
/** Engine steps in which a match must show what is searched for. */
const SEARCH = 48_000;

const course = { id: 1, time: 0, duration: 8, hold: true, revealAt: 3 } as const;
const CEREMONIES: Record<string, CeremonyMoment> = {
  'dice-ceremony': { ...course, kind: 'dice', value: 3, face: 0 },
  'card-ceremony': {
    ...course,
    kind: 'card',
    cardId: null,
    team: 0,
    owner: 'KIV',
    cardType: 'penalti',
    cardLabel: 'PÊNALTI',
    cardEffect: 'PÊNALTI NA MARCA',
    headline: 'PÊNALTI',
    does: 'PÊNALTI NA MARCA',
    joker: false,
    jokerAs: null,
  },
};

const isPlay = (subject: string): subject is NimbraScenes.SceneKey =>
  Object.hasOwn(NimbraScenes.definitions, subject);

async function findSubject(take: Take): Promise<Subject> {
  if (isPlay(take.subject)) {
    const scene = NimbraScenes.create(await loadTeams(), take.subject, take.seed);
    const { engine, carrier: actor, defender, mate, gk } = scene;
    const people = { actor, defender, mate, gk, ball: engine.ball };
    return { engine, step: () => engine.step(), people, zero: 0 };
  }
  const register = await loadRegister();
  const { seed, pair } = take;
  const match = () => NimbraSessionConfig.create(register, { mode: 'watch', seed, pair });
  const ceremony = CEREMONIES[take.subject];
  if (ceremony) {
    const { engine } = match();
    return { engine, step: () => engine.step(), people: {}, zero: 0, ceremony };
  }
  const event = search(match(), take);
  const session = match();
  const { engine } = session;
  while (engine.elapsed < event.at + take.from - RUN_UP) stepMatch(session);
  const actor = 'player' in event ? engine.byId.get(event.player as string) : undefined;
  const people = { actor, ball: engine.ball };
  return { engine, step: () => stepMatch(session), people, zero: event.at };
}

function stepMatch(session: MatchSession): void {
  NimbraSessionConfig.autoDecisions(session);
  session.engine.step();
}

function search(session: MatchSession, take: Take): MatchEvent {
  for (let step = 0; step < SEARCH; step++) {
    stepMatch(session);
    const found = step % 60 === 0 && findEvent(session.engine.events, take);
    if (found) return found;
  }
  throw missing(take);
}

class PinnedRenderer extends NimbraRenderer {
  pin: Take['pin'] = null;
  /** What the pin is measured from, on the pitch. */
  origin: Point = { x: FIELD.CX, y: FIELD.CY };

  protected override shotOf(...frame: Parameters<NimbraRenderer['shotOf']>) {
    if (!this.pin) return super.shotOf(...frame);
    const [x = 0, y = 0, z = 0, toX = 0, toY = 0, toZ = 0, fov = 0] = this.pin;
    const [left, far] = [this.origin.x - FIELD.CX, this.origin.y - FIELD.CY];
    return {
      eye: { x: left + x, y, z: far + z },
      target: { x: left + toX, y: toY, z: far + toZ },
      fov,
    };
  }
}

export async function film(take: Take): Promise<Frame[]> {
  const { engine, step, people, zero, ceremony } = await findSubject(take);
  document.body.innerHTML = `<canvas style="width: ${take.width}px; height: ${take.height}px">`;
  const canvas = document.querySelector('canvas')!;
  const { teams, players } = engine.getView();
  const renderer = new PinnedRenderer(canvas, { teams, players, lightweight: true });
  await loadShippedHall(renderer);
  renderer.setArena('blender');
  renderer.pin = take.pin;

  const backend = renderer.renderer;
  const paint = backend.render.bind(backend);
  const frames: Frame[] = [];
  const interval = (take.to - take.from) / Math.max(1, take.count - 1);
  let told = engine.events.length;
  for (let dt = 0; frames.length < take.count; dt = FRAME * STEP) {
    const time = engine.elapsed - zero;
    const due = time >= take.from + frames.length * interval - STEP / 2;
    // What nobody will see moves, but is not painted.
    backend.render = due ? paint : (world) => world.updateMatrixWorld();
    renderer.tolvarMoment = ceremony ? { ...ceremony, time } : null;
    renderer.origin = people[take.at] ?? renderer.origin;
    renderer.render(engine.getView(), dt, engine.events.slice(told));
    told = engine.events.length;
    if (due) frames.push({ time, image: canvas.toDataURL() });
    for (let i = 0; i < FRAME; i++) step();
  }
  return frames;
}
