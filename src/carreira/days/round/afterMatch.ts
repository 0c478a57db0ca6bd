import { type Fixture, isPlayoff, playsOn, type ScorerLine } from '#competition';
import { isClassic } from '../../ambience/index.ts';
import { ratingsOf } from '../../core/matchRatings.ts';
import { runOf, teamName } from '../../core/readings.ts';
import type { CareerState } from '../../state/index.ts';
import { decide } from '../inbox/decisions.ts';

/** The user's match: his opponent and both scores. */
export interface Played {
  fixture: Fixture;
  won: boolean;
  opp: string;
  own: number;
  theirs: number;
  /** With assists, which the fixture's record doesn't keep. */
  scorers: readonly ScorerLine[];
}

/** At this patience a president wants to hear something. */
const UNEASY = 35;
/** Goals between winner and loser that people talk about. */
const CLEAR = 3;
/** Wins in a row after which the press asks again. */
const STREAK = 3;

function askAfterDefeat(c: CareerState, { fixture, opp, own, theirs }: Played) {
  const { id, result } = fixture;
  const about = { score: `${theirs} a ${own}`, opp: teamName(c, opp) };
  const shootout = result!.shootout !== null;
  if (shootout || theirs - own === 1) {
    const tight = { ...about, shootout };
    decide(c, 'matchballLoss', tight, { from: 'vestiario', key: id, blocking: false });
  } else {
    decide(c, 'pressLoss', about, { from: 'imprensa', key: id, blocking: false });
  }
  if (c.fired || c.board.patience > UNEASY) return;
  const president = c.presidents[c.user] ?? 'O presidente';
  decide(c, 'presidentPressure', { president, club: teamName(c, c.user) }, { key: `pp${id}` });
}

function askAfterWin(c: CareerState, { fixture, opp, own, theirs, scorers }: Played) {
  const { user } = c;
  const { id } = fixture;
  const casual = { from: 'imprensa', blocking: false, important: false } as const;
  const { wins } = runOf(c, user);
  if (wins % STREAK === 0 && playsOn(c.comp, user)) {
    decide(c, 'streak', { wins, club: teamName(c, user) }, { ...casual, key: id });
    return;
  }
  const remarkable = isClassic(c, user, opp) || own - theirs >= CLEAR || isPlayoff(fixture);
  if (!remarkable) return;
  const best = ratingsOf(c, fixture, scorers).find(([, , club]) => club === user);
  const about = { opp: teamName(c, opp), oppAbbr: opp, mvp: best?.[0] ?? null };
  decide(c, 'pressWin', about, { ...casual, key: `pw${id}` });
}

/** What press, squad and president want to hear after the user's match. */
export function askAfterMatch(c: CareerState, played: Played) {
  if (played.won) askAfterWin(c, played);
  else askAfterDefeat(c, played);
}
