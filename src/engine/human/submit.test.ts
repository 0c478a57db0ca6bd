import { expect, test } from 'vitest';
import { testMatch } from '../match.fixture.ts';
import { rival } from '../play/branch.fixture.ts';
import type { CommandKind, Match, Payload, PlayerRecord } from '../state/index.ts';
import { step } from '../step.ts';
import { setInput } from './input.ts';
import { played } from './played.fixture.ts';
import { submit } from './submit.ts';

/** The person's athlete has the ball at the centre, with a mate and a rival. */
function play() {
  const { m, carrier, others } = played({ x: 25, y: 16 }, { x: 32, y: 16 }, rival(25, 12));
  return { m, carrier, mate: others[0]!, opponent: others[1]! };
}
type Play = ReturnType<typeof play>;

test('the stick stays in the unit disc, and only changes are logged', () => {
  const { m } = play();
  setInput(m, { x: 0, charge: 0 });
  expect(m.inputLog).toEqual([]);
  setInput(m, { x: 3, y: 4, charge: 'yes' });
  setInput(m, { x: 3, y: 4, charge: true });
  const { x, y, charge } = m.input;
  expect([x, y, charge]).toEqual([expect.closeTo(Math.SQRT1_2), x, true]);
  expect(m.inputLog).toHaveLength(1);
  setInput(m, { x: 'left', y: Number.NaN });
  expect(m.input).toEqual({ x: 0, y: 0, charge: false });
});

function startKick(m: Match, taker: PlayerRecord, kicked = false): void {
  m.setPiece = {
    attackingTeam: taker.team,
    kind: 'penalty',
    taker: taker.id,
    purpose: 'card-penalty',
    meta: null,
    kicked,
    elapsed: 0,
    manual: m.mode === 'play',
    aim: 0,
    runUp: null,
  };
  m.stage = 'setpiece-live';
}

const loseBall = ({ m, opponent }: Play): void => {
  m.ball.owner = opponent.id;
};
const loseMate = ({ mate }: Play): void => {
  mate.active = false;
};
const set =
  (fields: Partial<Match>) =>
  ({ m }: Play): void => {
    Object.assign(m, fields);
  };

const refusals: [reason: string, kind: string, Payload?, ((now: Play) => void)?][] = [
  ['finished', 'select', {}, set({ finished: true })],
  ['no-selection', 'select'],
  ['not-interval', 'skipInterval'],
  ['no-control', 'nonsense', {}, set({ userTeam: null })],
  ['no-control', 'pass', {}, set({ userTeam: 1 })],
  ['unknown', 'nonsense'],
  ['unknown', 'constructor'],
  ['athletes-ai', 'pass', {}, set({ mode: 'coach' })],
  ['no-set-piece', 'takeKick'],
  ['no-set-piece', 'takeKick', {}, ({ m, opponent }) => startKick(m, opponent)],
  ['already-kicked', 'takeKick', {}, ({ m, carrier }) => startKick(m, carrier, true)],
  ['no-ball', 'pass', {}, loseBall],
  ['no-ball', 'pass', {}, loseMate],
  ['no-ball', 'shoot', {}, loseBall],
  ['cooldown', 'dribble', {}, ({ carrier }) => Object.assign(carrier, { tackle: 0.1 })],
  ['cooldown', 'dribble', {}, ({ m, carrier }) => startKick(m, carrier)],
  ['shootout', 'switch', {}, ({ m, carrier }) => startKick(m, carrier)],
  ['no-other-player', 'switch', {}, loseMate],
  ['invalid', 'skill', { move: 'pace' }],
  ['no-ball', 'skill', { move: 'cut' }, loseBall],
  ['set-piece', 'skill', { move: 'cut' }, ({ m, carrier }) => startKick(m, carrier)],
  ['invalid', 'tackle', { style: 'poke' }, loseBall],
  ['not-live', 'tackle', { style: 'slide' }, set({ stage: 'restart' })],
  ['no-target', 'tackle', { style: 'slide' }],
  ['own-ball', 'press'],
  ['invalid', 'difficulty', { level: 'constructor' }],
  ['unchanged', 'difficulty', { level: 'medio' }],
  ['invalid', 'assist', { pass: 'auto', shot: 'x' }],
  ['unchanged', 'assist'],
  ['sem-pedido', 'rotationAnswer', { ok: true }],
];
test.each(refusals)('"%s" answers %s %o', (reason, kind, payload, prepare) => {
  const now = play();
  prepare?.(now);
  // A command without a side is for the person's; this one always is for the first.
  const answer = submit(now.m, { kind: kind as CommandKind, team: 0, payload });
  expect(answer).toMatchObject({ accepted: false, reason });
  expect(now.m).toMatchObject({ rejected: 1, commands: [], assist: { pass: 'semi' } });
});

test('a selection comes before everything else', () => {
  const m = testMatch({ mode: 'play', scenario: 'matchball' });
  expect(submit(m, { kind: 'playCard' })).toMatchObject({ reason: 'selection-pending' });
  expect(submit(m, { kind: 'select', team: 1 })).toMatchObject({ reason: 'not-your-selection' });
  expect(submit(m, { kind: 'select' })).toMatchObject({ reason: 'invalid-selection' });
  const payload = { ids: m.selection!.ids };
  expect(submit(m, { kind: 'select', payload })).toEqual({ accepted: true });
});

test('an accepted command is logged as it was given', () => {
  const now = play();
  loseBall(now);
  const payload = { style: 'slide' };
  const { m } = now;
  expect(submit(m, { kind: 'tackle', payload })).toEqual({ accepted: true, style: 'slide' });
  payload.style = 'standing';
  const logged = { seq: 1, tick: m.tick, kind: 'tackle', team: 0, payload: { style: 'slide' } };
  expect(m.commands).toEqual([logged]);
});

test('a pass hands control to its receiver; a second kick in its gesture draws nothing', () => {
  const { m, carrier, mate } = play();
  expect(submit(m, { kind: 'pass' })).toEqual({ accepted: true });
  expect(m.control).toBe(mate.id);
  expect(carrier.action).toMatchObject({ kind: 'pass', receiver: mate.id });
  m.control = carrier.id;
  const { calls } = m.rng;
  expect(submit(m, { kind: 'shoot' })).toMatchObject({ reason: 'no-ball' });
  expect(m.rng.calls).toBe(calls);
});

test.each([
  [undefined, 27],
  [1, 33],
  [-2, 21],
])('a shot of power %s at half charge leaves at %i m/s', (power, speed) => {
  const { m, carrier } = play();
  m.charge = 0.5;
  submit(m, { kind: 'shoot', payload: { power } });
  expect(carrier.action).toMatchObject({ kind: 'shoot', speed });
  // The log has the power that was used: whatever changed the charge, a replay shoots alike.
  expect(m.commands[0]!.payload).toEqual({ power: power ?? 0.5 });
});

test.each(['play', 'coach'] as const)('in "%s" a person takes his kick or leaves it', (mode) => {
  const { m, carrier } = play();
  Object.assign(m, { mode, control: null });
  startKick(m, carrier);
  submit(m, { kind: 'takeKick' });
  expect(m).toMatchObject({ control: carrier.id, setPiece: { manual: true } });
  expect(submit(m, { kind: 'pass' })).toMatchObject({ reason: 'no-ball' });
  m.setPiece!.elapsed = 20;
  submit(m, { kind: 'takeKick', payload: { manual: false } });
  expect(submit(m, { kind: 'pass' })).toMatchObject({ reason: 'athletes-ai' });
  while (!m.setPiece!.kicked) step(m);
});

test('a call sends the nearest mate who is not on his way already', () => {
  const { m, others } = played({ x: 25, y: 16 }, { x: 26, y: 12 }, { x: 32, y: 16 }, rival(25, 12));
  const [first, second, opponent] = others;
  m.ball.owner = opponent!.id;
  m.claim[0] = { id: first!.id, since: 0 };
  expect(submit(m, { kind: 'press' })).toEqual({ accepted: true, player: second!.id });
  expect(submit(m, { kind: 'press' })).toMatchObject({ reason: 'unchanged' });
});

test("the difficulty scales the computer's club only", () => {
  const { m, mate, opponent } = play();
  const plain = { diffMult: null, thinkMult: null };
  submit(m, { kind: 'difficulty', payload: { level: 'dificil' } });
  expect(opponent).toMatchObject({ diffMult: 1.08, thinkMult: 0.85 });
  expect(mate).toMatchObject(plain);
  submit(m, { kind: 'difficulty', payload: { level: 'medio' } });
  expect(opponent).toMatchObject(plain);
});
