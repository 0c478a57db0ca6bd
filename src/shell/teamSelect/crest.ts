import { html, type TemplateResult } from 'lit-html';
import { clubLabel, crestUrl, type TeamRow } from '#clubs';

/** A club's crest; its abbreviation where it has none. `look` names further classes. */
export function crest({ abbr }: Pick<TeamRow, 'abbr'>, look = ''): TemplateResult {
  const url = crestUrl(abbr);
  return url
    ? html`<img class="crest ${look}" src=${url} alt="" decoding="async" />`
    : html`<span class="crest figure ${look}">${clubLabel(abbr)}</span>`;
}
