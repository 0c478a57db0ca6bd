import { BANCO, BANCO_ASSENTO } from '../bench.ts';
import { CONCRETE, RAILS, type Site, STRIPS } from './site.ts';

const FRAME = 0x1a2633;

/** Two covered benches beside the far touchline. */
export function buildBenches({ blocks }: Site): void {
  const { X, Z, PASSO } = BANCO;
  for (const side of [-1, 1] as const) {
    const middle = side * X;
    blocks.box([middle, 0.23, Z], [5, 0.34, 0.55], CONCRETE);
    for (let place = -2; place <= 2; place++) {
      const x = middle + place * PASSO;
      blocks.box([x, 0.7, Z - 0.23], [0.7, 0.62, 0.08], RAILS);
      blocks.box([x, BANCO_ASSENTO - 0.03, Z], [0.72, 0.06, 0.5], 0x2a3f50);
    }
    for (const post of [-2.55, 2.55]) {
      blocks.box([middle + post, 1.2, Z - 0.3], [0.09, 2.4, 0.09], FRAME);
    }
    blocks.box([middle, 2.42, Z], [5.3, 0.1, 1.15], FRAME);
    blocks.lamp([middle, 2.34, Z + 0.54], [5.1, 0.04, 0.05], STRIPS[side]);
  }
}
