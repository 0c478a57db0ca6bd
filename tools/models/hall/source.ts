import { createHash } from 'node:crypto';
import { LAMPS } from './lamps.ts';
import { MATERIALS } from './materials.ts';
import type { People } from './people.ts';
import type { Hall } from './surfaces.ts';

/** Tells whether the light was baked from another hall; another processor may round the last digits otherwise. */
export function hashOf({ quads }: Hall, people: People): string {
  const millimetres = (value: unknown) =>
    typeof value === 'number' ? Math.round(1000 * value) : value;
  const { positions, colours, worn, triangles } = people;
  const source = [quads, MATERIALS, LAMPS, positions, colours, worn, triangles];
  const text = JSON.stringify(source, (_, value) => millimetres(value));
  return createHash('sha256').update(text).digest('hex');
}
