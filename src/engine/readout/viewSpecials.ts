import { presidentEligible } from '../rules/president.ts';
import { cardTargets } from '../rules/secretCards.ts';
import {
  type Match,
  PHASE_BOUNDARIES,
  SECRET_CARD_TYPES,
  type SecretCardType,
  type Side,
} from '../state/index.ts';
import type { MatchView } from './matchView.ts';

/** Why a club may not call its president now. */
export function presidentBlock(m: Match, team: Side): MatchView['presidentBlock'][Side] {
  if (presidentEligible(m, team)) return null;
  if (m.presidentUsed[team]) return 'president-used';
  if (m.teamSpecs[team].presidents.length === 0) return 'no-president';
  return m.clock >= PHASE_BOUNDARIES.END ? 'time' : 'phase';
}

/** A club's cards as the person may see them: a rival's stay hidden until they are revealed. */
export function viewHand(m: Match, team: Side): MatchView['hands'][Side] {
  const isRival = m.userTeam !== null && team !== m.userTeam;
  return m.hands[team].map((card) => ({
    id: card.id,
    type: isRival && !card.revealed ? null : card.type,
    used: card.used,
    revealed: card.revealed,
    stolen: card.stolen,
    as: card.as,
    extra: card.extra,
    origem: card.origem,
  }));
}

/** Whom the person could name with each type of card. */
export function viewCardTargets(m: Match): MatchView['cardTargets'] {
  const { userTeam } = m;
  if (userTeam === null) return null;
  const targets = SECRET_CARD_TYPES.map((type) => [type, cardTargets(m, userTeam, type).eligible]);
  return Object.fromEntries(targets) as Record<SecretCardType, string[]>;
}
