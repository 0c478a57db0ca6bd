import { type CeremonyMoment, clock as clockText } from '#broadcast';
import { clubLabel, crestUrl, matchKits } from '#clubs';
import { attempt } from '#common';
import type { Pair, Stage } from '#engine';
import { TEAM_IDS } from '../session/index.ts';
import type { SessionView } from '../session/matchSession.ts';
import { isOnShow } from './afterPlay.ts';
import { teamRow } from './clubs.ts';
import { foldLegend } from './controlsHud.ts';
import { newsOf } from './hudTexts.ts';
import { type Explained, explain } from './lessons.ts';
import { showPage } from './matchPage.ts';
import type { MatchOnScreen, MatchScreen } from './matchScreen.ts';

/** What the page says about the match. */
export interface Hud {
  /** When it was last brought up to date, in milliseconds of the page's clock. */
  at: number;
  /** The pairing, for screen readers. */
  title: string;
  /** `kit`: the shirts' colour, "#rrggbb". */
  clubs: Pair<{ label: string; crest: string | null; kit: string }>;
  score: Pair<number>;
  /** Kicks scored in the shootout, once there is one. */
  tally: Pair<number> | null;
  clock: string;
  /** The last news, and whether they are still hot. */
  news: string;
  fresh: boolean;
  explained: Explained;
  stage: Stage | null;
  /** What the match waits for; it takes no orders meanwhile. */
  ceremony: CeremonyMoment['kind'] | 'goal' | null;
  cardReady: boolean;
  presidentReady: boolean;
  /** Of the person's shot, 0 to 1. */
  charge: number;
  /** For screen readers: what the person's last order did, or what became of the match. */
  spoken: string;
}

/** Before an arena stands. */
const noClub = (abbr: string) => ({ label: clubLabel(abbr), crest: null, kit: 'none' });

/** Milliseconds between two refreshes. */
const RHYTHM = 100;
export const newHud = (): Hud => ({
  at: 0,
  title: 'Torvane',
  clubs: [noClub(TEAM_IDS[0]), noClub(TEAM_IDS[1])],
  score: [0, 0],
  tally: null,
  clock: '00:00',
  news: '',
  fresh: false,
  explained: new Map(),
  stage: null,
  ceremony: null,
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

/** For a pairing on which nothing has been played. */
export function nameClubs(s: MatchScreen, pair: Pair<string>): void {
  const { hud } = s;
  const kits = matchKits(...pair);
  const [first, second] = pair.map((abbr) => teamRow(s, abbr)?.name ?? abbr);
  hud.title = `Partida entre ${first} e ${second}`;
  for (const side of [0, 1] as const) {
    const abbr = pair[side];
    const kit = kits[side].uniform.base;
    hud.clubs[side] = { label: clubLabel(abbr), crest: crestUrl(abbr), kit };
  }
  clearHud(hud);
  showPage(s);
}

/** Brings the page up to date with the match, ten times a second. */
export function refreshHud(
  s: MatchScreen,
  match: MatchOnScreen,
  view: SessionView,
  moment: CeremonyMoment | null,
): void {
  const { hud, clock, direction } = s;
  const passed = clock.last - hud.at;
  if (passed < RHYTHM) return;
  hud.at = clock.last;
  const free = !isOnShow(s) && !match.session.finished;
  const news =
    newsOf(view, moment, direction.concealingCard) ??
    (free ? explain(hud.explained, view, passed) : null);
  hud.score = view.score;
  hud.tally = view.shootout?.score ?? null;
  hud.clock = clockText(view.clock);
  hud.stage = view.stage;
  hud.ceremony = match.after.cheer ? 'goal' : (direction.holding && moment?.kind) || null;
  hud.news = news ?? hud.news;
  hud.fresh = news !== null;
  hud.cardReady = free && view.hands[0].some(({ used }) => !used);
  hud.presidentReady = free && !view.presidentUsed[0] && view.presidents[0].length > 0;
  attempt('CoachPanel', (panel) => panel.update(view, free));
  if (match.mode === 'play') {
    hud.charge = view.charge;
    foldLegend(s.legend, clock.last);
  }
  showPage(s);
}
