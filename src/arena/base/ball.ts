import {
  type CanvasTexture,
  Group,
  MathUtils,
  Mesh,
  MeshStandardMaterial,
  SphereGeometry,
  Vector3,
} from 'three';
import { clamp } from '#common';
import type { MatchView, ViewPlayer } from '#engine';
import type { ArenaScene } from './scene.ts';
import { flat, softShadow } from './shadows.ts';
import { LAYER, sceneX, sceneZ } from './space.ts';

/** Metres of the drawn ball's largest radius: far away it is drawn larger, to be seen. */
const FULL = 0.28;

/** Rate per second at which hands close round it. */
const CATCH = 20;

/** The drawn radius for a ball so many metres from the camera. */
const raioDaBolaPara = (distance: number): number => clamp(0.0062 * distance, 0.14, FULL);

/** The keeper who has the ball in his hands. */
export const holderOf = ({ players, ball }: MatchView): ViewPlayer | undefined =>
  players.find((p) => p.holding && p.id === ball.owner);

function leather(scene: ArenaScene): CanvasTexture {
  return scene.texture(256, 128, (c, w, h) => {
    c.fillStyle = '#f0f4ed';
    c.fillRect(0, 0, w, h);
    c.fillStyle = '#142232';
    for (let row = 0; row < 3; row++) {
      for (let column = 0; column < 6; column++) {
        const x = 48 * column + (row === 1 ? 24 : 0);
        c.beginPath();
        for (let corner = 0; corner < 5; corner++) {
          const angle = (corner * 2 * Math.PI) / 5;
          c.lineTo(x + 12 * Math.cos(angle), 49 * row + 12 * Math.sin(angle));
        }
        c.fill();
      }
    }
  });
}

/** The ball and its shadow, by which its height can be read. */
export class Ball {
  readonly mesh: Mesh;
  /** Holds the mesh; a derived renderer squashes the ball with it. */
  readonly root = new Group();
  readonly shadow: Mesh;
  /** Where it was drawn last; null makes the next place a fresh start. */
  previous: Vector3 | null = null;
  private readonly memory = new Vector3();
  private readonly way = new Vector3();
  private radius = 0;
  /** How far a keeper's hands have closed round it, 0 to 1. */
  private held = 0;

  constructor(scene: ArenaScene) {
    const material = scene.material('ball', () => {
      const map = leather(scene);
      const shine = { emissive: 0xffffff, emissiveMap: map, emissiveIntensity: 0.5 };
      return new MeshStandardMaterial({ map, ...shine, roughness: 0.6, toneMapped: false });
    });
    this.mesh = new Mesh(new SphereGeometry(FULL, 16, 12), material);
    this.root.add(this.mesh);
    const soft = softShadow(scene).clone();
    scene.materials.set('ball shadow', soft);
    this.shadow = new Mesh(flat(0.9, 0.9), soft);
    this.shadow.position.y = LAYER.BALL_SHADOW;
    scene.add(this.root, this.shadow);
  }

  /** `hands`: where a keeper holds it; `snap`: the camera has just jumped. */
  update(
    { ball }: MatchView,
    hands: Vector3 | null,
    eye: Vector3,
    snap: boolean,
    dt: number,
  ): void {
    const { mesh, shadow } = this;
    const wanted = raioDaBolaPara(eye.distanceTo(mesh.position));
    if (snap || this.radius === 0) this.radius = wanted;
    else this.radius = MathUtils.damp(this.radius, wanted, 6, dt);
    const { radius } = this;
    mesh.position.set(sceneX(ball.x), ball.z + 0.06 + radius, sceneZ(ball.y));
    this.held = hands ? (snap ? 1 : MathUtils.damp(this.held, 1, CATCH, dt)) : 0;
    if (hands) mesh.position.lerp(hands, this.held);
    mesh.position.y = Math.max(mesh.position.y, 0.06 + radius);
    const height = mesh.position.y - 0.06 - radius;
    if (this.previous && dt > 0 && !hands) this.roll(this.previous, ball.z > 0.1 ? 0.3 : 1);
    this.previous = this.memory.copy(mesh.position);
    mesh.scale.setScalar(radius / FULL);
    shadow.position.x = mesh.position.x;
    shadow.position.z = mesh.position.z;
    shadow.scale.setScalar((radius / FULL) * (1 + height / 10));
    (shadow.material as MeshStandardMaterial).opacity = clamp(1 - height / 12.5, 0.22, 1);
  }

  /** Turns it by the way it came; a leap is a new place and rolls nothing. */
  private roll(from: Vector3, grip: number): void {
    const way = this.way.subVectors(this.mesh.position, from).setY(0);
    const length = way.length();
    if (length <= 1e-5 || length >= 3) return;
    way.set(way.z / length, 0, -way.x / length);
    this.mesh.rotateOnWorldAxis(way, (grip * length) / this.radius);
  }
}
