import { html, nothing, type TemplateResult } from 'lit-html';
import {
  assetUrl,
  PORTRAIT_FRAME,
  type Portraits,
  playerIdFor,
  portraitShirt,
  type RosterPlayer,
  uniformOf,
} from '#clubs';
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

function shirtUrl(abbr: string): string {
  const { base, accent } = uniformOf(abbr, 'home');
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="${PORTRAIT_FRAME}">${portraitShirt(base, accent)}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`;
}

/** Lies over the photo that an athlete's first club took, and has him wear the shirt of another. */
export const newShirt = (photoClub: string, abbr: string) =>
  photoClub === abbr ? nothing : html`<img src=${shirtUrl(abbr)} alt="" />`;

/** An athlete's photo over his initials, in the shirt of his club. `look` names further classes. */
export function portrait(
  { nome, fotoClube }: Pick<RosterPlayer, 'nome' | 'fotoClube'>,
  abbr: string,
  look = '',
): TemplateResult {
  const photoClub = fotoClube ?? abbr;
  const url = faceUrl(photoClub, nome);
  const picture = html`<img src=${url} alt="" loading="lazy" decoding="async" @error=${orNothing} />`;
  return html`<span class="ap ${look}" aria-hidden="true">
    ${initials(nome)}${url ? [picture, newShirt(photoClub, abbr)] : nothing}
  </span>`;
}
