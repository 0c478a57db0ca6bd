import type { TeamRow } from '#clubs';
import type { Pair, SecretCardType } from '#engine';
import type { NimbraSessionConfig, TacticsPlan } from '#match';

type Mode = NimbraSessionConfig.SessionMode;

interface Request {
  /** The clubs to choose from. */
  teams: readonly TeamRow[];
  /** Abbreviations of the pairing that the choice begins with. */
  current?: readonly string[];
  /** "play" unless given; whoever only watches has no club, card or plan. */
  mode?: Mode;
  title?: string;
  onCancel?: () => void;
}

/** One club is wanted. */
export interface ClubRequest extends Request {
  single: true;
  /** What the button says before the club's name. */
  cta?: string;
  onConfirm: (selection: { teams: [string] }) => void;
}

/** A match is wanted: its two clubs, their cards and the plan. */
export interface MatchRequest extends Request {
  single?: false;
  /** The pairing is settled, the user's club first. */
  fixed?: Pair<string>;
  /** The user also decides whether he plays or commands. */
  choice?: boolean;
  /** What the match is for. */
  label?: string;
  /** For a fixed pairing. */
  plan?: TacticsPlan.GamePlan | null;
  /** The plan is not the club's own and is never stored for it. */
  isolated?: boolean;
  onConfirm?: (selection: TeamSelection) => void;
  /** Only the plan is wanted: its editor opens at once and hands it over. */
  onPlanDone?: (plan: TacticsPlan.GamePlan) => void;
}

export interface TeamSelection {
  mode: Mode;
  /** Abbreviations. */
  teams: Pair<string>;
  cards: Pair<SecretCardType>;
  /** Of the user's club; none when he only watches. */
  plan: TacticsPlan.GamePlan | null;
}
