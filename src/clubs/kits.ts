import { keysOf } from '#common';
import { hexNum, kitDistance, lumaOf, mixKit, vividness } from './colours.ts';
import { hasUniform, type KitVariant, type UniformDescriptor, uniformOf } from './uniforms.ts';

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

/** Below this distance two sides can't be told apart at a glance. */
const CLASH = 90;

/**
 * Keepers go into dark slate beside light shirts, and into pale yellow beside dark ones: with more of his
 * side's purple or red in it he would look bare.
 */
const keeperColour = (kit: number): number =>
  lumaOf(kit) > 0.62 ? mixKit(kit, 0x1a1f2b, 0.72) : mixKit(kit, 0xf3e27a, 0.95);

/**
 * The colour that a club is known by: that of its shirt, or what stands out on a white or black one.
 * Clubs without a kit of their own are told apart by their `side` of a match.
 */
export function clubColour(abbr: string, side: 0 | 1 = 0): string {
  const { base, accent } = uniformOf(abbr, side === 0 || hasUniform(abbr) ? 'home' : 'away');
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
