import {
  LinearFilter,
  type Material,
  Mesh,
  MeshBasicMaterial,
  MeshStandardMaterial,
  NearestFilter,
  type Object3D,
  PropertyBinding,
  SRGBColorSpace,
  type Texture,
  TextureLoader,
} from 'three';
import * as v from 'valibot';

/** The light that is painted on the hall's meshes, by their names. */
export const lightmapList = v.object({
  /** The hall's model; like the images, it lies beside the list. */
  glb: v.string(),
  /** The texture coordinates that the images are made for. */
  uvChannel: v.optional(v.number(), 1),
  meshes: v.record(
    v.string(),
    v.variant('kind', [
      v.object({ kind: v.literal('lightmap'), file: v.string(), scale: v.number() }),
      v.object({ kind: v.literal('vertex'), scale: v.number() }),
    ]),
  ),
});
export type LightmapList = v.InferOutput<typeof lightmapList>;
type Light = LightmapList['meshes'][string];

export const glows = (material: Material): boolean =>
  material instanceof MeshStandardMaterial &&
  material.emissiveIntensity > 0 &&
  material.emissive.r + material.emissive.g + material.emissive.b > 0.003;

/** A few colours side by side, which must not run into each other. */
function keepSharp(colours: Texture): void {
  colours.minFilter = colours.magFilter = NearestFilter;
  colours.generateMipmaps = false;
}

/**
 * Gives the model's meshes the light that is painted on them; none of them is lit any more. What
 * glows by itself stays as it is. `base`: the list's address. Answers the new materials.
 */
export async function applyLightmaps(
  model: Object3D,
  { meshes, uvChannel }: LightmapList,
  base: URL,
): Promise<MeshBasicMaterial[]> {
  const lights = new Map(
    Object.entries(meshes).map(([name, light]) => [PropertyBinding.sanitizeNodeName(name), light]),
  );
  const images = new Map<string, Promise<Texture>>();
  const loadImage = (file: string) => {
    const image = images.get(file) ?? new TextureLoader().loadAsync(new URL(file, base).href);
    images.set(file, image);
    return image;
  };
  const paint = async (mesh: Mesh, old: MeshStandardMaterial, light: Light) => {
    const { name, color, map, side, transparent, opacity } = old;
    const painted = new MeshBasicMaterial({ name, color, map, side, transparent, opacity });
    if (map?.magFilter === NearestFilter) keepSharp(map);
    if (light.kind === 'vertex') {
      painted.vertexColors = true;
      painted.color.multiplyScalar(light.scale);
    } else {
      const image = await loadImage(light.file);
      image.flipY = false;
      image.colorSpace = SRGBColorSpace;
      image.channel = uvChannel;
      image.minFilter = LinearFilter;
      image.generateMipmaps = false;
      painted.lightMap = image;
      // The renderer takes what is mapped for light from all sides, and divides it by π.
      painted.lightMapIntensity = light.scale * Math.PI;
    }
    mesh.material = painted;
    old.dispose();
    return painted;
  };
  const painting: Promise<MeshBasicMaterial>[] = [];
  model.traverse((node) => {
    if (!(node instanceof Mesh)) return;
    const light = lights.get(node.name) ?? lights.get(node.parent?.name ?? '');
    if (light && !glows(node.material)) painting.push(paint(node, node.material, light));
  });
  return Promise.all(painting);
}
