/** What the person may order between two steps; `payload` depends on the kind. */
export type CommandKind =
  | 'select'
  | 'skipInterval'
  | 'takeKick'
  | 'coach'
  | 'pass'
  | 'shoot'
  | 'dribble'
  | 'switch'
  | 'skill'
  | 'tackle'
  | 'press'
  | 'difficulty'
  | 'assist'
  | 'playCard'
  | 'presidentPenalty'
  | 'mentality'
  | 'tacticsPatch'
  | 'substitute'
  | 'rotationPrefs'
  | 'rotationAnswer';

export type Payload = Record<string, unknown>;

export interface EngineCommand {
  kind: CommandKind;
  /** Side it is for; the person's own when absent. */
  team?: number | null;
  payload?: Payload | null;
}

export type RefusalReason =
  | 'finished'
  | 'no-selection'
  | 'not-your-selection'
  | 'invalid-selection'
  | 'not-interval'
  | 'no-control'
  | 'selection-pending'
  | 'no-set-piece'
  | 'already-kicked'
  | 'athletes-ai'
  | 'no-ball'
  | 'cooldown'
  | 'shootout'
  | 'no-other-player'
  | 'invalid'
  | 'set-piece'
  | 'not-live'
  | 'no-target'
  | 'own-ball'
  | 'unchanged'
  | 'sem-pedido'
  | 'no-hand'
  | 'card-not-owned'
  | 'card-used'
  | 'window-closed'
  | 'set-piece-in-progress'
  | 'nothing-to-steal'
  | 'invalid-joker-choice'
  | 'invalid-target'
  | 'target-required'
  | 'no-eligible-target'
  | 'no-eligible-taker'
  | 'invalid-set-piece'
  | 'unknown-or-not-implemented-yet'
  | 'president-used'
  | 'not-eligible'
  | 'no-president'
  | 'unknown-player'
  | 'gk-no-zone'
  | 'invalid-zone'
  | 'invalid-instr'
  | 'phase-locked'
  | 'unknown'
  | 'phase'
  | 'too-early'
  | 'sub-in-progress'
  | 'out-invalid'
  | 'in-invalid';

/** The extras of an answer depend on the command. */
export type Accepted<Extras = unknown> = { accepted: true } & Extras;
export type Refused = {
  accepted: false;
  reason: RefusalReason;
  eligible?: string[];
  readyIn?: number;
};
export type CommandResult<Extras = unknown> = Accepted<Extras> | Refused;

export const refuse = (reason: RefusalReason): Refused => ({ accepted: false, reason });

/** The person's stick, within the unit disc, and his shot button. */
export interface ControlInput {
  x: number;
  y: number;
  charge: boolean;
}

export interface LoggedInput extends ControlInput {
  tick: number;
  /** Number of the last command accepted before it. */
  seq: number;
}

export interface LoggedCommand extends Required<EngineCommand> {
  seq: number;
  tick: number;
}
