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

/** Takes a colour so much of the way towards another. */
export function mixKit(colour: number, towards: number, share: number): number {
  const target = rgbOf(towards);
  return hexOf(rgbOf(colour).map((value, i) => value + (target[i]! - value) * share));
}

/** From grey, 0, to a pure colour, 255. */
export function vividness(colour: string): number {
  const channels = rgbOf(hexNum(colour));
  return Math.max(...channels) - Math.min(...channels);
}
