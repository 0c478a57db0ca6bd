import {
  type BufferGeometry,
  Color,
  ConeGeometry,
  CylinderGeometry,
  Float32BufferAttribute,
  InstancedBufferAttribute,
  InstancedMesh,
  Matrix4,
  ShaderMaterial,
  SphereGeometry,
  UniformsLib,
  UniformsUtils,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { generator } from '#common';
import type { KitSet } from '../kits.ts';
import type { ArenaScene } from '../scene.ts';
import { spill } from './site.ts';

export interface Seat {
  x: number;
  y: number;
  z: number;
  /** Where its sitter looks, about Y; 0 is towards +Z. */
  facing: number;
}

const CLOTHES = [
  0x16443d, 0x24334b, 0x15232c, 0x344c61, 0x224c63, 0x496768, 0x7a8a94, 0x8c3b3b, 0xb9b2a2,
];
const SKIN = [0xd69d76, 0x9d6449, 0xe6b798, 0xb77d5f, 0x78503c];

/** What a part shows: 0 the shirt, 1 skin, 2 hair. */
function part(shape: BufferGeometry, shows: number): BufferGeometry {
  shape.deleteAttribute('uv');
  const marks = new Float32Array(shape.getAttribute('position').count).fill(shows);
  return shape.setAttribute('shows', new Float32BufferAttribute(marks, 1));
}

/** From the seat up: few corners, for there are thousands of them. */
function person(): BufferGeometry {
  const body = new CylinderGeometry(0.21, 0.17, 0.52, 5, 1, true).scale(1, 1, 0.62);
  const shoulders = new ConeGeometry(0.21, 0.1, 5, 1, true).scale(1, 1, 0.62).translate(0, 0.31, 0);
  const arm = (side: number) =>
    new CylinderGeometry(0.05, 0.045, 0.42, 3, 1, true).translate(0.25 * side, 0.05, 0.04);
  return mergeGeometries([
    part(body, 0),
    part(shoulders, 0),
    part(arm(-1), 0),
    part(arm(1), 0),
    part(new SphereGeometry(0.13, 4, 2).scale(0.9, 1.1, 1).translate(0, 0.43, 0.03), 1),
    part(new SphereGeometry(0.14, 4, 2).translate(0, 0.48, -0.02), 2),
  ])!;
}

const VERTEX = /* glsl */ `
  attribute float shows;
  attribute vec3 shirt;
  attribute vec3 tone;
  attribute vec2 mood;
  uniform float time;
  uniform float joy;
  varying vec3 vColor;
  #include <fog_pars_vertex>
  void main() {
    float beat = sin(time * (2.0 + 1.5 * mood.y) + 6.283 * mood.x);
    vec3 at = position;
    float hop = (0.03 + 0.22 * joy * mood.y) * max(0.0, beat);
    bool arm = abs(at.x) > 0.2 && at.y > -0.2 && shows < 0.5;
    if (arm && mood.y + joy > 0.93) at.y += 0.4;
    at.x += 0.03 * beat * at.y;
    vec4 mvPosition = modelViewMatrix * instanceMatrix * vec4(at + vec3(0.0, hop, 0.0), 1.0);
    gl_Position = projectionMatrix * mvPosition;
    float lit = 0.5 + 0.35 * normal.y + 0.3 * normal.z + 0.25 * at.y;
    vColor = (shows < 0.5 ? shirt : shows < 1.5 ? tone : tone * 0.12) * lit;
    #include <fog_vertex>
  }`;

const FRAGMENT = /* glsl */ `
  varying vec3 vColor;
  #include <common>
  #include <fog_pars_fragment>
  void main() {
    gl_FragColor = vec4(vColor, 1.0);
    #include <tonemapping_fragment>
    #include <colorspace_fragment>
    #include <fog_fragment>
  }`;

export interface Crowd {
  mesh: InstancedMesh;
  /** Seconds, and how much there is to cheer about, 0 to 1. */
  move(time: number, joy: number): void;
}

/** People on the seats, in the colours of the side whose end they sit at, or in their own. */
export function buildCrowd(scene: ArenaScene, seats: Seat[], kits: readonly KitSet[]): Crowd {
  const material = scene.material(
    'crowd',
    () =>
      new ShaderMaterial({
        vertexShader: VERTEX,
        fragmentShader: FRAGMENT,
        fog: true,
        uniforms: UniformsUtils.merge([UniformsLib.fog, { time: { value: 0 }, joy: { value: 0 } }]),
      }),
  );
  const random = generator(11);
  const pick = (colours: number[]) => colours[Math.floor(random() * colours.length)]!;
  const shirts = new Float32Array(seats.length * 3);
  const tones = new Float32Array(seats.length * 3);
  const moods = new Float32Array(seats.length * 2);
  const mesh = new InstancedMesh(person(), material, seats.length);
  const place = new Matrix4();
  const colour = new Color();
  for (const [i, { x, y, z, facing }] of seats.entries()) {
    const light = 0.8 * spill([x, y, z], [0, 1, 0])[1];
    const tall = 0.92 + 0.16 * random();
    place.makeRotationY(facing + 0.5 * (random() - 0.5));
    place.scale({ x: 1, y: tall, z: 1 } as never);
    place.setPosition(x + 0.12 * (random() - 0.5), y + 0.24, z);
    mesh.setMatrixAt(i, place);
    const { kit, badge } = kits[x + 14 * (random() - 0.5) < 0 ? 0 : 1]!;
    const fan = random();
    const shirt = fan < 0.42 ? kit : fan < 0.52 ? badge : pick(CLOTHES);
    colour.setHex(shirt).multiplyScalar(light * (0.75 + 0.5 * random()));
    colour.toArray(shirts, 3 * i);
    colour
      .setHex(pick(SKIN))
      .multiplyScalar(light)
      .toArray(tones, 3 * i);
    moods[2 * i] = random();
    moods[2 * i + 1] = random();
  }
  mesh.geometry.setAttribute('shirt', new InstancedBufferAttribute(shirts, 3));
  mesh.geometry.setAttribute('tone', new InstancedBufferAttribute(tones, 3));
  mesh.geometry.setAttribute('mood', new InstancedBufferAttribute(moods, 2));
  mesh.frustumCulled = false;
  const { time, joy } = material.uniforms as { time: { value: number }; joy: { value: number } };
  return {
    mesh,
    move(seconds, cheer) {
      time.value = seconds;
      joy.value = cheer;
    },
  };
}
