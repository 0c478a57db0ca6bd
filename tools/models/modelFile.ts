import {
  type Accessor,
  Document,
  type Material,
  type Mesh,
  type Node,
  type Primitive,
} from '@gltf-transform/core';
import { EXTMeshoptCompression } from '@gltf-transform/extensions';
import type { Vector3 } from 'three';
import {
  type Control,
  FINGERS,
  FLEX_EXTRA,
  JOINT_PREFIX,
  PHALANGES,
  SIDES,
} from '../../src/arena/assetContract.ts';
import type { Clay, Point } from './clay.ts';
import { glb } from './glb.ts';
import type { Clip } from './motion/record.ts';
import { lightOn, normalsOf } from './shading.ts';
import { flexAxis, JOINTS, restOf, SKELETON } from './skeleton.ts';

export type Colours = Readonly<Record<string, { colour: number; roughness: number }>>;
type Numbers = Float32Array | Uint32Array | Uint16Array | Uint8Array | Int16Array;

const linear = (share: number): number =>
  share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;

/** One glTF file in the making. */
export class ModelFile {
  readonly document = new Document();
  readonly scene = this.document.createScene('Scene');
  private readonly buffer = this.document.createBuffer();
  private readonly materials = new Map<string, Material>();

  constructor() {
    const root = this.document.getRoot();
    root.setDefaultScene(this.scene);
    root.getAsset().generator = 'torvane';
  }

  accessor(type: 'SCALAR' | 'VEC2' | 'VEC3' | 'VEC4' | 'MAT4', array: Numbers): Accessor {
    const whole = !(array instanceof Float32Array);
    return this.document
      .createAccessor()
      .setType(type)
      .setArray(array)
      .setNormalized(whole)
      .setBuffer(this.buffer);
  }

  material(name: string, colour: number, roughness: number): Material {
    let material = this.materials.get(name);
    if (!material) {
      const [r, g, b] = [16, 8, 0].map((bits) => linear(((colour >> bits) & 255) / 255));
      material = this.document
        .createMaterial(name)
        .setBaseColorFactor([r!, g!, b!, 1])
        .setMetallicFactor(0)
        .setRoughnessFactor(roughness);
      this.materials.set(name, material);
    }
    return material;
  }

  /** The parts of a surface that are made of one thing, with only the points that they use. */
  private primitive(clay: Clay, role: string, normals: Vector3[], light: number[]): Primitive {
    const used = new Map<number, number>();
    const index = clay.faces
      .filter((face) => face.role === role)
      .flatMap(({ corners }) =>
        corners.map((corner) => {
          if (!used.has(corner)) used.set(corner, used.size);
          return used.get(corner)!;
        }),
      );
    const order = [...used.keys()];
    const points = order.map((i) => clay.points[i]!);
    const vectors = (list: Vector3[]) => new Float32Array(list.flatMap((it) => it.toArray()));
    const shades = order.flatMap((i) => {
      const shade = Math.min(1, light[i]! * (clay.points[i]!.shade ?? 1));
      return [shade, shade, shade, 1].map((share) => Math.round(share * 65535));
    });
    const made = this.document
      .createPrimitive()
      .setIndices(this.accessor('SCALAR', new Uint16Array(index)).setNormalized(false))
      .setAttribute('POSITION', this.accessor('VEC3', vectors(points.map(({ at }) => at))))
      .setAttribute('NORMAL', this.accessor('VEC3', vectors(order.map((i) => normals[i]!))))
      .setAttribute('COLOR_0', this.accessor('VEC4', new Uint16Array(shades)));
    // All parts of a body have the same attributes: they can be drawn as one.
    if (clay.points.some(({ uv }) => uv)) {
      const uvs = points.flatMap(({ uv = [0, 0] }) => uv.map((share) => Math.round(share * 65535)));
      made.setAttribute('TEXCOORD_0', this.accessor('VEC2', new Uint16Array(uvs)));
    }
    return points[0]!.on.length ? this.hang(made, points) : made;
  }

  /** Says which joints move each point. */
  private hang(made: Primitive, points: Point[]): Primitive {
    const joints = new Uint8Array(4 * points.length);
    const weights = new Uint8Array(4 * points.length);
    for (const [p, { on }] of points.entries()) {
      let left = 255;
      for (const [i, [control, share]] of on.entries()) {
        const weight = i === on.length - 1 ? left : Math.min(left, Math.round(255 * share));
        left -= weight;
        if (!weight) continue;
        joints[4 * p + i] = JOINTS.indexOf(control);
        weights[4 * p + i] = weight;
      }
    }
    return made
      .setAttribute('JOINTS_0', this.accessor('VEC4', joints).setNormalized(false))
      .setAttribute('WEIGHTS_0', this.accessor('VEC4', weights));
  }

  private mesh(
    name: string,
    clay: Clay,
    colours: Colours,
    normals: Vector3[],
    light: number[],
  ): Mesh {
    const mesh = this.document.createMesh(name);
    for (const role of new Set(clay.faces.map((face) => face.role))) {
      const { colour, roughness } = colours[role.split('.')[0]!]!;
      const material = this.material(role, colour, roughness);
      mesh.addPrimitive(this.primitive(clay, role, normals, light).setMaterial(material));
    }
    return mesh;
  }

  /** Something that is no part of a figure. */
  thing(name: string, clay: Clay, colours: Colours): Node {
    const light = clay.points.map(() => 1);
    const mesh = this.mesh(name, clay, colours, normalsOf(clay), light);
    return this.document.createNode(name).setMesh(mesh);
  }

  /** The control nodes, and beside them the joints that hold the skin until it is hung on them. */
  figure(clay: Clay, colours: Colours): Map<Control, Node> {
    const controls = new Map<Control, Node>();
    for (const [name, { on, at }] of SKELETON) {
      const place = on ? at.clone().sub(restOf(on)) : at;
      const node = this.document.createNode(name).setTranslation([place.x, place.y, place.z]);
      controls.set(name, node);
      if (on) controls.get(on)!.addChild(node);
      else this.scene.addChild(node);
    }
    for (const side of SIDES) {
      for (const finger of FINGERS) {
        const axis = flexAxis(finger, side).toArray();
        for (const phalanx of PHALANGES) {
          controls.get(`${finger}${phalanx}${side}`)!.setExtras({ [FLEX_EXTRA]: axis });
        }
      }
    }
    const skin = this.document.createSkin('Skin');
    const armature = this.document.createNode('Armature');
    this.scene.addChild(armature);
    const inverse = new Float32Array(16 * JOINTS.length);
    for (const [i, name] of JOINTS.entries()) {
      const { x, y, z } = restOf(name);
      const joint = this.document.createNode(JOINT_PREFIX + name).setTranslation([x, y, z]);
      armature.addChild(joint);
      skin.addJoint(joint);
      inverse.set([1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -x, -y, -z, 1], 16 * i);
    }
    skin.setInverseBindMatrices(this.accessor('MAT4', inverse));
    const normals = normalsOf(clay);
    const mesh = this.mesh('Body', clay, colours, normals, lightOn(clay, normals));
    this.scene.addChild(this.document.createNode('Body').setMesh(mesh).setSkin(skin));
    return controls;
  }

  clip({ name, times, tracks }: Clip): void {
    const animation = this.document.createAnimation(name);
    const all = this.accessor('SCALAR', new Float32Array(times));
    let first: Accessor | undefined;
    for (const [node, { turns, places }] of tracks) {
      const target = this.document
        .getRoot()
        .listNodes()
        .find((it) => it.getName() === node)!;
      const add = (path: 'rotation' | 'translation', values: number[], size: 3 | 4) => {
        // What holds still needs one key.
        const still = values.every((value, i) => Math.abs(value - values[i % size]!) < 1e-5);
        const kept = still ? values.slice(0, size) : values;
        const array =
          path === 'rotation'
            ? new Int16Array(kept.map((value) => Math.round(32767 * value)))
            : new Float32Array(kept);
        if (still) first ??= this.accessor('SCALAR', new Float32Array(times.slice(0, 1)));
        const sampler = this.document
          .createAnimationSampler()
          .setInput(still ? first! : all)
          .setOutput(this.accessor(size === 4 ? 'VEC4' : 'VEC3', array));
        const channel = this.document.createAnimationChannel();
        channel.setTargetNode(target).setTargetPath(path).setSampler(sampler);
        animation.addSampler(sampler).addChannel(channel);
      };
      add('rotation', turns, 4);
      if (places) add('translation', places, 3);
    }
  }

  async write(): Promise<Uint8Array> {
    this.document.createExtension(EXTMeshoptCompression).setRequired(true);
    return glb.writeBinary(this.document);
  }
}
