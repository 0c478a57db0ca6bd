import {
  type Color,
  type Group,
  Mesh,
  type MeshBasicMaterial,
  type MeshStandardMaterial,
  type Object3D,
  type WebGLRenderTarget,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { wait } from '#common';
import { type HALL_LAYERS, LAYER_EXTRA } from '../assetContract.ts';
import { disposeAsset } from '../base/disposeAsset.ts';
import { modelLoader } from '../base/modelLoader.ts';
import type { Velbo3D } from '../base/velbo3d.ts';
import { boardGlow } from './boardGlow.ts';
import { type Lamp, lampList, reflectionsOf } from './lamps.ts';
import { applyLightmaps, glows, lightmapList } from './lightmaps.ts';
import { readJson } from './readJson.ts';
import { dressReserves } from './reserves.ts';
import { rebrandArena } from './signs.ts';
import { HallTurf } from './turf.ts';

/** Addresses as seen from the page. */
export interface HallFiles {
  /** The model to show in live light; the list of lightmaps names the one that has its light painted on. */
  url: string;
  fixtures: string;
  lightmaps?: string;
}

type Layer = (typeof HALL_LAYERS)[number];
/** Between the pitch and whoever looks down on it. */
const ABOVE: readonly Layer[] = ['ROOF', 'NEAR_WALL'];
const isAbove = ({ userData }: Object3D): boolean => ABOVE.includes(userData[LAYER_EXTRA]);

/** The modelled hall around the pitch, and everything that was loaded for it. */
export class Hall {
  private readonly colours: Color[];
  private tint = '';
  private open = false;

  constructor(
    readonly model: Group,
    readonly lamps: readonly Lamp[],
    readonly reflections: WebGLRenderTarget,
    readonly turf: HallTurf,
    private readonly painted: readonly MeshBasicMaterial[],
  ) {
    this.colours = painted.map(({ color }) => color.clone());
  }

  /** Dims and tints the light that is painted on it. */
  setBakedLight(share: number, tint: Color): void {
    const key = share.toFixed(3) + tint.getHexString();
    if (key === this.tint) return;
    this.tint = key;
    for (const [i, { color }] of this.painted.entries()) {
      color.copy(this.colours[i]!).multiply(tint).multiplyScalar(share);
    }
  }

  /** Answers whether that changes anything. */
  openTop(open: boolean): boolean {
    if (open === this.open) return false;
    this.open = open;
    this.model.traverse((node) => {
      if (isAbove(node)) node.visible = !open;
    });
    return true;
  }

  dispose(): void {
    this.model.removeFromParent();
    disposeAsset(this.model);
    this.reflections.dispose();
    this.turf.dispose();
  }
}

/** What the page's address asks for shows the hall in live light. */
const liveLight = () => new URLSearchParams(location.search).get('luz') === 'tempo-real';

/** Loads the hall and hides it in the renderer's scene; none when the renderer was given up meanwhile. */
export async function loadHall(
  r: Velbo3D,
  files: HallFiles,
  onProgress: (event: ProgressEvent) => void,
): Promise<Hall | null> {
  const page = document.baseURI;
  const list = files.lightmaps && !liveLight() ? new URL(files.lightmaps, page) : null;
  const lightmaps = list && (await readJson(list, lightmapList));
  const address = lightmaps ? new URL(lightmaps.glb, list) : new URL(files.url, page);
  const { scene: model } = await modelLoader().loadAsync(address.href, onProgress);
  try {
    const painted = lightmaps ? await applyLightmaps(model, lightmaps, list!) : [];
    const { fixtures: lamps } = await readLamps(new URL(files.fixtures, page));
    if (!r.disposed) {
      const reflections = reflectionsOf(lamps, r.renderer);
      // That took a while, and the turf takes another: somebody may play in the plain arena.
      await wait(0);
      if (!r.disposed) return furnish(r, model, lamps, reflections, painted);
      reflections.dispose();
    }
  } catch (error) {
    disposeAsset(model);
    throw error;
  }
  disposeAsset(model);
  return null;
}

const readLamps = (address: URL) =>
  readJson(address, lampList).catch((cause) => {
    throw new Error('Manifesto de iluminação do Blender indisponível.', { cause });
  });

/** Lamps, signs and edges that glow alike become one mesh: each costs a call in every frame. */
function joinGlowing(model: Group): void {
  const alike = new Map<string, Mesh[]>();
  for (const node of model.children) {
    if (!(node instanceof Mesh) || !glows(node.material) || node.material.transparent) continue;
    const key = `${node.material.uuid} ${isAbove(node)}`;
    alike.set(key, [...(alike.get(key) ?? []), node]);
  }
  for (const [first, ...others] of alike.values()) {
    const shapes = [first!, ...others].map(({ geometry }) => geometry);
    first!.geometry = mergeGeometries(shapes);
    for (const shape of shapes) shape.dispose();
    model.remove(...others);
  }
}

/** The hall casts no shadows: they would only fall on what has them painted on. */
function furnish(
  r: Velbo3D,
  model: Group,
  lamps: readonly Lamp[],
  reflections: WebGLRenderTarget,
  painted: readonly MeshBasicMaterial[],
): Hall {
  const { scene, renderer, teams, kits } = r;
  const anisotropy = Math.min(8, renderer.capabilities.getMaxAnisotropy());
  const clubs = teams.map(({ abbr }) => abbr);
  rebrandArena(model, scene, clubs);
  dressReserves(model, kits);
  joinGlowing(model);
  model.add(boardGlow());
  model.traverse((node) => {
    if (!(node instanceof Mesh)) return;
    const material: MeshStandardMaterial = node.material;
    material.fog = false;
    if (material.map) material.map.anisotropy = anisotropy;
    if (material.isMeshStandardMaterial) {
      material.envMap = reflections.texture;
      material.envMapIntensity = 0.35;
    }
  });
  model.visible = false;
  scene.add(model);
  const turf = new HallTurf(scene.materials.get('pitch') as MeshStandardMaterial, anisotropy);
  return new Hall(model, lamps, reflections, turf, painted);
}
