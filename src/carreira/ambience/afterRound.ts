import { playerMorale, teamMorale } from '../athletes/index.ts';
import { playerIn } from '../athletes/whereabouts.ts';
import { form } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { pickCaptain } from './captain.ts';
import type { AmbienceEvent } from './events.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';
import { holdTalk, talkWaitOf } from './squadTalk.ts';

const { high, low, morale, days } = RULES.captain;

/** Replaces a captain who has left; only the user is told. */
function settleCaptain(c: CareerState, abbr: string): AmbienceEvent[] {
  const club = c.clubs[abbr]!;
  const old = club.captain;
  if (old !== null && playerIn(c, abbr, old)) return [];
  const nome = pickCaptain(c, abbr);
  club.captain = nome;
  if (abbr !== c.user || old === null || nome === null) return [];
  return [{ type: 'capitao-saiu', club: abbr, old, nome }];
}

/** A captain's mood spreads to his squad. */
function spreadMood(c: CareerState, abbr: string) {
  const { captain } = c.clubs[abbr]!;
  if (captain === null) return;
  const mood = playerMorale(c, captain);
  const delta = mood >= high ? morale : mood < low ? -morale : 0;
  teamMorale(c, abbr, delta, 'capitao', false, days);
}

/** After two defeats in a row the computer's coaches talk to their squads. */
function talkAfterDefeats(c: CareerState, abbr: string) {
  const defeated = form(c, abbr, 2).filter((result) => result === 'D').length === 2;
  if (abbr !== c.user && defeated && talkWaitOf(c, abbr) === 0) holdTalk(c, abbr, 'focar');
}

/** What happens inside the clubs once a round is played. */
export function afterRound(c: CareerState): AmbienceEvent[] {
  const clubs = init(c).world.teams.filter(({ abbr }) => c.clubs[abbr]);
  return clubs.flatMap(({ abbr }) => {
    const events = settleCaptain(c, abbr);
    spreadMood(c, abbr);
    talkAfterDefeats(c, abbr);
    return events;
  });
}
