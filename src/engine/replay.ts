import { takeInput } from './human/input.ts';
import { submit } from './human/submit.ts';
import type { EngineOptions, LoggedCommand, LoggedInput, Match, TeamInput } from './state/index.ts';
import { step } from './step.ts';

/** A played match, to be played again: what it was built with, and what the person did. */
export interface ReplayDescriptor extends Omit<EngineOptions, 'scenario'> {
  /** The clubs as they were first handed in. */
  teamSpecs: readonly TeamInput[];
  training?: EngineOptions['scenario'];
  commands: readonly LoggedCommand[];
  inputLog: readonly LoggedInput[];
}

/** Steps enough for any match at 10 regulation seconds a second. */
const LONGEST = 90_000;

export const optionsOf = ({ training, ...options }: ReplayDescriptor): EngineOptions => ({
  ...options,
  scenario: training,
});

/**
 * Plays the logs on a new match, a step a call, each entry before the step at which it acted; false
 * once the match is over.
 */
export function replayer(m: Match, { commands, inputLog }: ReplayDescriptor): () => boolean {
  const acts = [
    ...inputLog.map((input) => ({
      tick: input.tick,
      order: input.seq + 0.5,
      act: () => takeInput(m, input),
    })),
    ...commands.map((command) => ({
      tick: command.tick,
      order: command.seq,
      act: () => submit(m, command),
    })),
  ].sort((a, b) => a.tick - b.tick || a.order - b.order);
  let next = 0;
  return () => {
    if (m.finished) return false;
    for (; acts[next] && acts[next]!.tick <= m.tick; next++) acts[next]!.act();
    step(m);
    return true;
  };
}

/** Plays a replay to its end, or gives up on a match that does not end. */
export function playOut<Engine extends Match>(
  { engine, tick }: { engine: Engine; tick: () => boolean },
  { commands, inputLog }: ReplayDescriptor,
): Engine {
  const last = Math.max(0, commands.at(-1)?.tick ?? 0, inputLog.at(-1)?.tick ?? 0);
  const steps = Math.max(last + 120, (LONGEST * 10) / engine.rate);
  for (let left = steps; left > 0 && tick(); left--);
  return engine;
}
