import { clubLabel, crestUrl, lumaOf } from '#clubs';
import { FONTS } from '#look';
import type { Wardrobe } from '../base/athlete/outfit.ts';

/** Pixels of the sheet for a metre are fewer across the chest than down it. */
const NARROW = 0.87;

/** Puts a club's badge on its shirts: its letters at once, and its crest when that has come. */
export function wearBadge(wardrobe: Wardrobe): void {
  const { abbr, kit } = wardrobe.kits;
  wardrobe.wear((c, [x, y, w, h]) => {
    c.font = `${0.4 * h}px ${FONTS.heavy}`;
    c.textAlign = 'center';
    c.fillStyle = lumaOf(kit) > 0.55 ? '#10141c' : '#ffffff';
    c.fillText(clubLabel(abbr), x + w / 2, y + 0.65 * h, w);
  });
  const url = crestUrl(abbr);
  if (!url) return;
  const crest = new Image();
  crest.onload = () => {
    const shape = (NARROW * crest.width) / crest.height;
    wardrobe.wear((c, [x, y, w, h]) => {
      const high = Math.min(h, w / shape);
      const wide = high * shape;
      c.drawImage(crest, x + (w - wide) / 2, y + (h - high) / 2, wide, high);
    });
  };
  crest.src = url;
}
