import type { CommandResult, EngineCommand, Match } from '../state/index.ts';

export function submit(m: Match, command: EngineCommand): CommandResult<Record<string, unknown>> {
  throw new Error('not written yet: submit');
}
