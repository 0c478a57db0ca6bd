/** One image dresses a whole figure: every part of the body reads its own cell of this sheet. */
export const SHEET = { width: 512, height: 256 };

/** x, y, width and height in pixels. */
export type Cell = readonly [number, number, number, number];

export const CELLS = {
  /** Right side, front, left side, back. */
  shirt: [0, 0, 256, 160],
  sleeve: [0, 160, 96, 48],
  shorts: [96, 160, 96, 48],
  sock: [192, 160, 64, 48],
  /** Right ear, face, left ear, neck. */
  head: [0, 208, 128, 48],
  /** White, for parts in a colour of their own. */
  plain: [200, 224, 16, 16],
  trim: [160, 224, 16, 16],
} satisfies Record<string, Cell>;

/** Where a shirt has its badge. */
export const CHEST: Cell = [45, 33, 38, 24];

/** The part of the shirt's cell that the number covers, as shares of its width and height. */
export interface Back {
  left: number;
  right: number;
  top: number;
  bottom: number;
}
export const NUMBER_WINDOW: Back = { left: 10 / 16, right: 14 / 16, top: 0.18, bottom: 0.69 };

const NUMBER_SIZE = 42;
const NUMBERS_A_ROW = 6;
export const NUMBER_PLACES = NUMBERS_A_ROW * NUMBERS_A_ROW;

export const numberCell = (place: number): Cell => [
  CELLS.shirt[2] + (place % NUMBERS_A_ROW) * NUMBER_SIZE,
  Math.floor(place / NUMBERS_A_ROW) * NUMBER_SIZE,
  NUMBER_SIZE,
  NUMBER_SIZE,
];

/** Where a point of a cell lies in the sheet; cells keep a pixel off their neighbours. */
export const imageOf = ([x, y, w, h]: Cell, right: number, down: number): [number, number] => [
  (x + 1 + right * (w - 2)) / SHEET.width,
  1 - (y + 1 + down * (h - 2)) / SHEET.height,
];
