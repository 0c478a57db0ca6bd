import { expect, test } from 'vitest';
import { confirmSelection } from '../flow/confirmSelection.ts';
import { startMatchball } from '../flow/matchball.ts';
import { liveMatch } from '../match.fixture.ts';
import { active, athlete, type Match } from '../state/index.ts';
import { card } from './booking.ts';
import { concludeSetPiece } from './setPiece.ts';

/** A MatchBall that is being played five a side. */
function matchball(): Match {
  const m = liveMatch();
  m.clock = 2160;
  m.score = [3, 1];
  startMatchball(m);
  confirmSelection(m, m.selection!.ids);
  m.stage = 'live';
  m.events = [];
  return m;
}
const ids = (m: Match) => active(m).map((p) => p.id);

test.each([
  ['RUB-5', 'yellow', 'invalid-target'],
  ['nobody', 'yellow', 'invalid-target'],
  ['AZU-9', 'yellow', 'not-on-field'],
  ['AZU-5', 'green', 'unknown-kind'],
])('%s is refused a %s card', (id, colour, reason) => {
  const m = liveMatch();
  const before = structuredClone(m.players);
  expect(card(m, 0, id, colour)).toEqual({ accepted: false, reason });
  expect(m.players).toEqual(before);
  expect(m.sanctions).toEqual([]);
});

test('a second yellow counts as a red alone', () => {
  const m = liveMatch();
  card(m, 0, 'AZU-5', 'yellow');
  const p = athlete(m, 'AZU-5')!;
  Object.assign(p, { active: true, suspendedUntil: null });
  expect(card(m, 0, 'AZU-5', 'yellow')).toEqual({ accepted: true, kind: 'red' });
  expect(p.stats).toMatchObject({ amarelos: 1, vermelhos: 1 });
  expect(m.sanctions.map((s) => [s.kind, s.second, s.until - s.applyAt])).toEqual([
    ['yellow', false, 120],
    ['red', true, 300],
  ]);
});

test.each([
  ['yellow', 'shootout'],
  ['red', 'penalty'],
])('a %s in the MatchBall costs a man and gives the others a one-off kick', (colour, kind) => {
  const m = matchball();
  const booked = athlete(
    m,
    m.mbOrder![0].find((id) => athlete(m, id)!.active),
  )!;
  const places = [m.mbOrder![0], m.reducedPool![0]].map((order) => order.indexOf(booked.id));
  const men = ids(m).length;
  expect(card(m, 0, booked.id, colour)).toEqual({
    accepted: true,
    kind: colour,
    matchball: true,
    substituted: true,
    pending: true,
  });
  expect(m.setPiece).toMatchObject({ attackingTeam: 1, kind, purpose: 'card-penalty' });
  // He doesn't run through its picture.
  expect(booked.transit).toBeNull();
  expect(m.events.map((e) => e.kind)).toEqual(['substitution', 'set-piece-start', 'card']);

  concludeSetPiece(m, false);
  expect(ids(m)).toHaveLength(men);
  expect(ids(m)).not.toContain(booked.id);
  // Not the one who rests while the keeper is on.
  const successors = [m.mbOrder![0], m.reducedPool![0]].map((order, i) => order[places[i]!]);
  expect(successors).toEqual(['AZU-7', 'AZU-7']);
  expect(m.sanctions).toEqual([]);
});

test('no keeper is left for a booked one: somebody goes in goal, and somebody else comes on', () => {
  const m = matchball();
  athlete(m, 'AZU-8')!.apto = false;
  const men = ids(m).length;
  card(m, 0, 'AZU-1', 'yellow');
  concludeSetPiece(m, false);
  const side = active(m, 0);
  expect(ids(m)).toHaveLength(men);
  expect(side.filter((p) => p.keeper)).toHaveLength(1);
  expect(side.some((p) => p.gk)).toBe(false);
});
