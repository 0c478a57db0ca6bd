import { html } from 'lit-html';
import { drawIcon, icons } from '#look';

const PERSON = 'M9 5a3 3 0 1 0 0 6 3 3 0 1 0 0-6zM3.5 19c0-3.3 2.5-5 5.5-5s5.5 1.7 5.5 5';
const FACE = 'M12 4a8 8 0 1 0 0 16 8 8 0 1 0 0-16zM8.5 10h1.5M14 10h1.5';

/** The career's pictures. They take the colour of the text around them. */
export const I = {
  trofeu: icons.cup,
  central: drawIcon('M4 11.5l8-7 8 7M6 10v10h12V10M10 20v-5h4v5'),
  elenco: drawIcon(`${PERSON}M15.5 5.3a3 3 0 0 1 0 5.4M17.5 14.3c2 .7 3 2.4 3 4.7`),
  jogo: drawIcon('M5 16L3.5 7.5l4.7 3L12 5l3.8 5.5 4.7-3L19 16zM5 20h14'),
  taticas: drawIcon(
    'M3 5h18v14H3zM12 5v14M12 9.5a2.5 2.5 0 1 0 0 5 2.5 2.5 0 1 0 0-5zM3 9.5h3v5H3M21 9.5h-3v5h3',
  ),
  mercado: icons.swap,
  mais: drawIcon('M5 6h2M11 6h2M17 6h2M5 12h2M11 12h2M17 12h2M5 18h2M11 18h2M17 18h2'),
  caixa: drawIcon('M4 13l2.5-8h11L20 13v6H4zM4 13h4.5l1.5 2.5h4l1.5-2.5H20'),
  seta: icons.arrow,
  volta: icons.back,
  x: icons.close,
  coroa: html`<svg class="icon filled" viewBox="0 0 24 24" aria-hidden="true">
    <path d="M4 18L2.5 7l5.5 4 4-6 4 6 5.5-4L20 18z"></path>
  </svg>`,
  diretoria: drawIcon('M5 20V5h14v15M3 20h18M10 20v-4h4v4M9 9h2M13 9h2M9 12.5h2M13 12.5h2'),
  imprensa: drawIcon(
    'M12 4a3 3 0 0 0-3 3v4a3 3 0 0 0 6 0V7a3 3 0 0 0-3-3zM6 11a6 6 0 0 0 12 0M12 17v3M9 20h6',
  ),
  vestiario: drawIcon(`${PERSON}M16 10h5M18.5 7.5L21 10l-2.5 2.5`),
  tabela: drawIcon('M4 6h16M4 10h16M4 14h16M4 18h10'),
  cal: drawIcon('M4 6h16v14H4zM4 10.5h16M8 3.5V8M16 3.5V8'),
  din: drawIcon('M3 7h18v10H3zM12 9.5a2.5 2.5 0 1 0 0 5 2.5 2.5 0 1 0 0-5zM6 12h1M17 12h1'),
  news: drawIcon('M4 5h13v14H4zM17 9h3v10h-3M7 9h7M7 12h7M7 15h4'),
  ajustes: icons.gear,
  sair: drawIcon('M13 4H5v16h8M10 12h10M16.5 8.5L20 12l-3.5 3.5'),
  vazio: drawIcon('M4 6h16v12H4zM8 12h8'),
  medico: drawIcon('M12 5v14M5 12h14'),
  scout: drawIcon('M10.5 5a5.5 5.5 0 1 0 0 11 5.5 5.5 0 1 0 0-11zM14.5 14.5L20 20'),
  feliz: drawIcon(`${FACE}M8.5 14c1.8 2.5 5.2 2.5 7 0`),
  neutro: drawIcon(`${FACE}M8.5 14.5h7`),
  triste: drawIcon(`${FACE}M8.5 15.5c1.8-2.5 5.2-2.5 7 0`),
  treino: drawIcon('M4 9v6M7 7v10M17 7v10M20 9v6M7 12h10'),
  up: drawIcon('M12 19V5M6 11l6-6 6 6'),
  check: drawIcon('M5 12.5l4.5 4.5L19 7.5'),
  bola: drawIcon('M12 4a8 8 0 1 0 0 16 8 8 0 1 0 0-16zM12 8.5l3.5 2.5-1.3 4H9.8l-1.3-4z'),
  cadeado: drawIcon('M5 11h14v9H5zM8 11V8a4 4 0 0 1 8 0v3M12 14.5v2'),
  draft: drawIcon('M12 4l2.4 5 5.6.7-4.1 3.8 1.1 5.5-5-2.8-5 2.8 1.1-5.5L4 9.7 9.6 9z'),
} as const;
