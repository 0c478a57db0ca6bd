import type { Edition } from '#competition';
import { beginAnew } from '../../ambience/fans.ts';
import { growOlder } from '../../athletes/ageing.ts';
import { forgetPairs } from '../../athletes/chemistry.ts';
import { newSeason } from '../../athletes/index.ts';
import { addDays, dict } from '../../base/index.ts';
import { dateOfFixture, leagueStart } from '../../core/calendar.ts';
import { CONFIG } from '../../core/config.ts';
import { show } from '../../core/journals.ts';
import { init as initDraft, releaseThirteenth, seasonGrowth } from '../../draft/index.ts';
import { init as initMarket, openMid } from '../../market/index.ts';
import type { CareerState } from '../../state/index.ts';
import { renewalStage } from '../inbox/renewals.ts';
import { renewSponsors } from '../round/economy.ts';
import { forgetClubless } from './forgotten.ts';

/** The Cup follows the League, with a short window between them. */
function openCup(c: CareerState, league: Edition) {
  const final = dateOfFixture(league, c.compStart, league.playoffs.final[0]!);
  c.compStart = addDays(final, CONFIG.calendar.cupGapDays);
  renewalStage(c);
  openMid(c);
}

/** A season ends with its Cup; `before` is the development without it. */
function openSeason(c: CareerState, before: Readonly<Record<string, number>>) {
  c.compStart = leagueStart(c.season);
  renewSponsors(c);
  releaseThirteenth(c);
  seasonGrowth(c);
  newSeason(c, before);
  growOlder(c);
  initMarket(c);
  initDraft(c);
  beginAnew(c);
  forgetClubless(c);
  forgetPairs(c);
  // What may happen once has its season in its key.
  c.processed = dict();
}

/** Turns a career from a closed edition to the one that the competition has opened after it. */
export function openEdition(
  c: CareerState,
  closed: Edition,
  before: Readonly<Record<string, number>>,
) {
  if (closed.kind === 'cup') {
    show(c, { kind: 'temporada', season: closed.season });
    openSeason(c, before);
  } else {
    openCup(c, closed);
  }
}
