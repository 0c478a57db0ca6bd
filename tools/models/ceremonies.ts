/*
 * Builds three animated model files: an official with a die, an official with a card, and a person
 * in player's kit who walks up. Each one shapes a figure in clay, hands it to a ModelFile with its
 * colours and adds one recorded clip. The two props are nodes of their own beside the figure, and
 * their tracks go into the person's clip under the node's name, keyed at the same times, so that
 * hands and prop stay in step.
 */
import { Vector3 } from 'three';
import { CARD, DICE, DIE_FACES, PRESIDENT } from '../../src/arena/assetContract.ts';
import { PLAYER_COLOURS } from './athlete.ts';
import { Clay, type Point } from './clay.ts';
import { paintBeard, sculptHead } from './head.ts';
import { letter, type Plate, stroke } from './lettering.ts';
import { type Colours, ModelFile } from './modelFile.ts';
import { keyTimes, record, recordThing } from './motion/record.ts';
import { cardAt, showCard } from './motion/showCard.ts';
import { dieAt, throwDie } from './motion/throwDie.ts';
import { walkUp } from './motion/walkUp.ts';
import { dressOfficial, OFFICIAL_COLOURS } from './official.ts';
import { dressPlayer } from './player.ts';

const RATE = 30;
/** Cameras come close. */
const DETAIL = 2;

function official(skin: number, lips: number, hair: number, beard: number): ModelFile {
  const clay = new Clay();
  sculptHead(clay, DETAIL);
  paintBeard(clay, beard);
  dressOfficial(clay);
  const file = new ModelFile();
  // Later entries win: the official's colours replace the player's, and the skin, lips and hair
  // given here replace both.
  const person: Colours = {
    ...PLAYER_COLOURS,
    ...OFFICIAL_COLOURS,
    Skin: { colour: skin, roughness: 0.6 },
    Lips: { colour: lips, roughness: 0.5 },
    Hair: { colour: hair, roughness: 0.8 },
  };
  file.figure(clay, person);
  return file;
}

const ROUND = 0.022;
/** Points along an edge: the flat side and its bend on to the next one. */
const EDGE = [-1, -0.97, -0.9, 0.9, 0.97, 1].map((share) => share * DICE.half);

/** A side of the die seen from outside: the ways to its right, to its top and towards the eye. */
function dieSide(clay: Clay, right: Vector3, up: Vector3, normal: Vector3, joined: boolean): void {
  const inner = DICE.half - ROUND;
  // Rows go from the top down and columns from left to right, which makes the sheet face the eye.
  const rows = EDGE.toReversed().map((y) =>
    EDGE.map((x): Point => {
      const at = normal
        .clone()
        .multiplyScalar(DICE.half)
        .addScaledVector(right, x)
        .addScaledVector(up, y);
      // The nearest point of a box that is ROUND smaller on each side. Setting the distance from
      // it to ROUND leaves the flat middle where it is and bends the rest: a corner starts 0.022 ×
      // √3 = 0.038 away and is pulled in to 0.022.
      const core = at.clone().clampScalar(-inner, inner);
      return { at: at.sub(core).setLength(ROUND).add(core), on: [] };
    }),
  );
  clay.sheet(rows, 'Die', joined);
}

/** Which way the top of each side's label points. */
const LABEL_TOPS = [
  [0, 0, -1],
  [0, 0, -1],
  [0, 1, 0],
  [0, -1, 0],
  [0, 0, -1],
  [0, 0, -1],
] as const;

function die(): Clay {
  const clay = new Clay();
  // LABEL_TOPS is matched by index, so it must keep the order of DIE_FACES, and each top must be
  // at right angles to its normal. For a side facing +y with its top at -z, up × out gives +x as
  // its right.
  const sides = DIE_FACES.map(({ normal, label }, i) => {
    const [out, up] = [new Vector3(...normal), new Vector3(...LABEL_TOPS[i]!)];
    return { out, up, right: up.clone().cross(out), label };
  });
  // All sides come before any label, because a joined sheet goes on from the one just before it.
  // Normals are then smooth across the die's edges.
  for (const [i, { right, up, out }] of sides.entries()) dieSide(clay, right, up, out, i > 0);
  for (const { out, up, right, label } of sides) {
    // Lifted a little off the side, so that the label doesn't flicker against it.
    const middle = out.clone().multiplyScalar(DICE.half + 0.0012);
    const plate: Plate = { role: 'DieLabel', on: [], middle, right, up, height: 0.088 };
    letter(clay, plate, label);
    // Says which way to read it: upside down a 1 would be an L.
    stroke(clay, plate, [-5.5, -5.2], [5.5, -5.2]);
    const frame = { ...plate, role: 'DieFrame' };
    const corners = [
      [-8.7, -8.7],
      [8.7, -8.7],
      [8.7, 8.7],
      [-8.7, 8.7],
    ] as const;
    // The remainder leads from the last corner back to the first and closes the frame.
    for (const [c, corner] of corners.entries())
      stroke(clay, frame, corner, corners[(c + 1) % 4]!, 0.16);
  }
  return clay;
}

export function diceCeremony(): ModelFile {
  const file = official(0x8a573c, 0x74463a, 0x120f0d, 0.45);
  const node = file.document.createNode(DICE.die);
  const orient = file.document.createNode(DICE.orient);
  const colours: Colours = {
    Die: { colour: 0xf3efe6, roughness: 0.35 },
    DieLabel: { colour: 0x141a2a, roughness: 0.5 },
    DieFrame: { colour: 0xf08a1d, roughness: 0.5 },
  };
  // addChild returns the parent, so this nests scene, die, orient and mesh. The die's track drives
  // the outer node, and a turn set on the orient node adds to it.
  file.scene.addChild(node.addChild(orient.addChild(file.thing('Die', die(), colours))));
  const times = keyTimes(DICE.length, RATE, DICE.impact);
  const clip = record(DICE.clip, times, throwDie);
  clip.tracks.set(DICE.die, recordThing(times, dieAt));
  file.clip(clip);
  return file;
}

const SIZE = { wide: 0.28, high: 0.43, thick: 0.004 };

/** A flat sheet in front of the card's middle (behind it: seen from there). */
function leaf(clay: Clay, role: string, z: number, margin: number, images = false): void {
  // Behind the card the sign turns left and right round, so the leaf faces backwards. `z` must not
  // be 0: the width would vanish, and with it every triangle.
  const right = Math.sign(z) * (SIZE.wide / 2 - margin);
  const up = SIZE.high / 2 - margin;
  const point = (u: number, v: number): Point => ({
    at: new Vector3(right * (2 * u - 1), up * (1 - 2 * v), z),
    on: [],
    uv: images ? [u, v] : undefined,
  });
  clay.sheet(
    [0, 1].map((v) => [0, 1].map((u) => point(u, v))),
    role,
  );
}

function cardBack(): Clay {
  const clay = new Clay();
  const half = SIZE.thick / 2;
  // From front to back: blank at 0.002, gold at -0.002, back at -0.0026. The back is 0.01 smaller
  // all round, which leaves the gold showing as a rim, and the crown lies on top at -0.0032.
  leaf(clay, 'CardBlank', half, 0);
  leaf(clay, 'CardGold', -half, 0);
  leaf(clay, 'CardBack', -half - 0.0006, 0.01);
  const plate: Plate = {
    role: 'CardGold',
    on: [],
    middle: new Vector3(0, 0, -half - 0.0012),
    right: new Vector3(-1, 0, 0),
    up: new Vector3(0, 1, 0),
    height: 0.12,
  };
  // A crown: its band, five points up and down, and a pearl on each.
  const crown = [
    [-4, -2],
    [-4.6, 2],
    [-2.2, 0],
    [0, 3.2],
    [2.2, 0],
    [4.6, 2],
    [4, -2],
    [-4, -2],
  ] as const;
  for (const [i, corner] of crown.slice(0, -1).entries())
    stroke(clay, plate, corner, crown[i + 1]!, 0.3);
  stroke(clay, plate, [-4, -3.1], [4, -3.1], 0.3);
  for (const [x, y] of [
    [-4.7, 2.9],
    [0, 4.2],
    [4.7, 2.9],
  ] as const) {
    stroke(clay, plate, [x - 0.3, y], [x + 0.3, y], 0.45);
  }
  return clay;
}

export function cardCeremony(): ModelFile {
  const file = official(0xd49e7e, 0xac7b62, 0x2b201b, 0.3);
  const front = new Clay();
  leaf(front, 'CardFront', SIZE.thick / 2 + 0.002, 0, true);
  const card = file.document.createNode('Card');
  card.addChild(
    file.thing('CardBody', cardBack(), {
      CardBlank: { colour: 0x0d111a, roughness: 0.5 },
      CardBack: { colour: 0x141b2c, roughness: 0.45 },
      CardGold: { colour: 0xe8a93a, roughness: 0.4 },
    }),
  );
  card.addChild(file.thing(CARD.front, front, { CardFront: { colour: 0x0d111a, roughness: 0.5 } }));
  file.scene.addChild(card);
  const times = keyTimes(CARD.length, RATE);
  const clip = record(CARD.clip, times, showCard);
  // The track sits on the parent node, so body and front move together.
  clip.tracks.set('Card', recordThing(times, cardAt));
  file.clip(clip);
  return file;
}

export function president(): ModelFile {
  const clay = new Clay();
  sculptHead(clay, DETAIL);
  dressPlayer(clay, DETAIL);
  const file = new ModelFile();
  file.figure(clay, PLAYER_COLOURS);
  file.clip(record(PRESIDENT.clip, keyTimes(PRESIDENT.length, RATE), walkUp));
  return file;
}
