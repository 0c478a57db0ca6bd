import { type CareerState, Carreira, type DraftState } from '#carreira';

const { D } = Carreira;

/** What the user has set in the room of one draft. */
export interface DraftView {
  draft: DraftState;
  /** Whom he looks at, and which pick was on the clock when he chose him. */
  sel: { nome: string; cur: number } | null;
  paused: boolean;
  fast: boolean;
  /** The pick that the order was last scrolled to. */
  followed: number;
}

export const newDraftView = (draft: DraftState): DraftView => ({
  draft,
  sel: null,
  paused: false,
  fast: false,
  followed: -1,
});

/** The draft waits for the user: his pick, a free place, and somebody whom he may take. */
export function isUsersTurn(c: CareerState): boolean {
  const { user, draft } = c;
  return (
    draft.stage === 'live' &&
    D.current(c)?.club === user &&
    D.slotsOf(c, user) > 0 &&
    Object.values(draft.pool).some(({ pos }) => D.legal(c, user, pos))
  );
}
