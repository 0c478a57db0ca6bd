import { expect, test } from 'vitest';
import { type CareerState, Carreira } from '#carreira';
import { makeCareer } from '../../../carreira/career.fixture.ts';
import { marksOf, nextOf } from './marks.ts';

/** On the eve of the first round, a Monday, on which a window closes, too. */
function eve(): CareerState {
  const c = makeCareer();
  Carreira.M.windows(c)[0]!.close = '2026-02-16';
  return c;
}
const WEDNESDAY = 3;

test.each<[string, string, string | undefined, { foco: string } | null | undefined]>([
  ['the eve of a match', '2026-02-15', 'Folga', undefined],
  ['a match, though a window ends, too', '2026-02-16', 'HYT × KIVORA', undefined],
  ['the day after a match', '2026-02-17', 'Folga', undefined],
  ['a day that is left to the staff', '2026-02-18', 'Treino', undefined],
  ['a day with a plan', '2026-02-18', 'Passe', { foco: 'passe' }],
  ['a day of rest', '2026-02-18', undefined, null],
  ['a past day without a record', '2026-02-05', undefined, undefined],
  ['the everyday of another month', '2026-03-04', undefined, undefined],
])('%s', (_, date, label, planned) => {
  const c = eve();
  if (planned !== undefined) Carreira.T.setSlot(c, WEDNESDAY, 1, planned);
  expect(marksOf(c).get(date)?.label).toBe(label);
});

test('the last match of an edition that is over has its result', () => {
  const c = eve();
  const date = '2026-02-09';
  c.clubs[c.user]!.last = date;
  c.lastMatch = { date, opp: 'HYT', won: true, score: '3 a 2' } as CareerState['lastMatch'];
  expect(marksOf(c).get(date)?.label).toBe('V 3×2');
});

test('what comes next leaves out the everyday', () => {
  const c = eve();
  expect(nextOf(c, marksOf(c)).map(([date, { kind }]) => `${date} ${kind}`)).toEqual([
    '2026-02-16 jogo',
    '2026-02-23 jogo',
    '2026-03-02 jogo',
    '2026-03-09 jogo',
  ]);
});
