import type { SessionView } from '../session/matchSession.ts';
import type { Choices } from './panel.ts';
import { cardInHand, eligibleFor } from './secretCard.ts';
import { mayLeave } from './substitution.ts';

/** Drops the choices that the match no longer allows. */
export function forgetLost(view: SessionView, choices: Choices): void {
  const { players, coach, presidents, jokerSteal } = view;
  if (!players.some((athlete) => athlete.id === choices.out && mayLeave(athlete))) {
    choices.out = null;
  }
  if (!coach[0].bench.includes(choices.in ?? '')) choices.in = null;
  const isJoker = cardInHand(view)?.type === 'coringa';
  if (!isJoker || (choices.as === 'steal' && !jokerSteal)) choices.as = null;
  if (!eligibleFor(view, choices)?.includes(choices.target ?? '')) choices.target = null;
  if (choices.president >= presidents[0].length) choices.president = 0;
}
