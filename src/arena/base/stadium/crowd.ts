import {
  type BufferGeometry,
  Color,
  ConeGeometry,
  CylinderGeometry,
  Float32BufferAttribute,
  InstancedBufferAttribute,
  InstancedMesh,
  Object3D,
  ShaderMaterial,
  SphereGeometry,
  UniformsLib,
  UniformsUtils,
  Vector2,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { generator } from '#common';
import type { Pair, Side } from '#engine';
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
  0x1f3a36, 0x262f3d, 0x1b2228, 0x363f49, 0x2c3f4b, 0x45504f, 0x4d4a46, 0x4a3232, 0x56524a,
];
const SKIN = [0xd69d76, 0x9d6449, 0xe6b798, 0xb77d5f, 0x78503c];

/** A corner shows the shirt (0), skin (1), hair (2) or trousers (3). */
function part(shape: BufferGeometry, shows: (y: number, z: number) => number): BufferGeometry {
  shape.deleteAttribute('uv');
  const { array, count } = shape.getAttribute('position');
  const marks = Array.from({ length: count }, (_, i) =>
    shows(array[3 * i + 1]!, array[3 * i + 2]!),
  );
  return shape.setAttribute('shows', new Float32BufferAttribute(marks, 1));
}

/** From the seat up: few corners, for there are thousands of them. */
function person(): BufferGeometry {
  const body = new CylinderGeometry(0.21, 0.17, 0.52, 6, 1, true).scale(1, 1, 0.62);
  const shoulders = new ConeGeometry(0.21, 0.1, 6, 1, true).scale(1, 1, 0.62).translate(0, 0.31, 0);
  const arm = (side: number) =>
    new CylinderGeometry(0.05, 0.045, 0.42, 3, 1, true).translate(0.25 * side, 0.05, 0.04);
  const lap = new CylinderGeometry(0.19, 0.16, 0.4, 4, 1, true)
    .rotateY(Math.PI / 4)
    .scale(1, 1, 0.6)
    .rotateX(Math.PI / 2)
    .translate(0, -0.18, 0.26);
  const head = new SphereGeometry(0.135, 5, 3).scale(0.92, 1.1, 1).translate(0, 0.44, 0.02);
  const shirt = () => 0;
  return mergeGeometries([
    part(body, shirt),
    part(shoulders, shirt),
    part(arm(-1), shirt),
    part(arm(1), shirt),
    part(lap, () => 3),
    part(head, (y, z) => (y > 0.5 || (y > 0.4 && z < 0) ? 2 : 1)),
  ])!;
}

const VERTEX = /* glsl */ `
  attribute float shows;
  attribute vec3 shirt;
  attribute vec3 tone;
  attribute vec3 mood;
  uniform float time;
  uniform vec2 joys;
  uniform float house;
  varying vec3 vColor;
  #include <fog_pars_vertex>
  void main() {
    float beat = sin(time * (2.0 + 1.5 * mood.y) + 6.283 * mood.x);
    float joy = mood.z < 0.5 ? joys.x : joys.y;
    vec3 at = position;
    float hop = (0.03 + 0.22 * joy * mood.y) * max(0.0, beat);
    bool arm = abs(at.x) > 0.2 && at.y > -0.2 && shows < 0.5;
    if (arm && mood.y + joy > 0.93) at.y += 0.4;
    at.x += 0.03 * beat * at.y;
    vec4 mvPosition = modelViewMatrix * instanceMatrix * vec4(at + vec3(0.0, hop, 0.0), 1.0);
    gl_Position = projectionMatrix * mvPosition;
    float lit = 0.5 + 0.35 * normal.y + 0.3 * normal.z + 0.25 * at.y;
    vec3 own = shows < 1.5 ? tone : tone * (shows < 2.5 ? vec3(0.12) : vec3(0.12, 0.2, 0.38));
    // Haze: the contrast is on the pitch.
    vColor = mix(shows < 0.5 ? shirt : own, vec3(0.022, 0.026, 0.032), 0.3) * lit * house;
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
  /** Seconds, and how much the supporters of a side have to cheer about, 0 to 1. */
  move(time: number, side: Side, joy: number): void;
  /** Share of their full light. */
  light(level: number): void;
  /** Leaves seats empty, everywhere alike: the share that is taken. */
  fill(share: number): void;
}

const SHADER = {
  vertexShader: VERTEX,
  fragmentShader: FRAGMENT,
  fog: true,
  uniforms: { time: { value: 0 }, joys: { value: new Vector2() }, house: { value: 1 } },
};

/** People on the seats, in the colours of the side whose end they sit at, or in their own. */
export function buildCrowd(scene: ArenaScene, seats: Seat[], colours: Pair<number>): Crowd {
  const material = scene.material('crowd', () => {
    const uniforms = UniformsUtils.merge([UniformsLib.fog, SHADER.uniforms]);
    return new ShaderMaterial({ ...SHADER, uniforms });
  });
  const mesh = new InstancedMesh(person(), material, seats.length);
  mesh.frustumCulled = false;
  const random = generator(11);
  const order = seats.map((seat) => ({ seat, key: random() })).sort((a, b) => a.key - b.key);
  const pick = (colours: number[]) => colours[Math.floor(random() * colours.length)]!;
  const attribute = (name: string, size: number) => {
    const values = new InstancedBufferAttribute(new Float32Array(size * seats.length), size);
    mesh.geometry.setAttribute(name, values);
    return values;
  };
  const shirts = attribute('shirt', 3);
  const tones = attribute('tone', 3);
  const moods = attribute('mood', 3);
  const place = new Object3D();
  const colour = new Color();
  for (const [i, { seat }] of order.entries()) {
    const { x, y, z, facing } = seat;
    place.position.set(x + 0.12 * (random() - 0.5), y + 0.24, z);
    place.rotation.y = facing + 0.5 * (random() - 0.5);
    place.scale.y = 0.92 + 0.16 * random();
    place.updateMatrix();
    mesh.setMatrixAt(i, place.matrix);
    const light = 1.2 * spill([x, y, z], [0, 1, 0])[1];
    const side = x + 14 * (random() - 0.5) < 0 ? 0 : 1;
    colour.setHex(random() < 0.6 ? colours[side] : pick(CLOTHES));
    colour.multiplyScalar(light * (0.85 + 0.3 * random()));
    shirts.setXYZ(i, colour.r, colour.g, colour.b);
    colour.setHex(pick(SKIN)).multiplyScalar(0.35 * light);
    tones.setXYZ(i, colour.r, colour.g, colour.b);
    moods.setXYZ(i, random(), random(), side);
  }
  return {
    mesh,
    move(time, side, joy) {
      material.uniforms.time!.value = time;
      material.uniforms.joys!.value.set(0, 0).setComponent(side, joy);
    },
    light(level) {
      material.uniforms.house!.value = level;
    },
    fill(share) {
      mesh.count = Math.round(share * seats.length);
    },
  };
}
