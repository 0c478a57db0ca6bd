import { type Fixture, isPlayoff, loserOf, winnerOf } from '#competition';
import { teamMorale } from '../athletes/index.ts';
import type { CareerState } from '../state/index.ts';
import type { AmbienceEvent } from './events.ts';
import { haveEnough, moveFans } from './fans.ts';
import { init } from './records.ts';
import { heat, isClassic } from './rivalry.ts';
import { RULES } from './rules.ts';

const { fans, rival } = RULES;

/** What a game does to the stands of both clubs and to their rivalry. */
export function afterResult(c: CareerState, fixture: Fixture): AmbienceEvent[] {
  const [w, l] = [winnerOf(fixture), loserOf(fixture)];
  if (!w || !l || !c.clubs[w] || !c.clubs[l]) return [];
  const events: AmbienceEvent[] = [];
  const classic = isClassic(init(c), w, l);
  const v = heat(c, w, l, rival.match + (isPlayoff(fixture) ? rival.playoff : 0));
  if (!classic && v >= rival.classic) events.push({ type: 'classico-nasce', a: w, b: l, v });

  moveFans(c, w, fans.win + (classic ? rival.fans : 0));
  moveFans(c, l, fans.loss - (classic ? rival.fans : 0));
  if (classic) {
    teamMorale(c, w, rival.morale, 'classico');
    teamMorale(c, l, -rival.morale, 'classico');
    events.push({ type: 'classico', w, l });
  }
  return [...events, ...haveEnough(c, l)];
}
