import { expect, test } from 'vitest';
import type { LedgerEntry } from '#carreira';
import { makeCareer } from '../../../carreira/career.fixture.ts';
import { cashOverTime } from './cashCurve.ts';

test('the cash of the past follows from what came in and went out since', () => {
  const c = makeCareer();
  const entry = (date: string, value: number, club = c.user, season = 1): LedgerEntry => {
    return { date, season, club, kind: 'venda', value, note: '' };
  };
  expect(cashOverTime(c)).toEqual([]);
  c.ledger = [
    entry('2026-02-12', 100_000),
    entry('2026-02-12', -50_000),
    entry('2026-02-11', 500_000, 'OKR'),
    entry('2026-02-02', -250_000),
    entry('2025-06-01', 70_000, c.user, 0),
  ];
  expect(cashOverTime(c)).toEqual([
    ['2026-02-01', 1_100_000],
    ['2026-02-02', 850_000],
    ['2026-02-12', 900_000],
  ]);
});
