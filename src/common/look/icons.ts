import { html, type TemplateResult } from 'lit-html';

/** An icon from one line drawn on a 24 × 24 grid; it takes the colour of the text around it. */
export const drawIcon = (line: string): TemplateResult =>
  html`<svg class="icon" viewBox="0 0 24 24" aria-hidden="true"><path d=${line}></path></svg>`;

export const icons = {
  arrow: drawIcon('M4 12h15M13 6l6 6-6 6'),
  back: drawIcon('M15 5l-7 7 7 7'),
  bolt: drawIcon('M13 3L5 14h6l-1 7 8-11h-6z'),
  camera: drawIcon('M3 7h11v10H3zM14 11l6-3.5v9L14 13'),
  chev: drawIcon('M9 5l7 7-7 7'),
  close: drawIcon('M6 6l12 12M18 6L6 18'),
  cup: drawIcon(
    'M7 4h10v5a5 5 0 0 1-10 0zM7 6H4v1a4 4 0 0 0 3.5 4M17 6h3v1a4 4 0 0 1-3.5 4M12 14v5M8 20h8',
  ),
  fullscreen: drawIcon('M4 9V4h5M15 4h5v5M20 15v5h-5M9 20H4v-5'),
  gear: drawIcon(
    'M12 6a6 6 0 1 0 0 12 6 6 0 1 0 0-12zM12 10.5a1.5 1.5 0 1 0 0 3 1.5 1.5 0 1 0 0-3zM12 3v2M12 19v2M3 12h2M19 12h2M5.6 5.6L7 7M17 17l1.4 1.4M5.6 18.4L7 17M17 7l1.4-1.4',
  ),
  help: drawIcon('M8 8.5a4 4 0 1 1 5.8 3.5c-1.2.6-1.8 1.3-1.8 2.7M12 17v2.5'),
  menu: drawIcon('M4 7h16M4 12h16M4 17h16'),
  pause: drawIcon('M8 5v14M16 5v14'),
  play: drawIcon('M7 4.5v15L19 12z'),
  restart: drawIcon('M5 5v5h5M5.5 10A7.2 7.2 0 1 1 5 14.5'),
  rotate: drawIcon('M8 3h8v18H8zM11.5 18h1'),
  save: drawIcon('M5 4h11l3 3v13H5zM8 4v4h6V4M8 20v-6h8v6'),
  sound: drawIcon(
    'M4 9.5v5h3.5l4.5 4v-13l-4.5 4zM15.5 9a4.2 4.2 0 0 1 0 6M18 6a8.5 8.5 0 0 1 0 12',
  ),
  swap: drawIcon('M4 8h14M14 4l4 4-4 4M20 16H6M10 12l-4 4 4 4'),
} as const;
