import type { Kick } from './actions.ts';
import type { CommandKind, CommandResult, Payload } from './commands.ts';
import type { FieldSubReason } from './lineUp.ts';
import type { Match } from './match.ts';
import type { PARAMS } from './params/index.ts';
import type { PlayerRecord } from './player.ts';
import type { FoulCall } from './sanctions.ts';
import type { Pair, Side } from './sides.ts';
import type { TeamInput, TeamSpec } from './teamSpec.ts';

export type Handler = (
  m: Match,
  payload: Payload,
  team: Side,
) => CommandResult<Record<string, unknown>>;
export type Handlers = Partial<Record<CommandKind, Handler>>;

/** What a generation of the engine does in a way of its own; its other rules serve them all. */
export interface Generation {
  version: string;
  /** The constants that generations set each in its own way. */
  params: Pick<
    typeof PARAMS,
    | 'PEN_RUNUP'
    | 'PEN_RUNUP_SIDE'
    | 'GK_PEN_DEPTH'
    | 'ATTR_PEN_LO'
    | 'ATTR_PEN_HI'
    | 'PRES_ENTRADA'
    | 'DICE_ROLL'
  >;
  /** A foul in the offender's own area brings a penalty. */
  areaPenalties: boolean;
  /** The computer's clubs change their mentality with the score. */
  coachesReact: boolean;
  /** A person's athlete runs more slowly while he charges a shot. */
  chargingSlows: boolean;
  /** Whoever is needed again while he still runs off turns round. */
  leaversTurn: boolean;
  /** What the person may order: for the athlete whom he moves, and for his club. */
  moves: Handlers;
  decisions: Handlers;

  normalizeTeam(team: TeamInput): TeamSpec;
  clockRuns(m: Match): boolean;
  /** A step of open play, and one of a pause. */
  physics(m: Match, dt: number): void;
  pause(m: Match, dt: number): void;
  kick(m: Match, p: PlayerRecord, wanted: Kick): boolean;
  freeKick(m: Match, foul: FoulCall, restart: 'PENALTI' | 'FALTA', announced: boolean): void;
  /** Who has his keeper on in a reduced format; play begins anew with so many men a side at `most`. */
  keeperPolicy(m: Match, most?: Pair<number>): void;
  /** One outfielder comes on for another. */
  substitute(
    m: Match,
    team: Side,
    outId: string,
    inId: string,
    reason: FieldSubReason,
  ): CommandResult<{ out: string; in: string }>;
}
