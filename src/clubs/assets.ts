/** The asset tree of the clubs, seen from the app page. */
export const ASSET_ROOT = '../../public/duvessa/';
export const DATA_ROOT = `${ASSET_ROOT}assets/data/`;

/** The address of a path stored in a data file; blanks and the like survive. */
export const assetUrl = (path: string): string =>
  ASSET_ROOT + path.split('/').map(encodeURIComponent).join('/');

const CRESTS: Readonly<Record<string, string>> = {
  QVM: 'quevam-logo.webp',
  OKR: 'okaru-logo.webp',
  TZM: 'tazmel-logo.webp',
  RXA: 'ruxaro-logo.webp',
  WBN: 'wobrane-logo.webp',
  KIV: 'kivora-logo.png',
  R8N: 'r8n-logo.webp',
  PRAX: 'prax-logo.webp',
  JOP: 'jopalos-logo.webp',
  HYT: 'hulvex-logo.png',
};

/** The address of a club's crest, or none for a club without one. */
export const crestUrl = (abbr: string): string | null =>
  Object.hasOwn(CRESTS, abbr) ? `${ASSET_ROOT}assets/logos/${CRESTS[abbr]}` : null;
