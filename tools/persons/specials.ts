import type { MatchView, SecretCardType, ViewPlayer } from '#engine';
import type { Habit } from './hands.ts';

/** What a joker is good for. */
const JOKER: SecretCardType = 'penalti';

/** The best whom a card may name; for a reverse penalty, which the rival takes, the worst. */
function targetOf({ cardTargets, players }: MatchView, type: SecretCardType): ViewPlayer | null {
  const able = players.filter(({ id }) => cardTargets?.[type].includes(id));
  able.sort((a, b) => b.skill - a.skill);
  return able.at(type === 'penalti-reverso' ? -1 : 0) ?? null;
}

/** Plays his secret card and calls his president as soon as he may. */
export const useSpecials: Habit = ({ view, hasBall }, hands) => {
  if (hasBall || view.stage !== 'live') return;
  const card = view.hands[0].find(({ used }) => !used);
  if (view.secretCardWindowOpen && card) {
    const type = card.type === 'coringa' ? JOKER : card.type!;
    const playerId = targetOf(view, type)?.id;
    hands.decide('playCard', { cardId: card.id, as: type, playerId });
  } else if (view.presidentEligible[0]) hands.decide('presidentPenalty');
};
