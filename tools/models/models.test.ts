/*
 * Checks the served model files against what their sources make, the glTF rules, limits on size
 * and the contract that the arena reads them by. The bytes of each file are read once into
 * `files`, and the athlete is opened once as `athlete`, which the tests of his clips share. Such a
 * test calls `hold` with a clip and a time and then measures places with `at`, `soles`, `lowest`
 * or `palms`. These read whatever pose was held last, so a `hold` has to come before each
 * measurement that needs another time.
 */
import { readFileSync } from 'node:fs';
import { validateBytes } from 'gltf-validator';
import { type Mesh, type Object3D, Vector3 } from 'three';
import { beforeAll, describe, expect, test } from 'vitest';
import {
  CARD,
  DICE,
  DIVE_TIMES,
  FINGERS,
  FLEX_EXTRA,
  GAIT_EXTRA,
  GAITS,
  type GaitName,
  GESTURES,
  JOINT_PREFIX,
  LOOPS,
  MODEL_FILES,
  PALM,
  PHALANGES,
  PIECES,
  PRESIDENT,
  ROLES,
  SIDES,
  type Side,
  SOLE,
  SWING_END,
} from '../../src/arena/assetContract.ts';
import { assetFile } from '../assets.ts';
import { glb } from './glb.ts';
import { MODELS } from './models.ts';
import { Played } from './played.fixture.ts';
import { armDirection, JOINTS } from './skeleton.ts';

type Name = keyof typeof MODELS;
const NAMES = Object.keys(MODELS) as Name[];
const KB = 1024;

/**
 * Empty until `beforeAll` has run, while the tables of `test.each` are built as the tests are
 * collected; that is why they list names and not bytes.
 */
const files = {} as Record<Name, Uint8Array>;
let athlete: Played;

beforeAll(async () => {
  for (const name of NAMES) files[name] = readFileSync(assetFile(MODEL_FILES[name]));
  athlete = await Played.open(files.athlete);
});

/** Every number of a file, in order. */
async function numbersOf(bytes: Uint8Array): Promise<number[]> {
  // Vertex data and animation keys are both kept in accessors, so they end up in one flat list;
  // names, materials and extras are not in it.
  const document = await glb.readBinary(bytes);
  return document
    .getRoot()
    .listAccessors()
    .flatMap((list) => Array.from({ length: list.getCount() }, (_, i) => list.getElement(i, [])))
    .flat();
}

test.each(NAMES)('the %s that is served is the one that its sources make', async (name) => {
  const made = await numbersOf(await MODELS[name]().write());
  const served = await numbersOf(files[name]);
  // The lengths come first: past the end of a shorter list the difference is NaN, which is not
  // above 2e-4, so missing numbers would go unnoticed below.
  expect(made.length).toBe(served.length);
  // Another version of Node may round the last digits otherwise.
  const apart = made.filter((value, i) => Math.abs(value - served[i]!) > 2e-4);
  expect(apart).toEqual([]);
});

test.each(NAMES)('the %s is a sound glTF file', async (name) => {
  const { issues } = await validateBytes(files[name]);
  // The validator gives errors severity 0 and warnings 1; information and hints, 2 and up, are let
  // through.
  expect(issues.messages.filter(({ severity }) => severity < 2)).toEqual([]);
});

test('models stay small', async () => {
  const { info } = await validateBytes(files.athlete);
  expect(info.totalTriangleCount).toBeLessThan(7500);
  expect(files.athlete.length).toBeLessThan(1000 * KB);
  const ceremonies = files.dice.length + files.card.length + files.president.length;
  expect(ceremonies).toBeLessThan(1500 * KB);
});

const materialsOf = (model: Played): Set<string> => {
  const names = new Set<string>();
  model.gltf.scene.traverse((node: Object3D) => {
    const { material } = node as Mesh;
    if (material) for (const { name } of [material].flat()) names.add(name);
  });
  return names;
};

describe('what readers look for', () => {
  test('every figure has its controls unturned, and a joint for each', async () => {
    for (const name of ['athlete', 'dice', 'card', 'president'] as const) {
      const model = await Played.open(files[name]);
      for (const control of JOINTS) {
        expect(model.node(control).quaternion.toArray()).toEqual([0, 0, 0, 1]);
        const joint = model.at(JOINT_PREFIX + control);
        expect(joint.distanceTo(model.at(control))).toBeLessThan(1e-5);
      }
    }
  });

  test('the athlete has every clip in its length, every material, his gaits and finger axes', () => {
    const lengths = new Map(athlete.gltf.animations.map((clip) => [clip.name, clip.duration]));
    const wanted = [
      ...Object.entries(LOOPS),
      ...Object.entries(GAITS).map(([name, { cycle }]) => [name, cycle] as const),
      ...Object.entries(GESTURES).map(([name, { length }]) => [name, length] as const),
    ];
    for (const [name, length] of wanted) expect(lengths.get(name), name).toBeCloseTo(length, 5);
    expect(materialsOf(athlete)).toEqual(new Set([...ROLES, ...PIECES]));
    expect(JSON.parse(athlete.node('AthleteRoot').userData[GAIT_EXTRA])).toEqual(GAITS);
    for (const side of SIDES) {
      for (const finger of FINGERS) {
        for (const phalanx of PHALANGES) {
          // The glTF extras of a node arrive in three's `userData`; the axis has to be a unit
          // vector, here within 0.005.
          const axis = athlete.node(`${finger}${phalanx}${side}`).userData[FLEX_EXTRA];
          expect(new Vector3(...axis).length()).toBeCloseTo(1);
        }
      }
    }
  });

  test('standing idle puts back whatever another clip moves', () => {
    const tracks = (name: string) =>
      athlete.gltf.animations.find((clip) => clip.name === name)!.tracks.map((track) => track.name);
    const idle = new Set(tracks('Idle'));
    for (const { name } of athlete.gltf.animations) {
      // Track names hold the node and its property, so Idle has to move the same property and not
      // just the same node.
      expect(tracks(name).filter((track) => !idle.has(track))).toEqual([]);
    }
  });
});

const soles = (side: Side) =>
  [SOLE.heel, SOLE.ball].map((point) => athlete.at(`Foot${side}`, point)) as [Vector3, Vector3];
const lowest = () => Math.min(...SIDES.flatMap(soles).map(({ y }) => y));
const palms = () => {
  const [left, right] = SIDES.map((side) =>
    athlete.at(`Hand${side}`, armDirection(side).multiplyScalar(PALM).toArray()),
  ) as [Vector3, Vector3];
  return left.add(right).multiplyScalar(0.5);
};

/** Below this a foot counts as standing, metres. */
const STANDS = 0.015;
/** The way that the ground goes under somebody who stays in place. */
const GROUND: Record<GaitName, [number, number]> = {
  Stroll: [0, -1],
  Walk: [0, -1],
  Jog: [0, -1],
  Run: [0, -1],
  Sprint: [0, -1],
  Backpedal: [0, 1],
  Shuffle: [-1, 0],
};

test.each(Object.keys(GAITS) as GaitName[])('feet stand still on the ground in %s', (gait) => {
  const { cycle, stride } = GAITS[gait];
  const [gx, gz] = GROUND[gait];
  for (const side of SIDES) {
    // Where the present contact began, as a place on the moving ground. It is dropped when the
    // foot rises above `STANDS` and set anew when the lower point changes between heel and ball,
    // since those are different points of the foot.
    let anchor: { point: number; x: number; z: number } | null = null;
    for (let i = 0; i < 200; i++) {
      athlete.hold(gait, (i / 200) * cycle);
      const points = soles(side);
      const point = points[0].y < points[1].y ? 0 : 1;
      const { x, y, z } = points[point];
      expect(y).toBeGreaterThan(-0.01);
      const gone = (i / 200) * stride;
      // Taking off the way of the ground leaves a standing foot's place unchanged: in Walk, z
      // falls by 0.3 while the ground goes 0.3 backwards, and z + 0.3 stays the same. The distance
      // is measured from the anchor and not from the last sample, so slow sliding adds up and
      // fails.
      const place = { point, x: x - gx * gone, z: z - gz * gone };
      if (y > STANDS) anchor = null;
      else if (anchor?.point !== point) anchor = place;
      else expect(Math.hypot(place.x - anchor.x, place.z - anchor.z)).toBeLessThan(0.02);
    }
  }
});

test.each(['Stroll', 'Walk', 'Jog', 'Run', 'Sprint'] as const)(
  'the left foot lands when %s says so',
  (gait) => {
    const height = (phase: number) => {
      athlete.hold(gait, phase * GAITS[gait].cycle);
      return Math.min(...soles('L').map(({ y }) => y));
    };
    // The left foot's landing is made 0.05 of a cycle after `SWING_END`, so here it must still be
    // in the air.
    expect(height(SWING_END)).toBeGreaterThan(STANDS);
    expect(height(0)).toBeLessThan(STANDS);
  },
);

test.each([
  ['Shoot', 'R', 0.2, 0.1],
  ['Pass', 'R', 0.15, 0.1],
  ['Tackle', 'R', 0.6, 0.1],
  ['SlideTackle', 'R', 0.7, 0.15],
] as const)('%s has its foot at a ball before him at the contact', (clip, side, ahead, height) => {
  // `height` is the middle of a band of 0.1 either way: Shoot needs the foot between 0 and 0.2
  // above the ground, and more than 0.2 forwards, along +z.
  athlete.hold(clip, GESTURES[clip].contact);
  const { y, z } = athlete.at(`Foot${side}`);
  expect(z).toBeGreaterThan(ahead);
  expect(Math.abs(y - height)).toBeLessThan(0.1);
});

test('a header is at the top of its jump when it meets the ball', () => {
  const { contact, length } = GESTURES.Header;
  const heights = Array.from({ length: 96 }, (_, i) => {
    athlete.hold('Header', (i / 95) * length);
    return { time: (i / 95) * length, hips: athlete.at('Hips').y };
  });
  const top = heights.reduce((best, it) => (it.hips > best.hips ? it : best));
  expect(Math.abs(top.time - contact)).toBeLessThan(0.02);
});

test('a keeper has his hands where the ball is drawn', () => {
  athlete.hold('KeeperHold', 1);
  for (const [side, x] of [
    ['L', 0.13],
    ['R', -0.13],
  ] as const) {
    expect(athlete.at(`Hand${side}`).distanceTo(new Vector3(x, 1.11, 0.32))).toBeLessThan(0.02);
  }
  athlete.hold('KeeperCatchHigh', GESTURES.KeeperCatchHigh.contact);
  expect(palms().y).toBeCloseTo(2.2, 1);
});

describe('dives', () => {
  test.each([
    ['KeeperDiveLow', 0.34, 0.28, 1.15],
    ['KeeperDive', 0.74, 1.06, 1.15],
    // A ball above him is farther away than arms are long: he is nearer to it.
    ['KeeperDiveHigh', 1.2, 1.94, 0.92],
  ] as const)(
    '%s stretches along the line on which the engine saves',
    (clip, hips, hands, aside) => {
      athlete.hold(clip, GESTURES[clip].contact);
      expect(athlete.at('Hips').distanceTo(new Vector3(0, hips, 0))).toBeLessThan(0.02);
      // He dives towards −x, so adding `aside` gives the distance left over: palms at x −1.15 make
      // 0 for an `aside` of 1.15. How far forwards they are is not measured.
      expect(Math.hypot(palms().x + aside, palms().y - hands)).toBeLessThan(0.07);
      athlete.hold(clip, DIVE_TIMES.ground);
      expect(athlete.at('Hips').y).toBeCloseTo(0.25, 1);
      expect(palms().y).toBeCloseTo(0.2, 1);
      athlete.hold(clip, 0.1);
      expect(Math.abs(lowest())).toBeLessThan(0.03);
    },
  );

  const pose = (clip: string, time: number) => {
    athlete.hold(clip, time);
    return JOINTS.flatMap((name) => athlete.at(name).toArray());
  };
  // The largest difference on a single axis, so 0.002 lets no joint be off by more than 2 mm along
  // x, y or z.
  const gap = (a: number[], b: number[]) =>
    Math.max(...a.map((value, i) => Math.abs(value - b[i]!)));

  test('all end as the getting up begins, and that ends ready for the next ball', () => {
    for (const clip of ['KeeperDive', 'KeeperDiveLow', 'KeeperDiveHigh'] as const) {
      // Both times must match, so that the getting up can follow at once or after a wait without a
      // jump.
      for (const time of [DIVE_TIMES.still, GESTURES[clip].length]) {
        expect(gap(pose(clip, time), pose('KeeperGetUp', 0))).toBeLessThan(0.002);
      }
    }
    const up = pose('KeeperGetUp', GESTURES.KeeperGetUp.length);
    expect(gap(up, pose('KeeperSet', 0))).toBeLessThan(0.002);
  });
});

describe('ceremonies', () => {
  test('the die shows nothing before it is thrown, and rests on the centre spot', async () => {
    const dice = await Played.open(files.dice);
    const up = (time: number) => {
      dice.hold(DICE.clip, time);
      return new Vector3(0, 1, 0).transformDirection(dice.node(DICE.orient).matrixWorld).y;
    };
    // 0.999 allows a tilt of about 2.6 degrees. The die tumbles between release and impact, but by
    // the impact it has made two whole turns and is upright again.
    for (const time of [0, 1, 2, 3, 3.29, DICE.impact, 4.2, 4.5, DICE.rest, 7.9]) {
      expect(up(time), `${time}`).toBeGreaterThan(0.999);
    }
    for (const time of [DICE.rest, 7.9]) {
      dice.hold(DICE.clip, time);
      expect(dice.at(DICE.die).distanceTo(new Vector3(0, DICE.half, 3.1))).toBeLessThan(0.01);
    }
  });

  test('the card turns its front to the camera, the top of its image up', async () => {
    const card = await Played.open(files.card);
    const front = card.node(CARD.front) as Mesh;
    const facing = (time: number) => {
      card.hold(CARD.clip, time);
      return new Vector3(0, 0, 1).transformDirection(front.matrixWorld).z;
    };
    expect(facing(CARD.flip)).toBeCloseTo(-1);
    expect(facing(CARD.shown)).toBeCloseTo(1);
    const { position, uv } = front.geometry.attributes;
    // In glTF the v coordinate is 0 at the top of an image, so corners above the middle need 0 and
    // those below it 1.
    for (let i = 0; i < uv!.count; i++) expect(uv!.getY(i)).toBe(position!.getY(i) > 0 ? 0 : 1);
  });

  test('the president walks between his cues only, on feet that stand', async () => {
    const model = await Played.open(files.president);
    const walked = (time: number) => {
      model.hold(PRESIDENT.clip, time);
      return model.node('AthleteRoot').position.z;
    };
    // Exactly 0, not nearly: his path starts 0.05 s before the cut, and a curve gives its first
    // value unchanged before that.
    expect(walked(PRESIDENT.cut - 0.1)).toBe(0);
    const way = walked(PRESIDENT.stop);
    expect(way).toBeGreaterThan(6);
    expect(walked(PRESIDENT.length)).toBeCloseTo(way, 3);
    for (const side of SIDES) {
      let stands: Vector3 | null = null;
      for (let time = PRESIDENT.cut; time < PRESIDENT.stop; time += 0.01) {
        model.hold(PRESIDENT.clip, time);
        const ball = model.at(`Foot${side}`, SOLE.ball);
        // The root itself walks here, so a standing foot keeps its place in the world and no
        // ground has to be taken off as for the gaits.
        if (ball.y > 0.008) stands = null;
        else if (!stands) stands = ball;
        else expect(ball.distanceTo(stands)).toBeLessThan(0.03);
      }
    }
  });
});
