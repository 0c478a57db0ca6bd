import { Color } from 'three';
import { LAYER_EXTRA } from '../../../src/arena/assetContract.ts';
import { ModelFile } from '../modelFile.ts';
import type { Part } from './atlas.ts';
import { MATERIALS } from './materials.ts';
import type { People } from './people.ts';
import type { HallLayer } from './surfaces.ts';

export const CROWD = { layer: 'CROWD', name: 'CROWD / people' } as const;

/** `colours`: what the crowd looks like in the hall's light, 8 bits a channel with an alpha. */
export function hallFile(parts: readonly Part[], people: People, colours: Uint8Array): ModelFile {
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
    const index = positions.length / 3 > 65_535 ? Uint32Array : Uint16Array;
    return document
      .createPrimitive()
      .setIndices(file.accessor('SCALAR', new index(triangles)).setNormalized(false))
      .setAttribute('POSITION', file.accessor('VEC3', new Float32Array(positions)));
  };

  for (const { name, layer, material, charts, width, height } of parts) {
    const { colour, glow } = MATERIALS[material];
    const quads = charts.map((_, i) => [0, 1, 2, 0, 2, 3].map((corner) => 4 * i + corner));
    const made = surface(
      charts.flatMap(({ quad }) => quad.corners.flat()),
      quads.flat(),
    );
    const look = file.material(material, colour, 0.9);
    if (glow === undefined) {
      const light = charts.flatMap((chart) => {
        const [left, right] = [chart.x + 0.5, chart.x + chart.width - 0.5].map((x) => x / width);
        const [top, bottom] = [chart.y + 0.5, chart.y + chart.height - 0.5].map((y) => y / height);
        return [left, top, right, top, right, bottom, left, bottom] as number[];
      });
      const image = file.accessor('VEC2', new Float32Array(light));
      // The format wants a first set before the second; there are no other images.
      made.setAttribute('TEXCOORD_0', image).setAttribute('TEXCOORD_1', image);
    } else {
      look.setEmissiveFactor(new Color(glow).toArray([]) as [number, number, number]);
    }
    add(name, layer, made.setMaterial(look));
  }
  const crowd = surface(people.positions, people.triangles)
    .setAttribute('COLOR_0', file.accessor('VEC4', colours))
    .setMaterial(file.material('people', 0xffffff, 1));
  add(CROWD.name, CROWD.layer, crowd);
  return file;
}
