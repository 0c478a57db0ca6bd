/*
 * Runs the debug layers without a canvas, on staged scenes from the engine. The paper stands in
 * for the surface and collects the text and mark strengths, and frameOf wraps a scene and its
 * events as the frame that the layers read. The tests then look at the collected words, so they
 * cover what is told and how marks fade, not where anything is drawn.
 */
import { Object3D, Vector3 } from 'three';
import { expect, test, vi } from 'vitest';
import { type MatchEvent, NimbraScenes } from '#engine';
import { testTeam } from '../../engine/match.fixture.ts';
import type { AthleteActor } from '../athletes/actor.ts';
import { drawAthletes } from './athletes.ts';
import { ballState, drawBall } from './ball.ts';
import { Contacts } from './contacts.ts';
import { Flow } from './flow.ts';
import type { DebugFrame } from './frame.ts';
import { drawFreeKick } from './freeKick.ts';
import { drawKeepers } from './keepers.ts';
import { drawPass } from './pass.ts';
import { ballCentre } from './places.ts';
import type { Surface } from './surface.ts';

// Contacts writes each touch to console.info, which would clutter the test output.
vi.spyOn(console, 'info').mockImplementation(() => {});

/** Notes what is written on it, and how strong its marks are. */
function paper() {
  const lines: string[] = [];
  const strengths: number[] = [];
  const surface = {
    // Everything is in sight, so no layer leaves early because a point cannot be seen.
    see: () => ({ x: 0, y: 0 }),
    lengthAt: () => 1,
    // The function that places a panel is not called here, so these tests say nothing about panel
    // positions.
    panel: (text: string[]) => lines.push(...text),
    mark: (_shape: string, _at: object, { opacity = 1 }, name = '') => {
      strengths.push(opacity);
      lines.push(name);
    },
    ...{ line() {}, arrow() {}, ellipse() {}, dot() {}, block() {}, text() {} },
  };
  return { lines, strengths, surface: surface as unknown as Surface };
}

const teams = [testTeam('AZU'), testTeam('RUB')];

function frameOf(
  { engine }: NimbraScenes.StagedScene,
  events: readonly MatchEvent[] = [],
): DebugFrame {
  // With no actors there are no drawn feet to measure, so a test of contacts has to put its own
  // map in place of this one.
  return { engine, view: engine.getView(), events, actors: new Map() };
}

test('every layer has something readable to say of every play', () => {
  const { lines, surface } = paper();
  for (const key of Object.keys(NimbraScenes.definitions) as NimbraScenes.SceneKey[]) {
    const scene = NimbraScenes.create(teams, key);
    while (scene.engine.elapsed < scene.duration) {
      // Six engine steps pass between two drawn frames, yet each scene is followed through its
      // whole duration.
      for (let step = 0; step < 6; step++) scene.engine.step();
      const frame = frameOf(scene);
      for (const draw of [drawKeepers, drawFreeKick, drawPass]) lines.push(...draw(surface, frame));
      drawAthletes(surface, frame);
      drawBall(surface, frame, null);
    }
  }
  const told = lines.join('\n');
  // These are the traces of a value that was missing or not finite when it was put into text;
  // "object" catches an object printed as [object Object].
  expect(told).not.toMatch(/undefined|null|NaN|Infinity|object/);
  // Guards against a test that passes because nothing was said: the scenes together must bring up
  // a dive, a free kick with its wall, a player's action and a ball in the air.
  for (const word of ['GOLEIRO', 'MERGULHO', 'FALTA', 'BARREIRA', 'PASS TARGET', 'AÇÃO', 'NO AR']) {
    expect(told).toContain(word);
  }
});

test.each([
  [{ owner: 'AZU-1' }, 'CONDUZIDA'],
  [{ z: 0.2 }, 'NO AR'],
  [{ z: 0.1, vz: -1 }, 'QUICANDO'],
  [{ vx: 0.4 }, 'ROLANDO'],
  [{ vx: 0.2 }, 'PARADA'],
])('the ball %o is %s', (fields, state) => {
  const { ball } = NimbraScenes.create(teams).engine;
  // Wipes the staged ball's owner and movement, so that the fields of each row alone decide the
  // state.
  const still = { owner: null, z: 0, vx: 0, vy: 0, vz: 0 };
  expect(ballState({ ...ball, ...still, ...fields })).toBe(state);
});

test('a contact is measured from the nearer foot and fades', () => {
  vi.useFakeTimers();
  const scene = NimbraScenes.create(teams);
  const { carrier, engine } = scene;
  const place = { x: carrier.x, y: carrier.y };
  // The right foot's toe is 4 cm from the ball, the left one half a metre.
  const nodes = new Map(
    [0, 0.5].map((aside, i) => {
      const foot = new Object3D();
      const toe = new Vector3().copy(ballCentre({ ...place, z: 0 }));
      foot.position.copy(toe).add(new Vector3(aside, 0.03, -0.35));
      // No renderer runs here to refresh the world matrices, so a foot that has just been moved
      // must update its own.
      foot.updateMatrixWorld();
      return [i === 0 ? 'FootR' : 'FootL', foot];
    }),
  );
  const actor = { id: carrier.id, model: { visible: true }, nodes } as unknown as AthleteActor;
  const contacts = new Contacts();
  const note = (fields: object) => {
    const event = { player: carrier.id, team: 0, at: 0, ...place, ...fields } as MatchEvent;
    // Each call is a frame of its own with a single event, and contacts carries the ball's speed
    // from one to the next.
    contacts.note({ ...frameOf(scene, [event]), actors: new Map([[carrier.id, actor]]) });
  };
  // A speed of 5 m/s, from 3 and 4. The first touch reads 0 → 5 because a new Contacts starts from
  // 0, and the later first touch reads 5 → 5.
  Object.assign(engine.ball, { vx: 3, vy: 4 });
  note({ kind: 'dribble-touch' });
  // At the same 0.6 m the pass is ignored as too high for a foot, while the first touch below is
  // kept. That leaves two marks.
  note({ kind: 'pass', z: 0.6 });
  note({ kind: 'first-touch', height: 0.6 });

  // Half of the 1500 ms that a mark lives, hence a strength of 0.5 for both.
  vi.advanceTimersByTime(750);
  const half = paper();
  contacts.drawMarks(half.surface);
  contacts.drawLog(half.surface);
  expect(half.strengths).toEqual([0.5, 0.5]);
  const name = carrier.name;
  expect(half.lines).toContain(`CONDUÇÃO · ${name} · pé D · 0,04 m · bola 0,0 → 5,0 m/s`);
  expect(half.lines.join()).toMatch(/DOMÍNIO .* bola 5,0 → 5,0/);
  expect(half.lines.join()).not.toContain('PASSE');

  // Now exactly 1500 ms old. The limit itself is already too old, so no mark is left.
  vi.advanceTimersByTime(750);
  const gone = paper();
  contacts.drawMarks(gone.surface);
  expect(gone.strengths).toEqual([]);
  vi.useRealTimers();
});

test.each([
  [{ kind: 'sub-request', dir: 'field', reason: 'manual' }, 'AZU · SUB_REQUESTED · manual'],
  [{ kind: 'sub-request', dir: 'out' }, 'AZU · SUB_REQUESTED (tirar goleiro)'],
  [{ kind: 'sub-window', safe: false, reasons: ['A', 'B'] }, 'AZU · SAFE_WINDOW = false · A, B'],
  [{ kind: 'sub-ready', keeper: 'AZU-1', after: 2.5 }, 'AZU · GK_READY AZU 1 em 2,50 s'],
])('%o reads "%s"', (event, line) => {
  const flow = new Flow();
  const { lines, surface } = paper();
  // A row's fields come after team 0, so the side is AZU unless a row names another. The cast is
  // needed because the rows hold just part of an event.
  flow.note(frameOf(NimbraScenes.create(teams), [{ team: 0, ...event } as unknown as MatchEvent]));
  flow.draw(surface);
  // toEqual on the whole list also demands that an event adds one line under the heading and
  // nothing more.
  expect(lines).toEqual(['TROCA DE GOLEIRO · PASSE', line]);
});
