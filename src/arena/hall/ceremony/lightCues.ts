import {
  Color,
  DirectionalLight,
  MathUtils,
  Mesh,
  MeshStandardMaterial,
  type Object3D,
} from 'three';
import type { BroadcastTheme, CeremonyMoment } from '#broadcast';
import { ACCENT_MATERIAL } from '../../assetContract.ts';
import type { CameraShot } from '../../base/ceremony/shots.ts';
import type { ArenaLights } from '../../base/lights.ts';
import { EVEN } from '../hallLight.ts';

const { smoothstep } = MathUtils;

const WHITE = new Color(0xffffff);
const KEY = new Color(0xf1f5ff);
/** Before the first ball: a red hall, in which only the pitch is lit. */
const OPENING = { share: 0.45, tint: new Color(0xff6a74), key: new Color(0xff3849) };

/** Dims and tints the light that is painted on the hall. */
type SetBakedLight = (share: number, tint: Color) => void;

/** The glowing edges of a hall's model. */
export function accentsOf(model: Object3D): MeshStandardMaterial[] {
  const found = new Set<MeshStandardMaterial>();
  model.traverse((node) => {
    if (!(node instanceof Mesh)) return;
    const { material } = node;
    if (material instanceof MeshStandardMaterial && material.name.includes(ACCENT_MATERIAL)) {
      found.add(material);
    }
  });
  return [...found];
}

/** The hall's lights play along with what is presented. */
export class LightCues {
  /** Over the camera's shoulder, so that nobody who is presented is a dark shape under the lamps. */
  readonly lamp = new DirectionalLight(0xfff1e2, 0);
  private readonly color = new Color();

  constructor(
    private readonly lights: ArenaLights,
    private readonly accents: readonly MeshStandardMaterial[],
    private readonly setBakedLight: SetBakedLight,
  ) {}

  /** `close`: the shot of somebody who is presented. */
  update(theme: BroadcastTheme, moment: CeremonyMoment | null, close: CameraShot | null): void {
    this.follow(close);
    const { sky, key, fill } = this.lights;
    const time = moment?.kind === 'matchball' ? moment.time : 0;
    // The house goes dark for a moment before the match ball.
    const dim = smoothstep(time, 0, 0.35) * (1 - smoothstep(time, 1.5, 2.4));
    const pulse = dim * (0.5 + 0.5 * Math.sin(11 * time));
    const isMatchball = theme.kind === 'matchball';
    this.color.set(theme.color);
    for (const accent of this.accents) {
      accent.color.copy(this.color);
      accent.emissive.copy(this.color);
      accent.emissiveIntensity = 0.5 + (isMatchball ? 0.15 : 0) + 1.3 * pulse;
    }
    fill.color.copy(this.color);
    if (moment?.kind === 'opening') {
      this.setBakedLight(OPENING.share, OPENING.tint);
      sky.intensity = 0.22;
      key.intensity = 1.15;
      key.color.copy(OPENING.key);
      fill.intensity = 1.15;
      return;
    }
    this.setBakedLight(1 - 0.5 * dim, WHITE);
    sky.intensity = EVEN.sky * (1 - 0.45 * dim);
    key.intensity = EVEN.key * (1 - 0.55 * dim) * (isMatchball ? 0.9 : 1);
    key.color.copy(KEY);
    fill.intensity = 0.8 + 0.6 * dim;
  }

  private follow(shot: CameraShot | null): void {
    this.lamp.intensity = shot ? 1.35 : 0;
    if (!shot) return;
    const { eye, target } = shot;
    const back = { x: 0.6 * (eye.x - target.x), z: 0.6 * (eye.z - target.z) };
    this.lamp.position.set(eye.x + back.x, eye.y + 1.6, eye.z + back.z);
    this.lamp.target.position.copy(target);
  }
}
