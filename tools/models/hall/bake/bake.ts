import type { Chart, Part } from '../atlas.ts';
import { SURFACE } from '../materials.ts';
import type { People } from '../people.ts';
import type { Hall } from '../surfaces.ts';
import { Crew } from './crew.ts';
import { type Points, Solids } from './solids.ts';
import { pointsOf, smooth } from './texels.ts';

interface Effort {
  /** Rays from a point to the lamps, and to other surfaces. */
  direct: number;
  bounced: number;
  workers: number;
}

export interface Baked {
  /** Red, green and blue of every texel of a chart, row by row. */
  charts: Map<Chart, Float32Array>;
  /** The same of every point of the crowd. */
  people: Float32Array;
}

/** What a white thing on the centre spot gets from the lamps with which the game lights its athletes. */
const ON_PITCH = 1.18;
/** Texels over which light is evened out. */
const SOFT = { direct: 1, bounced: 3 };

const sum = (a: Float32Array, b: Float32Array) => a.map((value, i) => value + b[i]!);

/** Points about the centre spot, looking up. */
function centre(): Points {
  const spots = Array.from({ length: 64 }, (_, i) => [(i % 8) / 4 - 1, 0.1, (i >> 3) / 4 - 1]);
  return {
    places: new Float32Array(spots.flat()),
    normals: new Float32Array(spots.flatMap(() => [0, 1, 0])),
  };
}

/** The hall's light: from the lamps, and over one and two other surfaces. */
export async function bake(
  hall: Hall,
  people: People,
  parts: readonly Part[],
  { direct, bounced, workers }: Effort,
): Promise<Baked> {
  const crew = new Crew(workers);
  try {
    const { patches } = new Solids(hall, people);
    const first = await crew.light(patches, 2 * direct);
    const known = sum(first, await crew.light(patches, 2 * bounced, first));
    const lightOn = async (points: Points) =>
      [await crew.light(points, direct), await crew.light(points, bounced, known)] as const;

    const [lamps, others] = await lightOn(centre());
    const green = sum(lamps, others).filter((_, i) => i % 3 === 1);
    const exposure = ON_PITCH / (green.reduce((all, value) => all + value, 0) / green.length);

    const dull = parts.filter(({ look }) => look === SURFACE);
    const texels = await lightOn(pointsOf(dull));
    const charts = new Map<Chart, Float32Array>();
    let start = 0;
    for (const chart of dull.flatMap((part) => part.charts)) {
      const end = start + 3 * chart.width * chart.height;
      const [straight, thrown] = texels.map((light) => light.slice(start, end));
      smooth(straight!, chart, SOFT.direct);
      smooth(thrown!, chart, SOFT.bounced);
      charts.set(
        chart,
        sum(straight!, thrown!).map((value) => value * exposure),
      );
      start = end;
    }
    const crowd = await lightOn({
      places: new Float32Array(people.positions),
      normals: new Float32Array(people.normals),
    });
    return { charts, people: sum(...crowd).map((value) => value * exposure) };
  } finally {
    await crew.dismiss();
  }
}
