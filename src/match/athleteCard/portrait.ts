import { html, nothing, type TemplateResult } from 'lit-html';
import { assetUrl, type Portraits, playerIdFor } from '#clubs';
import { orNothing } from '#look';
import './portrait.css';

let faces: ReadonlyMap<string, string> = new Map();

/** Until the portraits are known, athletes show their initials. */
export function setFaces({ players }: Pick<Portraits, 'players'>): void {
  faces = new Map(Object.entries(players));
}

export function faceUrl(abbr: string, name: string): string | null {
  const path = faces.get(playerIdFor(abbr, name));
  return path === undefined ? null : assetUrl(path);
}

const initials = (name: string): string =>
  name
    .split(/\s+/)
    .filter(Boolean)
    .slice(0, 2)
    .map((word) => [...word][0])
    .join('')
    .toUpperCase() || '?';

/** His photo over his initials. `look` names further classes. */
export function portrait(abbr: string, name: string, look = ''): TemplateResult {
  const url = faceUrl(abbr, name);
  const picture = html`<img src=${url} alt="" loading="lazy" decoding="async" @error=${orNothing} />`;
  return html`<span class="ap ${look}" aria-hidden="true">${initials(name)}${url ? picture : nothing}</span>`;
}
