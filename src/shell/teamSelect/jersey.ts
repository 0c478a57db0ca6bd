import { html, nothing, type SVGTemplateResult, svg, type TemplateResult } from 'lit-html';
import type { UniformDescriptor } from '#clubs';

const SHIRT =
  'M42 9Q50 19 58 9L72 13Q82 16 86 25L96 43 82 51 74 40V92Q50 97 26 92V40L18 51 4 43 14 25Q18 16 28 13z';
const COLLAR = 'M41.5 8Q50 19.5 58.5 8';
const SLEEVES = 'M26 41L29 0H0V60H26zM74 41L71 0H100V60H74z';
const CUFFS = 'M3 41L19 50.5M97 41L81 50.5';
/** Where light and shade fall on the cloth. */
const SHADE = 'M74 92V40L70 14 66 60 60 95zM26 41L29 60 27 92H26z';
const SHINE = 'M30 14L34 52 31 92H38L44 50 38 12z';

const stripes = (width: number, ...middles: number[]) =>
  middles.map((x) => `M${x - width / 2} 0h${width}V100h${-width}z`).join('');
const bands = (height: number, ...tops: number[]) =>
  tops.map((y) => `M0 ${y}H100v${height}H0z`).join('');

const SASH = 'M10 82L76 2 98 18 32 98z';
const PATTERNS: Readonly<Partial<Record<UniformDescriptor['pattern'], string>>> = {
  'vstripes-thin': stripes(3, 22, 30, 38, 46, 54, 62, 70, 78),
  'vstripes-wide': stripes(7, 26, 42, 58, 74),
  hstripes: bands(7, 36, 52, 68, 84),
  shoulder: 'M0 0H100V27Q50 37 0 27z',
  sidestripes: 'M26 30h5V100h-5zM69 30h5V100h-5z',
  solid: '',
};

let drawn = 0;

/** A shirt seen from the front. `look` names further classes. */
export function jersey(kit: UniformDescriptor, look = ''): TemplateResult {
  const pattern = PATTERNS[kit.pattern] ?? SASH;
  // One of its own, since a shape in a hidden drawing would clip everything away.
  const outline = `jersey-${++drawn}`;
  return html`<svg class="jersey ${look}" viewBox="0 0 100 100" aria-hidden="true">
    <clipPath id=${outline}><path d=${SHIRT}></path></clipPath>
    <g clip-path="url(#${outline})">
      <path d=${SHIRT} fill=${kit.base}></path>
      ${pattern ? shape(pattern, kit.accent, pattern === SASH ? 0.85 : 1) : nothing}
      ${shape(SLEEVES, kit.sleeve)} ${line(CUFFS, kit.cuff, 7)} ${line(COLLAR, kit.collar, 4)}
      ${shape(SHADE, '#000', 0.16)} ${shape(SHINE, '#fff', 0.1)}
    </g>
    <path d=${SHIRT} fill="none" stroke="#0b0d12" stroke-width="2" opacity=".55"></path>
  </svg>`;
}

const shape = (path: string, colour: string, opacity = 1): SVGTemplateResult =>
  svg`<path d=${path} fill=${colour} opacity=${opacity}></path>`;

const line = (path: string, colour: string, width: number): SVGTemplateResult =>
  svg`<path d=${path} fill="none" stroke=${colour} stroke-width=${width}></path>`;
