import { html, type TemplateResult } from 'lit-html';
import { crestUrl, type TeamRow } from '#clubs';
import { orElse } from '#look';

/** The size at which letters fill a crest 24 wide, whatever their number. */
const sizeOf = (abbr: string): number => 22 / Math.max(1, abbr.length);

/** The abbreviation in the colour and type of the text around a crest that can't be had. */
const showLetters = orElse((image) => {
  const abbr = image.dataset.club!;
  const { color, fontFamily } = getComputedStyle(image);
  const type = `font:600 ${sizeOf(abbr)}px ${fontFamily.replaceAll('"', "'")}`;
  const letters = `<text x="12" y="12" style="${type}" fill="${color}" text-anchor="middle" dominant-baseline="central">${abbr}</text>`;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">${letters}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`;
});

/** A club's crest; its abbreviation where it has none. `look` names further classes. */
export function crest({ abbr }: Pick<TeamRow, 'abbr'>, look = ''): TemplateResult {
  const url = crestUrl(abbr);
  return url
    ? html`<img class="crest ${look}" src=${url} data-club=${abbr} alt="" decoding="async" @error=${showLetters} />`
    : html`<svg class="crest figure ${look}" viewBox="0 0 24 24" role="img" aria-label=${abbr}>
        <text x="12" y="12" font-size=${sizeOf(abbr)} fill="currentColor" text-anchor="middle" dominant-baseline="central">${abbr}</text>
      </svg>`;
}
