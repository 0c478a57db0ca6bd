import type { CareerDate } from '../state/index.ts';

const DAY = 86_400_000;
export const WEEKDAYS = ['Dom', 'Seg', 'Ter', 'Qua', 'Qui', 'Sex', 'Sáb'];
const MONTHS = [
  ...['jan', 'fev', 'mar', 'abr', 'mai', 'jun'],
  ...['jul', 'ago', 'set', 'out', 'nov', 'dez'],
];

/** Whole days since 1970-01-01. */
export const dayNumber = (date: CareerDate): number => Date.parse(date) / DAY;

export const addDays = (date: CareerDate, days: number): CareerDate =>
  new Date((dayNumber(date) + days) * DAY).toISOString().slice(0, 10);

/** From the first day to the second; negative when that one is earlier. */
export const diffDays = (from: CareerDate, to: CareerDate): number =>
  dayNumber(to) - dayNumber(from);

/** Days that a wait still lasts which began on a day, or never. */
export const waitLeft = (
  since: CareerDate | null | undefined,
  days: number,
  today: CareerDate,
): number => (since ? Math.max(0, days - diffDays(since, today)) : 0);

/** 0 on Sundays. */
export const weekday = (date: CareerDate): number => new Date(date).getUTCDay();

/** The calendar year of a season. */
export const yearOf = (season: number): number => 2025 + season;

export const seasonOf = (date: CareerDate): number => Number(date.slice(0, 4)) - yearOf(0);

/** "Seg 16". */
export const fmtShort = (date: CareerDate): string =>
  `${WEEKDAYS[weekday(date)]} ${Number(date.slice(8))}`;

/** "Seg 16 fev". */
export const fmtDate = (date: CareerDate): string =>
  `${fmtShort(date)} ${MONTHS[Number(date.slice(5, 7)) - 1]}`;
