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

export const hasUniform = (abbr: string): boolean => Object.hasOwn(KITS, abbr.toUpperCase());

export function uniformOf(abbr: string, variant: string): UniformDescriptor {
  const kits = hasUniform(abbr) ? KITS[abbr.toUpperCase()]! : KIT_FALLBACK;
  return variant === 'away' ? kits.away : kits.home;
}
