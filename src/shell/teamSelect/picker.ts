import type { TeamRow } from '#clubs';
import type { Pair, SecretCardType } from '#engine';
import type { TacticsPhases, TacticsPlan } from '#match';
import type { ClubRequest, MatchRequest } from './request.ts';

/** Club selection from its opening to its end; everything about it that can change. */
export interface Picker {
  readonly request: ClubRequest | MatchRequest;
  /** The clubs that can play. */
  readonly teams: readonly TeamRow[];
  /** The user has a club of his own, with a card and a plan. */
  readonly managed: boolean;
  /** Home club, away club, confirmation. */
  step: 0 | 1 | 2;
  home: TeamRow | null;
  away: TeamRow | null;
  /** Place in `teams` of the club that is looked at. */
  focus: number;
  /** What is shown of it. */
  tab: 'resumo' | 'elenco';
  /** The athlete whose sheet lies over the selection. */
  athlete: TacticsPlan.SquadPlayer | null;
  /** Dealt once: they outlast a change of opponent. */
  cards: Pair<SecretCardType> | null;
  /** Of the home club. */
  plan: TacticsPlan.GamePlan | null;
  /** The plan's editor lies over the selection. */
  editing: boolean;
  editor: PlanView;
  /** What opened the sheet or the editor, and gets the focus back. */
  opener: HTMLElement | null;
  /** Shows what has changed. */
  show: () => void;
  /** Shows something new, with the focus on `focus` or where it belongs there. */
  enter: (focus?: HTMLElement | null) => void;
  /** Ends the selection, then tells whoever asked for it. */
  close: (tell?: () => void) => void;
}

/** What the plan's editor shows. */
export interface PlanView {
  tab: 'escalacao' | 'atletas' | 'estilo' | 'fases';
  /** The starter who is to be replaced. */
  leaver: string | null;
  /** The board's phase and athlete. */
  which: 'withBall' | 'withoutBall';
  selected: string | null;
  phases: TacticsPhases.PhaseView;
}
