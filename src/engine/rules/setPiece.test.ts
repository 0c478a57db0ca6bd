import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { setFormat } from '../squad/formats.ts';
import { leavePitch } from '../squad/pitch.ts';
import { placeAtZone } from '../squad/subZone.ts';
import type { EngineOptions, Match, SetPiecePurpose, Side } from '../state/index.ts';
import { step } from '../step.ts';
import { requestFieldSub } from './fieldSub.ts';
import { concludeSetPiece, startSetPiece } from './setPiece.ts';

const man = (m: Match, id: string) => m.byId.get(id)!;
const lineUp = (m: Match) =>
  m.players.filter((p) => p.active).map((p) => (p.keeper ? `${p.id} in goal` : p.id));

/** The first side kicks; the forward 6 is its taker. */
function kickBy6(m: Match, kind: 'penalty' | 'shootout', purpose: SetPiecePurpose): void {
  const meta = purpose === 'card-reverso' ? { activator: 1 as const } : undefined;
  startSetPiece(m, { attackingTeam: 0, kind, taker: man(m, 'AZU-6'), purpose, meta });
}

test.each<
  [SetPiecePurpose, made: boolean, score: [number, number], scorer: string | null, next: Side]
>([
  ['card-penalty', true, [2, 0], 'AZU-6', 1],
  ['card-penalty', false, [0, 0], null, 1],
  ['card-reverso', true, [0, 0], null, 1],
  ['card-reverso', false, [0, 1], null, 0],
  ['president', true, [1, 0], null, 1],
  ['president', false, [0, 0], null, 1],
])('%s, made: %s', (purpose, made, score, scorer, next) => {
  const m = liveMatch();
  m.cardDoubleUntil = [2160, 2160];
  const before = lineUp(m);
  kickBy6(m, 'penalty', purpose);
  expect(lineUp(m)).toEqual(['AZU-6', 'RUB-1 in goal']);
  concludeSetPiece(m, made);
  expect(lineUp(m)).toEqual(before);
  expect(m.score).toEqual(score);
  expect(m.presidentOutcome[0]).toBe(purpose === 'president' ? (made ? 'goal' : 'miss') : null);
  expect(man(m, 'AZU-6').stats.gols).toBe(scorer ? 1 : 0);
  expect(man(m, 'RUB-1').stats.golsSofridos).toBe(score[0]);
  expect(man(m, 'AZU-1').stats.golsSofridos).toBe(score[1]);

  const goal = m.events.find((e) => e.kind === 'goal');
  if (score[0] + score[1] > 0) {
    expect(goal).toMatchObject({ player: scorer, lastTouch: 'AZU-6', viaSetPiece: purpose });
    expect(m.stage).toBe('goal');
  } else {
    expect(goal).toBeUndefined();
    expect(m.events.at(-1)).toMatchObject({ kind: 'set-piece-result', made, annulled: made });
    expect(m).toMatchObject({ stage: 'setpiece-result', event: made ? 'ANULADO' : 'SEM GOL' });
    expect(m.timer).toBe(purpose === 'president' ? 2.2 : 1.4);
  }
  while (m.stage !== 'restart') step(m);
  expect(m.restartTeam).toBe(next);
});

test.each<[kind: 'penalty' | 'shootout', half: 0 | 1, taker: object, ball: number, gk: number]>([
  ['penalty', 0, { x: 41 - 2.3, y: 16 - 0.55 }, 41, 49.85],
  ['penalty', 1, { x: 9 + 2.3, y: 16 + 0.55 }, 9, 0.15],
  ['shootout', 0, { x: 25, y: 16, fx: 1 }, 25, 36.8],
  ['shootout', 1, { x: 25, y: 16, fx: -1 }, 25, 13.2],
])('a %s in half %i starts from its places', (kind, half, taker, ball, gk) => {
  const m = liveMatch();
  m.half = half;
  kickBy6(m, kind, 'card-penalty');
  for (const [key, value] of Object.entries(taker)) {
    expect(man(m, 'AZU-6')[key as 'x']).toBeCloseTo(value, 9);
  }
  expect(m.ball).toMatchObject({ x: ball, y: 16, owner: 'AZU-6' });
  expect(man(m, 'RUB-1').x).toBeCloseTo(gk, 9);
  expect(man(m, 'RUB-1').fx).toBe(half === 0 ? -1 : 1);
});

test.each<[EngineOptions, manual: boolean]>([
  [{ mode: 'play', userTeam: 0 }, true],
  [{ mode: 'play', userTeam: 1 }, false],
  [{ mode: 'coach', userTeam: 0 }, false],
])('with %o a person takes it: %s', (options, manual) => {
  const m = liveMatch(options);
  Object.assign(man(m, 'RUB-5'), { x: 41, y: 16 });
  kickBy6(m, 'penalty', 'card-penalty');
  expect(m.setPiece!.manual).toBe(manual);
  expect(m.control).toBe(options.userTeam === 0 ? 'AZU-6' : null);
  concludeSetPiece(m, false);
  expect(m.control).toBe(options.userTeam === 0 ? 'AZU-6' : 'RUB-5');
});

test('a kick needs a taker who is no keeper, a match, and the pitch for itself', () => {
  const call = { attackingTeam: 0, kind: 'penalty', purpose: 'president' } as const;
  const refused = { accepted: false, reason: 'invalid-set-piece' };
  const m = liveMatch();
  expect(startSetPiece(m, { ...call, taker: null })).toEqual(refused);
  expect(startSetPiece(m, { ...call, taker: man(m, 'AZU-1') })).toEqual(refused);
  expect(lineUp(m)).toHaveLength(14);
  kickBy6(m, 'penalty', 'card-penalty');
  expect(startSetPiece(m, { ...call, taker: man(m, 'AZU-7') })).toEqual(refused);
  concludeSetPiece(m, true);
  m.finished = true;
  expect(startSetPiece(m, { ...call, taker: man(m, 'AZU-7') })).toEqual(refused);
});

test('the MatchBall ends with a converted kick that reaches its target', () => {
  const m = liveMatch();
  Object.assign(m, { phase: 'matchball', target: 3, score: [2, 1] });
  kickBy6(m, 'penalty', 'card-penalty');
  concludeSetPiece(m, true);
  expect(m).toMatchObject({ finished: true, winner: 0, conclusion: 'matchball', score: [3, 1] });
});

test('a taker who was on his way off stays and takes his kick', () => {
  const m = liveMatch();
  requestFieldSub(m, 0, 'AZU-6', 'AZU-15');
  kickBy6(m, 'penalty', 'card-penalty');
  step(m);
  expect(m.events.at(-1)).toMatchObject({ kind: 'sub-cancel', reason: 'INVALID' });
  expect(man(m, 'AZU-6')).toMatchObject({ active: true, subOut: false });
  expect(man(m, 'AZU-15')).toMatchObject({ active: false, transit: 'out' });
});

test('a keeper called in from beside the pitch stays where he is seen until the kick-off', () => {
  const m = liveMatch();
  m.phase = 'matchball';
  setFormat(m, 4, false);
  const keeper = man(m, 'RUB-1');
  leavePitch(m, keeper);
  placeAtZone(keeper);
  const before = lineUp(m);
  kickBy6(m, 'penalty', 'card-penalty');
  expect(keeper).toMatchObject({ active: true, keeper: true, transit: null });
  const { x, y } = keeper;
  concludeSetPiece(m, false);
  expect(lineUp(m)).toEqual(before);
  expect(keeper).toMatchObject({ active: false, keeper: false, x, y });
});
