import { matchKits } from '#clubs';
import type { CoachServices } from '../coachPanel/index.ts';
import { byName } from '../plan/index.ts';
import { teamRow } from './clubs.ts';
import { emit, type MatchScreen } from './matchScreen.ts';

/** What the coach panel knows and does of the match on screen. */
export const coachServices = (s: MatchScreen): CoachServices => ({
  command: (kind, payload) =>
    s.match?.session.command(kind, payload) ?? { accepted: false, reason: 'no-session' },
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
