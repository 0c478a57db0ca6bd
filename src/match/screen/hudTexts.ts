import { type CeremonyMoment, isRevealed } from '#broadcast';
import type { SessionView } from '../session/matchSession.ts';

/** What there is to tell now. A played card stays secret until it is turned. */
export function newsOf(
  { announce }: Pick<SessionView, 'announce'>,
  moment: CeremonyMoment | null,
  concealed: boolean,
): string | null {
  if (moment?.kind === 'card' && isRevealed(moment)) {
    return `${moment.cardLabel} · ${moment.cardEffect || 'CARTA REVELADA'}`;
  }
  if (concealed) return 'Carta secreta ativada';
  return announce && !announce.text.startsWith('RODÍZIO') ? announce.text : null;
}
