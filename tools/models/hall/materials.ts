interface Look {
  colour: number;
  /** Colour in which it glows; such surfaces are drawn without the baked light. */
  glow?: number;
  /** Light that it sends out, in the lamps' measure: watts per square metre and steradian. */
  shine?: number;
  /** Is drawn with the lamps, and like them. */
  like?: 'lamp';
  /** Texels of baked light a metre; lower where shadows are soft or far away. */
  grain?: number;
}

const LOOKS = {
  /** Only there for the light. */
  turf: { colour: 0x2a2c2e },
  apron: { colour: 0x1c2628 },
  'led-wall': { colour: 0x000000, glow: 0xdbe4ff, shine: 0.9 },
  'led-board': { colour: 0x000000, glow: 0xdbe4ff, shine: 0.8 },

  floor: { colour: 0x56606c, grain: 6 },
  concrete: { colour: 0x808890, grain: 6 },
  steps: { colour: 0x666e78, grain: 6 },
  seats: { colour: 0x224a78, grain: 6 },
  cladding: { colour: 0x3a4452, grain: 8 },
  panel: { colour: 0x4d5a6b, grain: 8 },
  casing: { colour: 0x2b323b, grain: 6 },
  rail: { colour: 0xb4c0cc, grain: 4 },
  wood: { colour: 0x9a7a5c, grain: 5 },
  bench: { colour: 0x8b97a5, grain: 8 },
  ceiling: { colour: 0x2a323d, grain: 2 },
  truss: { colour: 0x59636f, grain: 3 },

  'screen-white': { colour: 0x000000, glow: 0xe8edf1 },
  amber: { colour: 0x000000, glow: 0xff8a2a, shine: 3 },
  warm: { colour: 0x000000, glow: 0xffc48a, shine: 5 },
  /** Lights the upper rows from above the pitch, with its back to the cameras. */
  house: { colour: 0x000000, glow: 0xdfe8ff, shine: 45, like: 'lamp' },
  lamp: { colour: 0x000000, glow: 0xffffff },
  tube: { colour: 0x000000, glow: 0xb9d4ff, shine: 6, like: 'lamp' },
  /** Lit haze under a lamp. */
  beam: { colour: 0x000000, glow: 0xbcd6ff },
} satisfies Record<string, Look>;

export type MaterialName = keyof typeof LOOKS;
export const MATERIALS: Readonly<Record<MaterialName, Look>> = LOOKS;

/** Everything that doesn't glow is drawn as one, its colours read from a strip of them. */
export const SURFACE = 'surface';
export type Drawn = MaterialName | typeof SURFACE;
const DULL = (Object.keys(LOOKS) as MaterialName[]).filter(
  (name) => MATERIALS[name].glow === undefined,
);
export const STRIP = DULL.map((name) => MATERIALS[name].colour);

/** Where a colour lies on the strip, 0 to 1. */
export const onStrip = (name: MaterialName): number => (DULL.indexOf(name) + 0.5) / DULL.length;

export function drawnAs(name: MaterialName): Drawn {
  const { glow, like = name } = MATERIALS[name];
  return glow === undefined ? SURFACE : like;
}
