/*
 * Draws the sign of a secret card as an SVG fragment, from a table of path data keyed by card
 * type. The function stacks the layers that an entry has and leaves out the others. It returns no
 * outer `svg` element: the caller provides that, with the scale and the colour.
 */
import { nothing, type SVGTemplateResult, svg } from 'lit-html';
import type { SecretCardType } from '#engine';

/** The layers of an icon on a 100 × 100 grid, each one path. */
interface CardIcon {
  fill?: string;
  stroke?: string;
  thin?: string;
  dash?: string;
  /**
   * `x` and `y` are the middle of the text, not its baseline.
   */
  text?: { x: number; y: number; size: number; says: string };
}

/**
 * Two half circles, from the left edge to the right and back, because an arc that ends where it
 * starts draws nothing. disc(50, 84, 6) starts at 44 84 and goes 12 right, then 12 left.
 */
const disc = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;
const FAR_GOAL = 'M14 46V14H86V46';

/**
 * The Record type demands an entry for each card type, so a new one won't compile without its
 * icon.
 */
const ICONS: Readonly<Record<SecretCardType, CardIcon>> = {
  'gol-duplo': {
    stroke: disc(50, 52, 32),
    fill: 'M50 39L60 46 56 58H44L40 46z',
    text: { x: 80, y: 22, size: 24, says: '×2' },
  },
  suspensao: {
    fill: `${disc(51, 22, 9)}M33 88V58a18 18 0 0 1 36 0V88z`,
    text: { x: 82, y: 30, size: 26, says: '−1' },
  },
  penalti: {
    stroke: 'M14 70V30H86V70',
    thin: 'M14 42H86M14 56H86M32 30V70M50 30V70M68 30V70',
    fill: disc(50, 84, 6),
  },
  'penalti-shootout': {
    stroke: FAR_GOAL,
    fill: disc(50, 58, 6),
    dash: 'M50 96V70',
  },
  'jogador-estrela': {
    fill: 'M50 10L61 34 87 37 68 55 73 81 50 68 27 81 32 55 13 37 39 34z',
  },
  'penalti-reverso': {
    stroke: `${FAR_GOAL}M60 86C82 80 82 60 72 52`,
    fill: `${disc(46, 78, 6)}M68 44L80 54 66 60z`,
  },
  coringa: {
    fill: `M16 70L29 28 41 54 50 14 59 54 71 28 84 70zM16 74H84V83H16z${disc(29, 24, 5)}${disc(50, 11, 5)}${disc(71, 24, 5)}`,
  },
};

/** A secret card's sign, for a drawing of one's own: 100 units wide and high, in its colour. */
export function cardIconSvg(type: SecretCardType): SVGTemplateResult {
  const { fill, stroke, thin, dash, text } = ICONS[type];
  // A layer without a path yields `nothing`; the defaults are a solid, opaque line.
  const line = (path: string | undefined, width: number, opacity = 1, dashes = 'none') =>
    path
      ? svg`<path d=${path} fill="none" stroke="currentColor" stroke-width=${width}
          stroke-linejoin="round" stroke-dasharray=${dashes} opacity=${opacity}></path>`
      : nothing;
  return svg`
    ${fill ? svg`<path d=${fill} fill="currentColor"></path>` : nothing}
    ${line(stroke, 6)} ${line(thin, 1.6, 0.55)} ${line(dash, 4, 1, '5')}
    ${
      text
        ? svg`<text class="figure" x=${text.x} y=${text.y} font-size=${text.size} fill="currentColor"
            text-anchor="middle" dominant-baseline="central">${text.says}</text>`
        : nothing
    }
  `;
}
