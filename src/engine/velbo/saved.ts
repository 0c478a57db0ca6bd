import type { ReplayDescriptor } from '../replay.ts';
import type { EngineSnapshot } from '../snapshot.ts';
import { BallState, type TeamRecord } from '../state/index.ts';

/** A saved match, which may be from the time when this generation had a state of its own. */
export interface SavedMatch extends Omit<EngineSnapshot, 'escalationOrder' | 'core'> {
  escalationOrder?: EngineSnapshot['escalationOrder'];
  core: Omit<EngineSnapshot['core'], 'ball'> & { ball: Partial<BallState>; teams?: TeamRecord[] };
}

/** The same with all that a match has today. */
export function completeSnapshot(saved: SavedMatch): EngineSnapshot {
  const { core, escalationOrder = core.teams?.map((club) => club.escalationOrder) } = saved;
  return {
    ...saved,
    escalationOrder: escalationOrder as EngineSnapshot['escalationOrder'],
    core: { ...core, ball: { ...new BallState(), ...core.ball } },
  };
}

/** Without numbers the stick's moves come before the commands of their step. */
export const completeLogs = (played: ReplayDescriptor): ReplayDescriptor => ({
  ...played,
  commands: played.commands.map((command, i) => ({ ...command, seq: command.seq ?? i + 1 })),
  inputLog: played.inputLog.map((input) => ({ ...input, seq: input.seq ?? 0 })),
});
