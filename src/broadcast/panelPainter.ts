import { clamp } from '#common';
import type { Side } from '#engine';
import { FONTS } from '#look';
import { drawCrown, type Surface, write } from './cardPainter.ts';
import type { CeremonyMoment, WatchedView } from './moment.ts';
import { clock, clubTag, pairing } from './names.ts';
import { type BroadcastPresentation, ease, presentation } from './presentation.ts';
import { score } from './theme.ts';

export interface PanelOptions {
  role: 'main' | 'team' | 'ribbon';
  /** Of a club's own panel. */
  team?: Side;
  /** Seconds that the chevrons have moved for; the moment's when absent. */
  time?: number;
  /** How much of a change has come in, 0 to 1. */
  wipe?: number;
}

const GROUND = '#080a0e';
const WHITE = '#f7f8fa';

/** Paints one of the arena's LED panels, `w` by `h` pixels. */
export function drawPanel(
  c: Surface,
  w: number,
  h: number,
  view: WatchedView,
  moment: CeremonyMoment | null,
  { role, team = 0, time, wipe = 1 }: PanelOptions,
): void {
  if (!(w > 0 && h > 0)) return;
  const on = presentation(view, moment);
  const { css } = on.theme;
  paintGround(c, w, h, css, time ?? on.seconds);
  if (role === 'team') paintClub(c, w, h, view, on, team);
  else if (role === 'ribbon' || w > 12 * h) paintRibbon(c, w, h, ribbonText(view, moment, on), css);
  else if (moment?.kind === 'card') paintPerson(c, w, h, cardLines(view, moment, on), css);
  else if (moment?.kind === 'president')
    paintPerson(c, w, h, presidentLines(view, moment, on), css);
  else paintMain(c, w, h, view, on);
  if (wipe < 1) paintWipe(c, w, h, css, ease(clamp(wipe, 0, 1)));
}

/** Chevrons run to the right over a dark ground, between two bars of light. */
function paintGround(c: Surface, w: number, h: number, accent: string, time: number): void {
  c.fillStyle = GROUND;
  c.fillRect(0, 0, w, h);
  const glow = c.createLinearGradient(0, 0, w, h);
  glow.addColorStop(0, accent);
  glow.addColorStop(0.52, '#101217');
  glow.addColorStop(1, accent);
  c.globalAlpha = 0.35;
  c.fillStyle = glow;
  c.fillRect(0, 0, w, h);

  c.globalAlpha = 0.13;
  c.fillStyle = accent;
  c.beginPath();
  const stride = Math.max(1.9 * h, 1);
  const offset = (((time * 0.2 * h) % stride) + stride) % stride;
  for (let x = offset - stride; x < w + stride; x += stride) {
    c.moveTo(x, 0);
    c.lineTo(x + 0.66 * h, 0);
    c.lineTo(x + 1.4 * h, h / 2);
    c.lineTo(x + 0.66 * h, h);
    c.lineTo(x, h);
    c.lineTo(x + 0.74 * h, h / 2);
    c.closePath();
  }
  c.fill();
  c.globalAlpha = 1;
  c.fillRect(0, 0, w, Math.max(2, 0.019 * h));
  c.fillRect(0, 0.978 * h, w, Math.max(2, 0.022 * h));
}

const heavy = (size: number) => `${size}px ${FONTS.heavy}`;

/** A large line over a small one. */
function paintLines(
  c: Surface,
  w: number,
  [title, y, size, width]: readonly [string, number, number, number],
  [subtitle, below, small, room]: readonly [string, number, number, number],
  accent: string,
): void {
  write(c, title, [w / 2, y], { font: heavy(size), colour: WHITE, width });
  write(c, subtitle, [w / 2, below], { font: heavy(small), colour: accent, width: room });
}

function paintClub(
  c: Surface,
  w: number,
  h: number,
  view: WatchedView,
  { theme: { css, label } }: BroadcastPresentation,
  team: Side,
): void {
  const room = w - 0.38 * h;
  const tag = [clubTag(view, team), 0.46 * h, 0.49 * h, room] as const;
  paintLines(c, w, tag, [label, 0.82 * h, 0.12 * h, room], css);
}

/** A ribbon has room for one line: what came out, if anything has. */
function ribbonText(
  view: WatchedView,
  moment: CeremonyMoment | null,
  { theme: { kind, label, detail, revealed } }: BroadcastPresentation,
): string {
  if (kind === 'normal') return pairing(view, '   ×   ');
  const result = revealed && (kind === 'dice' || kind === 'card');
  const goal = moment?.kind === 'replay' && moment.goalTeam !== undefined;
  return result || goal || kind === 'matchball' ? detail : label;
}

/** The same words all along, with crowns between them. */
function paintRibbon(c: Surface, w: number, h: number, text: string, accent: string): void {
  const cell = Math.min(w, Math.max(8.5 * h, w / 5));
  const style = { font: heavy(0.48 * h), colour: '#f8f9fb', width: 0.82 * cell };
  for (let x = cell / 2; x < w + cell / 2; x += cell) {
    write(c, text, [x, 0.54 * h], style);
    drawCrown(c, [x - 0.44 * cell, 0.5 * h], 0.36 * h, accent);
  }
}

/**
 * Whoever is presented stands in front of a side of the board, and the picture's top is taken by the
 * scoreboard: there are three short lines in the middle, the first one large.
 */
function paintPerson(c: Surface, w: number, h: number, lines: PersonLines, accent: string): void {
  const small = { font: heavy(0.15 * h), colour: accent };
  const styles = [{ font: heavy(0.36 * h), colour: WHITE }, small, small];
  for (const [i, y] of [0.43, 0.7, 0.89].entries()) {
    write(c, lines[i]!, [w / 2, y * h], { ...styles[i]!, width: 0.3 * w });
  }
}
type PersonLines = readonly [string, string, string];

/** What a card is and does once that may be known, and whose it is. */
function cardLines(
  view: WatchedView,
  { team }: CeremonyMoment<'card'>,
  { theme: { label, detail, card } }: BroadcastPresentation,
): PersonLines {
  const owner = clubTag(view, team);
  if (!card) return [label, detail, owner];
  return [card.headline, card.does, `${card.joker ? card.cardLabel : label} · ${owner}`];
}

const presidentLines = (
  view: WatchedView,
  { team, presidentName }: CeremonyMoment<'president'>,
  { theme: { label } }: BroadcastPresentation,
): PersonLines => [presidentName, label, clubTag(view, team)];

function paintMain(
  c: Surface,
  w: number,
  h: number,
  view: WatchedView,
  on: BroadcastPresentation,
): void {
  const { kind, css, label, detail } = on.theme;
  const crowns = (inset: number, size: number) => {
    for (const x of [inset, 1 - inset]) drawCrown(c, [x * w, 0.45 * h], size * h, css);
  };
  if (kind === 'normal' || kind === 'final') {
    const line = [score(view, ['   ', '  —  ']), 0.47 * h, 0.42 * h, 0.76 * w] as const;
    const below = kind === 'final' ? detail : `${clock(view.clock ?? 0)}  ·  TORVANE`;
    paintLines(c, w, line, [below, 0.79 * h, 0.13 * h, 0.75 * w], css);
    crowns(0.055, 0.4);
    return;
  }
  const title = kind === 'matchball' ? detail : on.title;
  const subtitle = kind === 'matchball' ? label : on.subtitle;
  const line = [title, 0.48 * h, 0.49 * h, 0.76 * w] as const;
  paintLines(c, w, line, [subtitle, 0.81 * h, 0.14 * h, 0.8 * w], css);
  crowns(0.058, 0.42);
}

/** A slanted edge of light uncovers the panel from the left; `share` of it so far. */
function paintWipe(c: Surface, w: number, h: number, accent: string, share: number): void {
  const x = -h + (w + 2 * h) * share;
  const slant = h / 2;
  const cover = (from: number, to: number, colour: string) => {
    c.fillStyle = colour;
    c.beginPath();
    c.moveTo(from + slant, 0);
    c.lineTo(to + slant, 0);
    c.lineTo(to - slant, h);
    c.lineTo(from - slant, h);
    c.fill();
  };
  cover(x, w + 2 * h, GROUND);
  cover(x, x + Math.max(0.35 * h, 6), accent);
}
