import { keysOf } from '#common';

/** What the clubs wear. */

export type KitPattern =
  | 'vstripes-wide'
  | 'vstripes-thin'
  | 'hstripes'
  | 'shoulder'
  | 'sidestripes'
  | 'diagonal'
  | 'waves'
  | 'halftone'
  | 'graffiti'
  | 'mosaic'
  | 'gradient'
  | 'solid';

/** One club's uniform in one variant; the colours are "#rrggbb". */
export interface UniformDescriptor {
  pattern: KitPattern;
  /** The shirt, and whatever else stands for the kit. */
  base: string;
  /** Of the pattern. */
  accent: string;
  /** Side stripes and badge. */
  trim: string;
  sleeve: string;
  cuff: string;
  collar: string;
  shorts: string;
  socks: string;
}

export type KitVariant = 'home' | 'away';

/** A uniform on one side of a match; the colours are 24-bit numbers. */
export interface KitSet {
  uniform: UniformDescriptor;
  variant: KitVariant;
  /** In capitals, empty without a club. */
  abbr: string;
  kit: number;
  /** The keeper's shirt. */
  gk: number;
  shorts: number;
  socks: number;
  badge: number;
}

type Kits = Readonly<Record<KitVariant, UniformDescriptor>>;

function uniform(
  pattern: KitPattern,
  [base, accent, trim]: [string, string, string],
  [sleeve, cuff, collar]: [string, string, string],
  [shorts, socks]: [string, string],
): UniformDescriptor {
  return { pattern, base, accent, trim, sleeve, cuff, collar, shorts, socks };
}

/** A kit of one colour but for its pattern. */
const plain = (pattern: KitPattern, base: string, accent: string, trim = accent) =>
  uniform(pattern, [base, accent, trim], [base, base, base], [base, base]);

const BLACK = plain('sidestripes', '#101014', '#ffffff');

const KITS: Readonly<Record<string, Kits>> = {
  QVM: {
    home: uniform(
      'hstripes',
      ['#12a03c', '#0d3b1e', '#ffffff'],
      ['#12a03c', '#ffffff', '#ffffff'],
      ['#0f7d30', '#12a03c'],
    ),
    away: BLACK,
  },
  OKR: {
    home: uniform(
      'vstripes-thin',
      ['#1b52b8', '#f2c400', '#f2c400'],
      ['#1b52b8', '#f2c400', '#f2c400'],
      ['#1b52b8', '#f2c400'],
    ),
    away: BLACK,
  },
  RXA: {
    home: uniform(
      'gradient',
      ['#b81726', '#7d0f1a', '#ffffff'],
      ['#ffffff', '#b81726', '#ffffff'],
      ['#b81726', '#b81726'],
    ),
    away: BLACK,
  },
  TZM: {
    home: uniform(
      'waves',
      ['#7d34c4', '#b673ec', '#ffffff'],
      ['#b673ec', '#b673ec', '#7d34c4'],
      ['#7d34c4', '#7d34c4'],
    ),
    away: BLACK,
  },
  WBN: {
    home: uniform(
      'halftone',
      ['#e02b28', '#141418', '#141418'],
      ['#e02b28', '#141418', '#141418'],
      ['#e02b28', '#141418'],
    ),
    away: BLACK,
  },
  HYT: {
    home: uniform(
      'graffiti',
      ['#141018', '#ec1a72', '#ec1a72'],
      ['#141018', '#ec1a72', '#ec1a72'],
      ['#141018', '#141018'],
    ),
    away: BLACK,
  },
  KIV: {
    home: plain('vstripes-wide', '#ffffff', '#f2a0d0', '#141418'),
    away: plain('shoulder', '#101014', '#ffffff'),
  },
  R8N: {
    home: uniform(
      'shoulder',
      ['#ffffff', '#1e4fd8', '#1e4fd8'],
      ['#ffffff', '#1e4fd8', '#ffffff'],
      ['#ffffff', '#1e4fd8'],
    ),
    away: uniform(
      'shoulder',
      ['#1e4fd8', '#f2c400', '#f2c400'],
      ['#1e4fd8', '#f2c400', '#f2c400'],
      ['#1e4fd8', '#f2c400'],
    ),
  },
  PRAX: {
    home: uniform(
      'diagonal',
      ['#1f9d4d', '#0f2b18', '#ffffff'],
      ['#1f9d4d', '#1f9d4d', '#0f2b18'],
      ['#1f9d4d', '#1f9d4d'],
    ),
    away: plain('shoulder', '#f4f6f4', '#141418'),
  },
  JOP: {
    home: uniform(
      'shoulder',
      ['#141418', '#ec1a72', '#ec1a72'],
      ['#141418', '#ec1a72', '#141418'],
      ['#141418', '#141418'],
    ),
    away: plain('mosaic', '#1b1b1f', '#8a8a92', '#ffffff'),
  },
};

/** For clubs without a kit of their own, such as those of a try-out. */
const KIT_FALLBACK: Kits = {
  home: {
    ...plain('solid', '#12c398', '#0d292c', '#ffffff'),
    shorts: '#0d292c',
  },
  away: {
    ...plain('solid', '#5379ee', '#182440', '#ffffff'),
    shorts: '#182440',
  },
};

/** "#rrggbb" as a 24-bit number. */
export const hexNum = (text: string): number => Number.parseInt(text.slice(1), 16);
export const rgbOf = (colour: number): [number, number, number] => [
  colour >> 16,
  (colour >> 8) & 255,
  colour & 255,
];
const hexOf = ([red, green, blue]: number[]): number =>
  (Math.round(red!) << 16) | (Math.round(green!) << 8) | Math.round(blue!);

/** Brightness to the eye, 0 to 1. */
export function lumaOf(colour: number): number {
  const [red, green, blue] = rgbOf(colour);
  return (0.299 * red + 0.587 * green + 0.114 * blue) / 255;
}

/** How far apart two colours are, 0 to 442. */
export function kitDistance(a: number, b: number): number {
  const other = rgbOf(b);
  return Math.hypot(...rgbOf(a).map((value, i) => value - other[i]!));
}

function mixKit(colour: number, towards: number, share: number): number {
  const target = rgbOf(towards);
  return hexOf(rgbOf(colour).map((value, i) => value + (target[i]! - value) * share));
}

/** Below this distance two sides can't be told apart at a glance. */
const CLASH = 90;

/** Keepers go into dark slate beside light shirts, and into pale yellow beside dark ones. */
const keeperColour = (kit: number): number =>
  lumaOf(kit) > 0.62 ? mixKit(kit, 0x1a1f2b, 0.72) : mixKit(kit, 0xf3e27a, 0.7);

export function uniformOf(abbr: string, variant: string): UniformDescriptor {
  const club = abbr.toUpperCase();
  const kits = Object.hasOwn(KITS, club) ? KITS[club]! : KIT_FALLBACK;
  return variant === 'away' ? kits.away : kits.home;
}

/** From grey, 0, to a pure colour, 255. */
function vividness(colour: string): number {
  const channels = rgbOf(hexNum(colour));
  return Math.max(...channels) - Math.min(...channels);
}

/**
 * The colour that a club is known by: that of its shirt, or what stands out on a white or black one.
 * Clubs without a kit of their own are told apart by their `side` of a match.
 */
export function clubColour(abbr: string, side: 0 | 1 = 0): string {
  const known = Object.hasOwn(KITS, abbr.toUpperCase());
  const { base, accent } = uniformOf(abbr, side === 0 || known ? 'home' : 'away');
  return vividness(base) < 40 ? accent : base;
}

export const kitSetFor = (abbr: string, variant: KitVariant): KitSet =>
  kitSetOf(uniformOf(abbr, variant), abbr, variant);

function kitSetOf(uniform: UniformDescriptor, abbr: string, variant: KitVariant): KitSet {
  const kit = hexNum(uniform.base);
  return {
    uniform,
    variant,
    abbr: abbr.toUpperCase(),
    kit,
    gk: keeperColour(kit),
    shorts: hexNum(uniform.shorts),
    socks: hexNum(uniform.socks),
    badge: hexNum(uniform.trim),
  };
}

/** A uniform whose pattern and ground have changed colours. */
function reversed({ pattern, ...colours }: UniformDescriptor): UniformDescriptor {
  const { base, accent } = colours;
  const made = { pattern, ...colours };
  for (const part of keysOf(colours)) {
    if (colours[part] === base) made[part] = accent;
    else if (colours[part] === accent) made[part] = base;
  }
  return made;
}

/**
 * What both sides wear: the hosts their home kit, the visitors their away kit. Where that clashes
 * they take their home kit, and where that clashes too, one in its colours reversed.
 */
export function matchKits(host: string, visitor: string): [KitSet, KitSet] {
  const ours = kitSetFor(host, 'home');
  const theirs = (['away', 'home'] as const)
    .map((variant) => kitSetFor(visitor, variant))
    .find(({ kit }) => kitDistance(kit, ours.kit) >= CLASH);
  return [ours, theirs ?? kitSetOf(reversed(uniformOf(visitor, 'home')), visitor, 'away')];
}
