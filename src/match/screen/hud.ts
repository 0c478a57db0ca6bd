import { attempt } from '#common';
import type { Pair, Stage } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import { followBall } from './controls.ts';
import { foldLegend } from './controlsHud.ts';
import { showPage } from './matchPage.ts';
import type { Match, MatchScreen } from './matchScreen.ts';
import type { Moment } from './partners.ts';
import { syncSettings } from './settings.ts';

/** What the page says about the match. */
export interface Hud {
  /** When it was last brought up to date, in milliseconds of the page's clock. */
  at: number;
  /** The pairing, for screen readers. */
  title: string;
  /** `kit`: the shirts' colour, "#rrggbb". */
  clubs: Pair<{ label: string; crest: string | null; kit: string }>;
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
  /** Of the person's shot, 0 to 1. */
  charge: number;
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

export const newHud = (): Hud => ({
  at: 0,
  title: 'Torvane',
  clubs: [
    { label: 'R8N', crest: null, kit: 'none' },
    { label: 'KIVORA', crest: null, kit: 'none' },
  ],
  score: [0, 0],
  clock: '00:00',
  phase: '',
  news: '',
  fresh: false,
  stage: null,
  cardReady: false,
  presidentReady: false,
  charge: 0,
  spoken: '',
});

/** For a match that has not begun. */
export function clearHud(hud: Hud): void {
  const { title, clubs } = hud;
  Object.assign(hud, newHud(), { title, clubs });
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
  const free = !s.direction.holding && !view.finished;
  const concealed = s.direction.ask((director) => director.concealingCard);
  const news = newsOf(view, moment, concealed);
  hud.score = view.score;
  hud.clock = clockText(view.clock);
  hud.phase = phaseText(view);
  hud.stage = view.stage;
  hud.news = news ?? hud.news;
  hud.fresh = news !== null;
  hud.cardReady = free && view.hands[0].some(({ used }) => !used);
  hud.presidentReady = free && !view.presidentUsed[0] && view.presidents[0].length > 0;
  attempt('CoachPanel', (panel) => panel.update(view, free));
  if (match.mode === 'play') {
    hud.charge = view.charge;
    followBall(s, view);
    foldLegend(s.legend, clock.last);
    syncSettings(s, match, view);
  }
  showPage(s);
}
