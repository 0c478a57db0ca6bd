import { type CeremonyMoment, isRevealed } from '#broadcast';
import type { SessionView } from '../session/matchSession.ts';

/** What there is to tell now. A played card stays secret until it is turned. */
export function newsOf(
  { announce, phase, stage }: Pick<SessionView, 'announce'> & Partial<SessionView>,
  moment: CeremonyMoment | null,
  concealed: boolean,
): string | null {
  // Television's tag has the place: there is a replay, or what the dice says.
  const dice = moment?.kind === 'dice' || (phase === 'dice' && stage === 'countdown');
  if (dice || moment?.kind === 'replay') return null;
  if (moment?.kind === 'card' && isRevealed(moment)) {
    return `${moment.cardLabel} · ${moment.cardEffect || 'CARTA REVELADA'}`;
  }
  if (concealed) return 'Carta secreta ativada';
  return announce && !announce.text.startsWith('RODÍZIO') ? announce.text : null;
}
