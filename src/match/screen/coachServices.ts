import { matchKits } from '#clubs';
import type { CoachServices } from '../coachPanel/index.ts';
import { byName } from '../plan/index.ts';
import { isOnShow } from './afterPlay.ts';
import { teamRow } from './clubs.ts';
import { emit, type MatchScreen } from './matchScreen.ts';

/** What the coach panel knows and does of the match on screen. */
export const coachServices = (s: MatchScreen): CoachServices => ({
  command(kind, payload) {
    if (!s.match) return { accepted: false, reason: 'no-session' };
    if (isOnShow(s)) return { accepted: false, reason: 'not-live' };
    return s.match.session.command(kind, payload);
  },
  view: () => s.match?.session.getView() ?? null,
  stats: () => s.match?.session.engine.matchStats() ?? null,
  roster(side, name) {
    const club = s.arena && teamRow(s, s.arena.pair[side]);
    return club && byName(club, name);
  },
  kit: (side) => (s.arena ? matchKits(...s.arena.pair)[side].uniform.base : null),
  isPaused: () => s.match?.session.paused ?? false,
  concealsCard: () => s.direction.concealingCard,
  onOpen: () => emit(s, 'coach-open', undefined),
});
