/*
 * Packs the hall's parts and its crowd into one model, each as a mesh on a node that carries its
 * layer. Dull parts share a single material: their first texture coordinates pick a colour from
 * the strip, their second ones point into the part's baked image. Glowing parts get an emissive
 * material and neither set of coordinates. The crowd goes in last, its light already multiplied
 * into its vertex colours.
 */
import { Color } from 'three';
import { CROWD_MESH, LAYER_EXTRA } from '../../../src/arena/assetContract.ts';
import { ModelFile } from '../modelFile.ts';
import type { Part } from './atlas.ts';
import { MATERIALS, onStrip, SURFACE } from './materials.ts';
import type { People } from './people.ts';
import type { HallLayer } from './surfaces.ts';

export const CROWD = { layer: 'CROWD', name: CROWD_MESH } as const;

/** Of a texture whose colours must not run into each other, in the format's numbers. */
const NEAREST = 9728;

/** The nearest 1024th of a metre: a number with few digits is packed into few bytes. */
const short = (metres: number): number => Math.round(1024 * metres) / 1024;

/**
 * `shades`: what the crowd looks like in the hall's light, 8 bits a channel with an alpha;
 * `colours`: the strip of the surfaces' colours as a PNG.
 */
export function hallFile(
  parts: readonly Part[],
  people: People,
  shades: Uint8Array,
  colours: Uint8Array,
): ModelFile {
  const file = new ModelFile();
  const { document, scene } = file;
  const add = (name: string, layer: HallLayer, primitive: ReturnType<typeof surface>) => {
    const mesh = document.createMesh(name).addPrimitive(primitive);
    scene.addChild(
      document
        .createNode(name)
        .setMesh(mesh)
        .setExtras({ [LAYER_EXTRA]: layer }),
    );
  };
  const surface = (positions: readonly number[], triangles: readonly number[]) => {
    // 65,535 is reserved in 16-bit indices, so 65,536 points, whose last index would be that
    // number, already need 32 bits.
    const index = positions.length / 3 > 65_535 ? Uint32Array : Uint16Array;
    return document
      .createPrimitive()
      .setIndices(file.accessor('SCALAR', new index(triangles)).setNormalized(false))
      .setAttribute('POSITION', file.accessor('VEC3', new Float32Array(positions.map(short))));
  };

  const dull = file.material(SURFACE, 0xffffff, 0.9);
  const strip = document.createTexture('colours').setImage(colours).setMimeType('image/png');
  dull.setBaseColorTexture(strip).getBaseColorTextureInfo()!.setMagFilter(NEAREST);
  for (const { name, layer, look, charts, width, height } of parts) {
    const quads = charts.map((_, i) => [0, 1, 2, 0, 2, 3].map((corner) => 4 * i + corner));
    const made = surface(
      charts.flatMap(({ quad }) => quad.corners.flat()),
      quads.flat(),
    );
    if (look === SURFACE) {
      // All four corners take the same place on the strip, so a quad has one flat colour; 0.5 is
      // the middle of the strip's single row.
      const colour = charts.flatMap(({ quad }) =>
        quad.corners.flatMap(() => [onStrip(quad.material), 0.5]),
      );
      // Corners point at the middles of the chart's outermost texels, so that filtering doesn't
      // reach into a neighbouring chart: 8 texels from x = 10 run from 10.5 to 17.5. A quad's
      // lower edge comes first and lies on the chart's top row.
      const light = charts.flatMap((chart) => {
        const [left, right] = [chart.x + 0.5, chart.x + chart.width - 0.5].map((x) => x / width);
        const [top, bottom] = [chart.y + 0.5, chart.y + chart.height - 0.5].map((y) => y / height);
        return [left, top, right, top, right, bottom, left, bottom] as number[];
      });
      made
        .setAttribute('TEXCOORD_0', file.accessor('VEC2', new Float32Array(colour)))
        .setAttribute('TEXCOORD_1', file.accessor('VEC2', new Float32Array(light)))
        .setMaterial(dull);
    } else {
      const material = file.material(look, 0x000000, 1);
      material.setEmissiveFactor(
        new Color(MATERIALS[look].glow).toArray([]) as [number, number, number],
      );
      made.setMaterial(material);
      if (charts.some(({ quad }) => quad.fade)) {
        // One fading quad makes the whole part blend, so its other quads need a `fade` too. The
        // share becomes the alpha: 0.32 gives 82 of 255.
        const fades = charts.flatMap(({ quad }) =>
          quad.fade!.flatMap((share) => [255, 255, 255, Math.round(255 * share)]),
        );
        made.setAttribute('COLOR_0', file.accessor('VEC4', new Uint8Array(fades)));
        material.setAlphaMode('BLEND');
      }
    }
    add(name, layer, made);
  }
  const crowd = surface(people.positions, people.triangles)
    .setAttribute('COLOR_0', file.accessor('VEC4', shades))
    .setMaterial(file.material('people', 0xffffff, 1));
  add(CROWD.name, CROWD.layer, crowd);
  return file;
}
