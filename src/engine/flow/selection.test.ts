/*
 * Tests a selection from the request to its confirmation. A helper prepares the match and opens
 * the selection; the tests then give answers to validSelection or confirmSelection and check which
 * are accepted and who ends up on the pitch.
 */
import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { active, type DiceValue, type Match, type SelectionKind } from '../state/index.ts';
import { confirmSelection } from './confirmSelection.ts';
import { requestSelection, validSelection } from './selection.ts';

function selecting(kind: SelectionKind, diceValue: DiceValue = 1, out: string[] = []): Match {
  const m = liveMatch({ mode: 'play', userTeam: 0 });
  m.diceValue = diceValue;
  // Must come before the request, which fixes the eligible athletes, the proposals and the number
  // asked for.
  for (const id of out) m.byId.get(id)!.sentOff = true;
  requestSelection(m, kind);
  return m;
}

// A dice value of 1 asks for two athletes, one of them a keeper while the side has one available.
// AZU-4 is sent off here, so naming him fails; the other rows break the count, uniqueness, team,
// identity or type.
test.each<[unknown, boolean]>([
  [['AZU-1', 'AZU-9'], true],
  [['AZU-9', 'AZU-8'], true],
  [['AZU-2', 'AZU-3'], false],
  [['AZU-1'], false],
  [['AZU-1', 'AZU-1'], false],
  [['AZU-1', 'RUB-2'], false],
  [['AZU-1', 'AZU-4'], false],
  [['AZU-1', 'nobody'], false],
  [['AZU-1', null], false],
  ['AZU-1', false],
  [null, false],
])('one against one: %j may play: %s', (ids, valid) => {
  const m = selecting('dice', 1, ['AZU-4']);
  expect(validSelection(m, m.selection, ids)).toBe(valid);
});

test('a side without keepers may choose two outfielders', () => {
  // With both keepers sent off none is available, and the demand for one lapses.
  const m = selecting('dice', 1, ['AZU-1', 'AZU-8']);
  expect(validSelection(m, m.selection, ['AZU-2', 'AZU-3'])).toBe(true);
});

test('the person chooses for his side, the rival takes what is proposed', () => {
  const m = selecting('dice', 3);
  expect(m).toMatchObject({ stage: 'dice-select', selection: { n: 3, gk: false, team: 0 } });
  // One name for three places is refused and the selection stays open, so the next answer can
  // still succeed.
  expect(confirmSelection(m, ['AZU-14'])).toBe(false);
  expect(confirmSelection(m, ['AZU-14', 'AZU-15', 'AZU-16'])).toBe(true);
  expect(m).toMatchObject({ selection: null, stage: 'countdown', dropContext: 'dice' });
  expect(m.format).toMatchObject({ n: 3, gk: false });
  // The last of them makes room for the keeper.
  expect(active(m, 0).map((p) => p.id)).toEqual(['AZU-1', 'AZU-14', 'AZU-15']);
  expect(active(m, 1)).toHaveLength(3);
});

test.each<SelectionKind>(['dice', 'matchball', 'shootout'])(
  'a side with too few athletes left can still confirm: %s',
  (kind) => {
    // Leaves AZU-1 to AZU-3, of whom only the last two are proposed.
    const out = Array.from({ length: 16 }, (_, i) => `AZU-${i + 1}`).slice(3);
    const m =
      kind === 'shootout'
        ? liveMatch({ mode: 'play', scenario: kind })
        : liveMatch({ mode: 'play' });
    m.diceValue = 3;
    for (const id of out) m.byId.get(id)!.sentOff = true;
    requestSelection(m, kind);
    expect(m.selection!.ids).toEqual(['AZU-2', 'AZU-3']);
    // The answer is measured against the two proposed names, not against the 3 or 5 first asked
    // for.
    expect(confirmSelection(m, m.selection!.ids)).toBe(true);
    // The format keeps its full size although the side plays short.
    if (kind !== 'shootout') expect(m.format.n).toBe(kind === 'dice' ? 3 : 5);
  },
);
