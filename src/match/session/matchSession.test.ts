/*
 * Runs sessions over the fixture clubs and checks what real time, pauses, commands, snapshots and
 * replays do to the engine. Expectations are step counts, at 120 steps to a second, or whole
 * serialized engines, where one differing tick would show. Two runs that are compared need the
 * same seed, commands and number of steps.
 */
import { expect, test } from 'vitest';
import type { NimbraEngine } from '#engine';
import { clubs } from '../roster.fixture.ts';
import { buildConfig, create, stepReal } from './index.ts';
import { MatchSession } from './matchSession.ts';
import { createReplay } from './replaySession.ts';

const play = (seed = 1) => create(clubs, { mode: 'play', seed });
const forward = { x: 1, y: 0, charge: true };

test('real time becomes fixed steps', () => {
  const steps = (seconds: number) => play().step(seconds);
  // One second is cut to 0.12, which is 14.4 steps, so 14 are played. Negative time and NaN count
  // as zero.
  expect([0.05, 0.1, 1, -1, Number.NaN].map(steps)).toEqual([6, 12, 14, 0, 0]);
  const frame = (seconds: number) => stepReal(play(), seconds);
  // `stepReal` gets past the limit of a single `step`: 0.25 seconds give 30 steps, not 14, yet two
  // seconds give no more than 120.
  expect([1 / 60, 0.25, 2, 0, -1].map(frame)).toEqual([2, 30, 120, 0, 0]);

  const session = play();
  session.step(1);
  // 14.4 steps came in and 14 were played; 0.4 / 120 is 1/300. The next two calls then have 14.8
  // and 15.2 steps to play.
  expect(session.accumulator).toBeCloseTo(1 / 300, 12);
  // What is left over counts in the next frame.
  expect(session.step(0.12)).toBe(14);
  expect(session.step(0.12)).toBe(15);

  // A screen of 144 frames a second, whose frame is no whole number of steps.
  const fast = play();
  for (let i = 0; i < 144; i++) stepReal(fast, 1 / 144);
  expect(fast.engine.tick).toBe(120);
});

test('a pause stops the match and the athletes, not the decisions', () => {
  const session = play();
  const { engine } = session;
  session.setInput(forward);
  engine.charge = 0.5;
  session.pause('menu');
  session.pause('blur');
  expect(session.getView()).toMatchObject({ paused: true, pauseReason: 'menu' });
  session.setInput(forward);
  // Pausing let go of the stick and emptied the charge; the input sent afterwards was dropped.
  expect(engine).toMatchObject({ input: { x: 0, charge: false }, charge: 0 });
  expect([session.step(0.1), session.stepFixed(5), engine.tick]).toEqual([0, 0, 0]);
  expect(session.command('pass')).toEqual({ accepted: false, reason: 'paused' });
  expect(session.command('rotationAnswer', { ok: true })).toMatchObject({ reason: 'paused' });
  // Allowed during a pause, so this refusal comes from the engine itself.
  expect(session.command('substitute')).toMatchObject({ reason: 'phase' });
  expect(session.command('mentality', { value: 'ofensiva' })).toEqual({ accepted: true });

  session.resume();
  expect(session.getView()).toMatchObject({ paused: false, pauseReason: null });
  expect(session.stepFixed(5)).toBe(5);

  session.pause();
  session.destroy();
  expect(session.command('mentality')).toEqual({ accepted: false, reason: 'destroyed' });
  session.resume();
  expect(session.step(0.1)).toBe(0);
});

test('events come once, as copies', () => {
  const session = play();
  session.stepFixed(3000);
  const { eventCount } = session.getView();
  expect(session.eventsSince(eventCount)).toEqual([]);
  // Raised to index 0; a bare `slice(-5)` would give the last five events.
  const events = session.eventsSince(-5);
  expect(events).toEqual(session.engine.events);
  events[0]!.tick = -1;
  expect(session.engine.events[0]!.tick).not.toBe(-1);
});

const state = (engine: NimbraEngine) => JSON.stringify(engine.serialize());

test('a saved match goes on where it stood', () => {
  const session = create(clubs, { mode: 'watch', seed: 8 });
  session.step(0.115);
  session.stepFixed(2000);
  session.pause('blur');
  const snapshot = JSON.parse(JSON.stringify(session.snapshot()));
  const restored = MatchSession.restore(snapshot);
  expect(restored.getView()).toEqual({ ...session.getView(), pauseReason: 'restored' });
  for (const match of [session, restored]) {
    match.resume();
    // The 0.115 seconds above were 13.8 steps, of which 0.8 still waits. These 0.005 seconds add
    // 0.6, and 1.4 plays one step; had the snapshot lost the remainder, none would run.
    expect(match.step(0.005)).toBe(1);
    match.stepFixed(1000);
  }
  expect(state(restored.engine)).toBe(state(session.engine));

  const { accumulator, paused, ...bare } = snapshot;
  // A missing remainder must become 0, since adding to undefined gives NaN and no step would ever
  // run.
  expect(MatchSession.restore(bare).step(0.05)).toBe(6);

  const unknown = { ...snapshot.engine, version: 'velbo-v1' };
  for (const engine of [unknown, undefined]) {
    expect(() => MatchSession.restore({ ...snapshot, engine })).toThrow('Snapshot de outra');
  }
  for (const bad of [{ ...snapshot, sessionVersion: 'session-v1' }, null]) {
    expect(() => MatchSession.restore(bad)).toThrow('versão de snapshot incompatível');
  }
});

test('a played match runs again before a spectator who cannot change it', () => {
  const match = { mode: 'play', seed: 3 } as const;
  const session = create(clubs, match);
  session.stepFixed(500);
  session.command('mentality', { value: 'ofensiva' });
  session.setInput({ x: 0, y: 0, charge: true });
  // The body is empty: the condition itself plays one step at a time until a charge builds up, or
  // stops when the match is over.
  while (session.engine.charge === 0 && session.stepFixed(1) > 0);
  const { tick } = session.engine;
  session.stepFixed(20);
  session.command('coach');
  session.stepFixed(100);

  const { teams, options } = buildConfig(clubs, match);
  const { version, commands, inputLog } = session.engine;
  const replay = createReplay({ version, ...options, teamSpecs: teams, commands, inputLog });
  // While the person charges a shot.
  replay.stepFixed(tick);
  // An ordinary pause would empty the charge here, and the final states would differ.
  replay.pause();
  expect(replay.command('mentality')).toEqual({ accepted: false, reason: 'replay' });
  expect(replay.getView()).toMatchObject({ matchId: 'replay-3', mode: 'watch', paused: true });
  replay.resume();
  replay.setInput({ x: -1, y: 0, charge: false });
  // The 20 and 100 steps that the original played after `tick`.
  replay.stepFixed(120);
  expect(state(replay.engine)).toBe(state(session.engine));
});
