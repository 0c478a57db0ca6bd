import { generator } from '#common';

/** Where a value stands. */
interface Place {
  parent: Record<string, unknown>;
  key: string;
}

/** All places of a document; those of the same field in all records of a list stand together. */
function placesOf(content: object, field = '', found = new Map<string, Place[]>()) {
  const parent = content as Place['parent'];
  for (const [key, value] of Object.entries(parent)) {
    const name = `${field}.${/^[a-z]\w*$/.test(key) && !Array.isArray(content) ? key : '*'}`;
    const places = found.get(name) ?? [];
    found.set(name, places);
    places.push({ parent, key });
    if (typeof value === 'object' && value) placesOf(value, name, found);
  }
  return found;
}

const DAYS = ['2026-02-31', '2031-04-04', '9999-12-31', '1970-01-01'];
const ANYTHING = [null, '', 'x', 'constructor', -1, 0, 1.5, 1e21, true, [], {}, [null], ...DAYS];

/** Something else in place of a value; half of it looks right. */
function otherThan(value: unknown, random: () => number): unknown {
  const one = (of: readonly unknown[]) => of[Math.floor(random() * of.length)];
  if (random() < 0.5) return one(ANYTHING);
  if (typeof value === 'number') return one([-value, value + 1, value * 10, value / 3]);
  if (typeof value === 'string') return one([value.slice(1), `${value}x`, 'KIV', ...DAYS]);
  return one(ANYTHING);
}

/** A document with one value damaged, and which. Fields count the same, however often they stand there. */
export function damage(text: string, seed: number): { text: string; what: string } {
  const random = generator(seed);
  const one = <T>(of: readonly T[]): T => of[Math.floor(random() * of.length)]!;
  const content = JSON.parse(text);
  const [field, places] = one([...placesOf(content)]);
  const { parent, key } = one(places);
  const value = random() < 0.1 ? undefined : otherThan(parent[key], random);
  const what = `${field} "${key}": ${JSON.stringify(parent[key])?.slice(0, 60)} → ${JSON.stringify(value)}`;
  parent[key] = value;
  return { text: JSON.stringify(content), what };
}
