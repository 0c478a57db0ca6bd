import { find } from '#common';
import type { Pair, Stage } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import type { Match, MatchScreen } from './matchScreen.ts';
import type { Moment } from './partners.ts';

/** What the page says about the match. */
export interface Hud {
  /** When it was last brought up to date, in milliseconds of the page's clock. */
  at: number;
  /** The pairing, for screen readers. */
  title: string;
  clubs: Pair<{ label: string; crest: string | null }>;
  score: Pair<number>;
  clock: string;
  /** What is special about this stretch of the match, or empty. */
  phase: string;
  /** The last news, and whether they are still hot. */
  news: string;
  fresh: boolean;
  stage: Stage | null;
  cardReady: boolean;
  presidentReady: boolean;
  /** For screen readers: what the person's last order did, or what became of the match. */
  spoken: string;
}

/** Milliseconds between two refreshes. */
const RHYTHM = 100;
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

/** Brings the page up to date with the match, ten times a second. */
export function refreshHud(
  s: MatchScreen,
  match: Match,
  view: SessionView,
  moment: Moment | null,
): void {
  const { hud, clock } = s;
  if (clock.last - hud.at < RHYTHM) return;
  hud.at = clock.last;
  const { holding, concealingCard } = s.direction.ask((director) => director);
}
