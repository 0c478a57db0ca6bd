import type { SessionView } from '../session/matchSession.ts';
import type { Moment } from './optionalModules.ts';

/** Seconds until a card is turned. */
const REVEAL = 3;

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Regulation seconds as on a stadium's clock. */
export function clockText(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds));
  return `${twoDigits(Math.floor(whole / 60))}:${twoDigits(whole % 60)}`;
}

/** What sets this stretch apart from plain seven against seven. */
export function phaseText({ finished, phase, stage, target, format }: SessionView): string {
  if (finished) return '';
  if (phase === 'shootout') return 'SHOOTOUT';
  if (phase === 'matchball') return target ? `META ${target}` : 'MATCHBALL';
  if (phase === 'interval' || stage === 'interval') return 'INTERVALO';
  if (phase === 'ramp') return `ESCALONADO · ${format.label.toUpperCase()}`;
  if (phase === 'double') return 'GOL DUPLO';
  if (phase === 'dice' && format.n !== 7) return `DADO · ${format.label.toUpperCase()}`;
  return '';
}

/** What there is to tell now. A played card stays secret until it is turned. */
export function newsOf(
  { announce }: Pick<SessionView, 'announce'>,
  moment: Moment | null,
  concealed: boolean,
): string | null {
  if (moment?.kind === 'card' && moment.time >= (moment.revealAt ?? REVEAL)) {
    return `${moment.cardLabel} · ${moment.cardEffect || 'CARTA REVELADA'}`;
  }
  if (concealed) return 'Carta secreta ativada';
  return announce && !announce.text.startsWith('RODÍZIO') ? announce.text : null;
}
