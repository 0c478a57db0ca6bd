import type { SecretCardType } from '#engine';
import type { CardDescription } from './moment.ts';

/** The layers of an icon on a 100 × 100 grid, each one path. */
export interface CardIcon {
  fill?: string;
  stroke?: string;
  thin?: string;
  dash?: string;
  text?: { x: number; y: number; size: number; says: string };
}

/** How an icon's lines are drawn. */
export const ICON_LINES = {
  stroke: { width: 6, opacity: 1, dash: [] },
  thin: { width: 1.6, opacity: 0.55, dash: [] },
  dash: { width: 4, opacity: 1, dash: [5] },
} as const;

const disc = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;
const FAR_GOAL = 'M14 46V14H86V46';

const ICONS: Readonly<Record<SecretCardType | 'steal', CardIcon>> = {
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
  steal: {
    fill: 'M18 30H52V78H18zM60 62H84L81 47 100 66 81 85 84 70H60z',
    stroke: 'M40 20H74V68',
  },
};

/** What an icon tells of a card. */
export type CardSign = Pick<CardDescription, 'cardType'> &
  Partial<Pick<CardDescription, 'joker' | 'jokerAs'>>;

/** A joker keeps its own sign whatever it became, unless it stole a card. */
export function iconOf({ cardType, joker, jokerAs }: CardSign): CardIcon {
  if (joker) return ICONS[jokerAs === 'steal' ? 'steal' : 'coringa'];
  return ICONS[cardType] ?? ICONS.coringa;
}

/** The league's sign, 40 wide and 36 high. */
export const CROWN = 'M3 9L11 17 20 3 29 17 37 9 32 29H8zM10 32H30V35H10z';

/** The physical card, 92 wide and 134 high: its edge, a line inside it, and the crown on its back. */
export const CARD = {
  edge: 'M46 3L85 16 88 21V119L46 131 4 119V21L7 16z',
  inset: 'M46 10L81 22V113L46 124 11 113V22z',
  back: 'M27 53L37 62 46 45 55 62 65 53 60 79H32zM33 82H59V86H33z',
};
