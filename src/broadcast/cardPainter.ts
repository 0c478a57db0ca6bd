/*
 * Paints the secret cards and their signs on a 2D canvas. Front and back start from the same
 * ground and place everything by fractions of width and height, so the layout holds at any size.
 * Icons and crown are drawn in their own units through inSquare, which restores the context
 * afterwards; write and paintGround leave their font, colours and alignment set.
 */
import { FONTS } from '#look';
import { type CardSign, CROWN, ICON_LINES, iconOf } from './cardArt.ts';
import type { CardDescription } from './moment.ts';

export type Surface = CanvasRenderingContext2D;

interface Style {
  font: string;
  colour: string;
  /** What is wider is squeezed. */
  width?: number;
}

/** Texts stand on their middle. */
export function write(
  c: Surface,
  text: string,
  [x, y]: readonly [number, number],
  { font, colour, width }: Style,
): void {
  c.font = font;
  c.fillStyle = colour;
  c.textAlign = 'center';
  c.textBaseline = 'middle';
  // An undefined width counts as left out, and the text keeps its natural size.
  c.fillText(text, x, y, width);
}

/** Runs `draw` in a picture `units` wide and high, stretched to a square around a point. */
function inSquare(
  c: Surface,
  [x, y]: readonly [number, number],
  size: number,
  [w, h]: readonly [number, number],
  draw: () => void,
): void {
  c.save();
  // Moving before scaling keeps the offset in the caller's units. For size 50 around (100, 100)
  // the corner lies at 75, and the middle of a 100-unit grid lands on 75 + 50 × 0.5 = 100.
  c.translate(x - size / 2, y - size / 2);
  c.scale(size / w, size / h);
  draw();
  c.restore();
}

export function drawCrown(
  c: Surface,
  at: readonly [number, number],
  size: number,
  colour: string,
): void {
  inSquare(c, at, size, [40, 36], () => {
    c.fillStyle = colour;
    c.fill(new Path2D(CROWN));
  });
}

/** A card's sign in a square around a point. */
export function drawIcon(
  c: Surface,
  sign: CardSign,
  at: readonly [number, number],
  size: number,
  colour: string,
): void {
  const icon = iconOf(sign);
  inSquare(c, at, size, [100, 100], () => {
    c.fillStyle = c.strokeStyle = colour;
    c.lineJoin = 'round';
    if (icon.fill) c.fill(new Path2D(icon.fill));
    for (const layer of ['stroke', 'thin', 'dash'] as const) {
      const { width, opacity, dash } = ICON_LINES[layer];
      const path = icon[layer];
      if (!path) continue;
      c.lineWidth = width;
      c.globalAlpha = opacity;
      // An empty list makes the line solid again. Widths and dashes are in grid units and scale
      // with the icon.
      c.setLineDash([...dash]);
      c.stroke(new Path2D(path));
    }
    // The thin layer may leave 0.55 behind, which would make the text pale.
    c.globalAlpha = 1;
    const { text } = icon;
    if (text)
      write(c, text.says, [text.x, text.y], { font: `${text.size}px ${FONTS.heavy}`, colour });
  });
}

/** Breaks a text between words; what has no room ends in "…". */
export function wrapLines(
  c: Pick<Surface, 'measureText'>,
  text: string,
  width: number,
  most: number,
): string[] {
  // `most` must be at least 1. The first word of a line is not measured, so a word wider than
  // `width` gets a line to itself.
  const lines: string[] = [];
  for (const word of text.split(/\s+/).filter(Boolean)) {
    const joined = lines.length > 0 ? `${lines.at(-1)} ${word}` : word;
    if (lines.length > 0 && c.measureText(joined).width <= width) lines[lines.length - 1] = joined;
    else lines.push(word);
  }
  if (lines.length <= most) return lines;
  return [...lines.slice(0, most - 1), `${lines[most - 1]}…`];
}

/**
 * It must stay in six-digit hex, since paintGround appends two digits of opacity to it.
 */
const COLOUR = '#48e4c2';

/** The printed front of a card; whoever shows it has his fingers over its lowest tenth. */
export function drawCardFace(c: Surface, w: number, h: number, card: CardDescription): void {
  // Written as a negation so that NaN is turned away too.
  if (!(w > 0 && h > 0)) return;
  const middle = w / 2;
  paintGround(c, w, h);
  const heavy = (size: number) => `${size}px ${FONTS.heavy}`;
  const kind = card.joker ? 'CARTA SECRETA · CORINGA' : 'CARTA SECRETA';
  const inCardColour = { colour: COLOUR, width: 0.82 * w };
  write(c, kind, [middle, 0.085 * h], { ...inCardColour, font: heavy(0.042 * h) });
  drawIcon(c, card, [middle, 0.255 * h], 0.42 * w, COLOUR);

  const lines = (text: string, most: number, y: number, gap: number, style: Style) => {
    // Measuring uses the context's current font, so it has to be set before the text is wrapped.
    c.font = style.font;
    const broken = wrapLines(c, text, 0.82 * w, most);
    for (const [i, line] of broken.entries()) write(c, line, [middle, (y + gap * i) * h], style);
  };
  const name = { font: heavy(0.088 * h), colour: '#f5fbfa', width: 0.82 * w };
  // Two lines stand at 0.445 and 0.54 of the height, clear of the bar at 0.6.
  lines(card.headline, 2, 0.445, 0.095, name);
  c.fillStyle = COLOUR;
  c.fillRect(0.38 * w, 0.6 * h, 0.24 * w, 0.006 * h);
  const small = { font: `700 ${0.044 * h}px ${FONTS.narrow}`, colour: '#c9f4ea' };
  lines(card.does, 3, 0.645, 0.05, small);
  write(c, card.owner, [middle, 0.83 * h], { ...inCardColour, font: heavy(0.075 * h) });
}

/** A dark card with a glow and a frame in its colour. */
function paintGround(c: Surface, w: number, h: number): void {
  const ground = c.createLinearGradient(0, 0, 0, h);
  ground.addColorStop(0, '#0d1d21');
  ground.addColorStop(1, '#061013');
  const glow = c.createRadialGradient(w / 2, 0.36 * h, 0, w / 2, 0.36 * h, 0.6 * w);
  glow.addColorStop(0, `${COLOUR}3d`);
  // The same colour at zero opacity, so that the glow fades without drifting towards another hue.
  glow.addColorStop(1, `${COLOUR}00`);
  for (const fill of [ground, glow]) {
    c.fillStyle = fill;
    c.fillRect(0, 0, w, h);
  }
  c.strokeStyle = COLOUR;
  c.lineWidth = 0.012 * w;
  c.strokeRect(0.05 * w, 0.035 * h, 0.9 * w, 0.93 * h);
}

/** What every card shows until it is turned. */
export function drawCardBack(c: Surface, w: number, h: number): void {
  paintGround(c, w, h);
  drawCrown(c, [w / 2, 0.46 * h], 0.5 * w, COLOUR);
}
