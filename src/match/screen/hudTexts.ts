import { type CeremonyMoment, isRevealed } from '#broadcast';
import type { SessionView } from '../session/matchSession.ts';

/** What there is to tell now. A played card stays secret until it is turned. */
export function newsOf(
  { announce, phase, stage, finished }: Pick<SessionView, 'announce'> & Partial<SessionView>,
  moment: CeremonyMoment | null,
  concealed: boolean,
): string | null {
  // Television says it: there is a replay, what the dice has shown, or the result.
  const dice = moment?.kind === 'dice' || (phase === 'dice' && stage === 'countdown');
  if (dice || moment?.kind === 'replay' || finished) return null;
  if (moment?.kind === 'card' && isRevealed(moment)) {
    return `${moment.cardLabel} · ${moment.cardEffect || 'CARTA REVELADA'}`;
  }
  if (concealed) return 'Carta secreta ativada';
  return announce && !announce.text.startsWith('RODÍZIO') ? announce.text : null;
}
