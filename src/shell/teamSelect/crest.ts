import { html, type TemplateResult } from 'lit-html';
import { crestUrl, type TeamRow } from '#clubs';

/** A club's crest; its abbreviation where it has none. `look` names further classes. */
export function crest({ abbr }: Pick<TeamRow, 'abbr'>, look = ''): TemplateResult {
  const url = crestUrl(abbr);
  return url
    ? html`<img class="crest ${look}" src=${url} alt="" decoding="async" />`
    : html`<svg class="crest figure ${look}" viewBox="0 0 24 24" role="img" aria-label=${abbr}>
        <text x="12" y="12" font-size=${22 / Math.max(1, abbr.length)} fill="currentColor" text-anchor="middle" dominant-baseline="central">${abbr}</text>
      </svg>`;
}
