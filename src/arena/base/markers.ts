import {
  type BufferGeometry,
  ConeGeometry,
  CylinderGeometry,
  DoubleSide,
  Group,
  Mesh,
  MeshBasicMaterial,
  RingGeometry,
  SphereGeometry,
} from 'three';
import type { MatchView, ViewPlayer } from '#engine';
import { controlled } from './controlled.ts';
import { AIDS } from './photo.ts';
import type { ArenaScene } from './scene.ts';
import { LAYER, sceneX, sceneZ } from './space.ts';

const ring = (inner: number, outer: number, segments: number): BufferGeometry =>
  new RingGeometry(inner, outer, segments).rotateX(-Math.PI / 2);

/** What the person sees on the pitch beside the match: his athlete, his aim and his power. */
export class Markers {
  private readonly ring: Mesh;
  private readonly chargeRing: Mesh;
  private readonly arrow: Mesh;
  private readonly passRing: Mesh;
  private readonly shotMark: Mesh;
  private readonly aimRing = new Group();

  constructor(private readonly scene: ArenaScene) {
    const selection = this.ink('marker ring', 0x58faff, 0.95);
    const aim = this.ink('marker aim', 0xf3c46b, 0.9);
    const penalty = this.ink('marker penalty', 0xffd35c, 0.95);
    this.ring = this.mark(ring(0.6, 0.7, 40), selection);
    this.chargeRing = this.mark(ring(0.77, 0.84, 40), this.ink('marker charge', 0x21ffc7, 0.85));
    const arrow = new ConeGeometry(0.14, 0.3, 3).rotateX(Math.PI);
    this.arrow = this.mark(arrow, scene.mat('marker', 0x54faff, true) as MeshBasicMaterial);
    this.passRing = this.mark(ring(0.46, 0.56, 36), aim);
    this.shotMark = this.mark(ring(0.16, 0.3, 28), aim);
    this.aimRing.add(
      new Mesh(ring(0.34, 0.5, 32).translate(0, LAYER.AIM, 0), penalty),
      new Mesh(new SphereGeometry(0.2, 12, 8).translate(0, 1, 0), penalty),
      new Mesh(new CylinderGeometry(0.03, 0.03, 1, 8).translate(0, 0.5, 0), penalty),
    );
    scene.add(this.aimRing);
    for (const part of this.aimRing.children) part.layers.set(AIDS);
  }

  private ink(name: string, color: number, opacity: number): MeshBasicMaterial {
    const look = { color, opacity, transparent: true, side: DoubleSide, depthWrite: false };
    return this.scene.material(name, () => new MeshBasicMaterial({ ...look, toneMapped: false }));
  }

  private mark(shape: BufferGeometry, material: MeshBasicMaterial): Mesh {
    const mesh = new Mesh(shape, material);
    mesh.layers.set(AIDS);
    this.scene.add(mesh);
    return mesh;
  }

  /** `replay`: the view was recorded, and its aim is nobody's any more. */
  update(view: MatchView, replay: boolean): void {
    const athlete = controlled(view);
    const charging = athlete !== null && view.charge > 0;
    const aim = athlete && !replay ? view.aim : null;
    this.ring.visible = this.arrow.visible = athlete !== null;
    this.chargeRing.visible = charging;
    this.passRing.visible = Boolean(aim?.pass);
    this.shotMark.visible = Boolean(aim?.shot) && charging;
    if (athlete) this.follow(athlete, view);
    if (aim?.pass) {
      const { id, x, y } = aim.pass;
      const receiver = view.players.find((p) => p.id === id && p.active);
      put(this.passRing, receiver?.x ?? x, LAYER.PASS, receiver?.y ?? y);
    }
    if (aim?.shot) put(this.shotMark, aim.shot.x, LAYER.SHOT, aim.shot.y);
    this.aimPenalty(view, replay);
  }

  private follow({ x, y }: ViewPlayer, { elapsed, charge }: MatchView): void {
    put(this.ring, x, LAYER.SELECTION, y);
    put(this.arrow, x, 2.16 + 0.07 * Math.sin(4 * elapsed), y);
    put(this.chargeRing, x, LAYER.CHARGE, y);
    this.chargeRing.scale.setScalar(0.85 + 0.3 * charge);
    (this.chargeRing.material as MeshBasicMaterial).opacity = 0.2 + 0.75 * charge;
  }

  /** Where the person's penalty goes, a little before the goal line. */
  private aimPenalty(view: MatchView, replay: boolean): void {
    const { setPiece, userTeam, stage, dir, elapsed } = view;
    const aims =
      !replay &&
      stage === 'setpiece-live' &&
      setPiece?.kind === 'penalty' &&
      !setPiece.kicked &&
      setPiece.manual &&
      setPiece.attackingTeam === userTeam;
    this.aimRing.visible = aims;
    if (!aims) return;
    const way = dir[setPiece.attackingTeam];
    put(this.aimRing, way > 0 ? 49.7 : 0.3, 0, 16 + setPiece.aim);
    this.aimRing.scale.setScalar(1 + 0.08 * Math.sin(6 * elapsed));
  }
}

/** At a point of the engine's pitch, at a height. */
function put(object: Mesh | Group, x: number, height: number, y: number): void {
  object.position.set(sceneX(x), height, sceneZ(y));
}
