import { Color, SRGBColorSpace } from 'three';
import { hexNum, type KitSet, kitDistance, lumaOf, rgbOf, uniformOf } from '#clubs';
import type { Pair } from '#engine';

/** From here on two colours in the stands are two colours. */
const APART = 55;

/** Far enough from grey to be a colour in the dark. */
const vivid = (colour: number): boolean =>
  Math.max(...rgbOf(colour)) - Math.min(...rgbOf(colour)) > 75;

/** A club's own colours, whatever it wears today, the shirt's first. */
function coloursOf({ abbr }: KitSet): number[] {
  const [home, away] = [uniformOf(abbr, 'home'), uniformOf(abbr, 'away')];
  return [home.base, home.accent, home.trim, away.base, away.accent].map(hexNum);
}

/** The same hue, but never as bright and strong as a shirt on the pitch. */
function subdue(colour: number): number {
  const subdued = new Color(colour);
  const { h, s, l } = subdued.getHSL({ h: 0, s: 0, l: 0 }, SRGBColorSpace);
  subdued.setHSL(h, Math.min(s, 0.42), Math.min(l, 0.4), SRGBColorSpace);
  // Green seems brighter than red and blue.
  const { r, g, b } = subdued;
  return subdued.multiplyScalar(Math.min(1, 0.1 / (0.2126 * r + 0.7152 * g + 0.0722 * b))).getHex();
}

/** What each side's supporters wear: a colour of their club, and never the same one. */
export function supportersColours(kits: Pair<KitSet>): Pair<number> {
  const hosts = subdue(coloursOf(kits[0]).find(vivid) ?? kits[0].kit);
  const others = coloursOf(kits[1]);
  const apart = (colour: number) => kitDistance(subdue(colour), hosts) > APART;
  const visitors =
    others.find((colour) => vivid(colour) && apart(colour)) ??
    others.find((colour) => lumaOf(colour) > 0.5 && apart(colour));
  return [hosts, subdue(visitors ?? kits[1].kit)];
}
