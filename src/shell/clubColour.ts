import { uniformOf } from '#arena';

/** From grey, 0, to a pure colour, 255. */
function vividness(colour: string): number {
  const channels = [1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16));
  return Math.max(...channels) - Math.min(...channels);
}

/** The colour that a club is known by: that of its shirt, or what stands out on a white or black one. */
export function clubColour(abbr: string): string {
  const { base, accent } = uniformOf(abbr, 'home');
  return vividness(base) < 40 ? accent : base;
}
