import { type Drawn, drawnAs, MATERIALS } from './materials.ts';
import type { Hall, HallLayer, Quad, Spot } from './surfaces.ts';

/** A quad's place in its image: the texels between its corners, without the margin round them. */
export interface Chart {
  quad: Quad;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What is drawn as one: everything that looks alike in one layer, and the image of its light. */
export interface Part {
  name: string;
  layer: HallLayer;
  /** The material's name in the file. */
  look: Drawn;
  charts: Chart[];
  width: number;
  height: number;
}

/** Texels round a chart that repeat its edge. */
export const MARGIN = 1;

const distance = (a: Spot, b: Spot) => Math.hypot(a[0] - b[0], a[1] - b[1], a[2] - b[2]);

/** Corners lie on the middles of the outermost texels: neighbours meet without a seam. */
function chartOf(quad: Quad, grain: number): Chart {
  const [a, b, c, d] = quad.corners;
  const texels = (length: number) => Math.max(2, Math.round(length * grain) + 1);
  const width = texels(Math.max(distance(a, b), distance(c, d)));
  return { quad, x: 0, y: 0, width, height: texels(distance(a, d)) };
}

/** Puts charts on shelves, the highest first. */
function pack(charts: Chart[]): { width: number; height: number } {
  const full = (chart: Chart) => [chart.width + 2 * MARGIN, chart.height + 2 * MARGIN] as const;
  const area = charts.map(full).reduce((sum, [w, h]) => sum + w * h, 0);
  const widest = Math.max(...charts.map((chart) => full(chart)[0]));
  const width = Math.max(widest, Math.ceil(Math.sqrt(area)));
  let [x, y, shelf] = [0, 0, 0];
  for (const chart of charts.toSorted((a, b) => b.height - a.height || b.width - a.width)) {
    const [w, h] = full(chart);
    if (x + w > width) [x, y, shelf] = [0, y + shelf, 0];
    [chart.x, chart.y] = [x + MARGIN, y + MARGIN];
    x += w;
    shelf = Math.max(shelf, h);
  }
  return { width, height: y + shelf };
}

/** The hall's parts in the order in which it is built. */
export function partsOf({ quads }: Hall): Part[] {
  const groups = new Map<string, Quad[]>();
  for (const quad of quads) {
    if (!quad.layer) continue;
    const name = `${quad.layer} / ${drawnAs(quad.material)}`;
    groups.set(name, [...(groups.get(name) ?? []), quad]);
  }
  return [...groups].map(([name, group]) => {
    const { layer, material } = group[0]!;
    const charts = group.map((quad) => chartOf(quad, MATERIALS[quad.material].grain ?? 1));
    return { name, layer: layer!, look: drawnAs(material), charts, ...pack(charts) };
  });
}
