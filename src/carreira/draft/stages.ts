import { dict, yearOf } from '../base/index.ts';
import { windowNow } from '../market/index.ts';
import type { CareerDate, CareerState, DraftState } from '../state/index.ts';
import { RULES } from './rules.ts';

/** A season's draft before anything has happened. */
const newDraft = (season: number, pool: DraftState['pool'] = dict()): DraftState => ({
  season,
  stage: 'protect',
  pool,
  order: [],
  cur: 0,
  picks: [],
  offer: null,
  offered: false,
  trades: [],
});

/** Gives the season its draft; who is left in the last one's pool stays. */
export function init(c: CareerState): CareerState {
  const last: DraftState | undefined = c.draft;
  if (last?.season !== c.season) c.draft = newDraft(c.season, last?.pool);
  return c;
}

/** There is no draft in this season. */
export function skipSeason(c: CareerState): CareerState {
  init(c).draft.stage = 'done';
  return c;
}

export const protectDate = ({ season }: CareerState): CareerDate =>
  `${yearOf(season)}-${RULES.dates.protect}`;
export const draftDate = ({ season }: CareerState): CareerDate =>
  `${yearOf(season)}-${RULES.dates.draft}`;

/** As the calendar has it: "antes" is before the protection, "intro" when the draft can start. */
export type CurrentStage = DraftState['stage'] | 'antes' | 'intro';

export function stageNow(c: CareerState): CurrentStage {
  const { stage } = init(c).draft;
  if (stage === 'protect') return c.date < protectDate(c) ? 'antes' : 'protect';
  if (stage === 'mercato') return c.date < draftDate(c) || windowNow(c) ? 'mercato' : 'intro';
  return stage;
}

export interface DraftBlock {
  kind: 'protecao' | 'draft' | 'decimo';
  label: string;
}

const LIVE: DraftBlock = { kind: 'draft', label: 'Draft ao vivo' };
const BLOCKS: Partial<Record<CurrentStage, DraftBlock>> = {
  protect: { kind: 'protecao', label: `Proteja ${RULES.protect} draftados` },
  intro: LIVE,
  live: LIVE,
  thirteenth: { kind: 'decimo', label: 'Escolha o 13º' },
};

/** What the user has to do before the days can go on. */
export const block = (c: CareerState): DraftBlock | null => BLOCKS[stageNow(c)] ?? null;
