import { allFixtures, type Fixture, involves, playsOn } from '#competition';
import { chemistry, moraleLabel } from '../athletes/index.ts';
import { fixtureDate } from '../core/calendar.ts';
import { once } from '../core/once.ts';
import { coachOf, runOf, teamName } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { coachPh, faceOrCrest } from './photos.ts';
import * as says from './sentences/gossip.ts';
import type { Gossip } from './story.ts';
import type { Vary } from './variety.ts';

/** Runs that make a crisis and a favourite, and patience with which a coach is in danger. */
const CRISIS = 3;
const STREAK = 4;
const SHAKY = 30;

/** Games that a club has played in the running edition since it changed its coach, if it did. */
function gamesUnderCoach(c: CareerState, abbr: string): number {
  const change = c.news.find(({ kind, clubs }) => kind === 'tecnico' && clubs[0] === abbr);
  const isHis = (game: Fixture) => !change || fixtureDate(c, game) > change.date;
  const games = allFixtures(c.comp).filter((game) => game.result && involves(game, abbr));
  return games.filter(isHis).length;
}

/** What a club's run, its board and its dressing room give to talk about, each once. */
export function aboutClub(c: CareerState, abbr: string, vary: Vary): Gossip[] {
  const club = c.clubs[abbr]!;
  const name = teamName(c, abbr);
  const coach = coachOf(c, abbr);
  const isUsers = abbr === c.user;
  const { captain, patience } = club;
  const { wins, losses } = runOf(c, abbr);
  const mood = moraleLabel(club.morale);
  const apart = captain !== null && chemistry(c, captain)?.label === 'Atrito';
  const isNews = (sort: string, ...key: (string | number)[]) =>
    once(c, ['gos', sort, c.season, ...key].join(':'));
  const clubs = [abbr];
  const stories: Gossip[] = [];

  // Nobody is to blame for what his predecessor has lost.
  const inCrisis =
    Math.min(losses, gamesUnderCoach(c, abbr)) >= CRISIS &&
    isNews('crise', c.comp.kind, abbr, losses);
  if (inCrisis) {
    stories.push({
      title: says.crisis.title(name, losses),
      lead: says.crisis.lead(patience),
      clubs,
      body: [says.crisis.body(name, losses, isUsers ? null : coach), says.crisis.morale(mood)],
      ph: coachPh(club.coach, abbr),
      cap: coach,
    });
  }
  if (wins >= STREAK && playsOn(c.comp, abbr) && isNews('embala', c.comp.kind, abbr, wins)) {
    stories.push({
      title: says.streak.title(name, wins),
      lead: says.streak.lead(mood),
      clubs,
      body: [says.streak.body(name, wins)],
      ph: { k: 'crest', abbr },
      cap: name,
    });
  }
  // A crisis says as much.
  if (!isUsers && !inCrisis && patience <= SHAKY && isNews('cargo', abbr, coach)) {
    stories.push({
      title: says.shaky.title(coach, name),
      lead: says.shaky.lead(patience),
      clubs,
      body: [vary(says.shaky.body)(coach, name)],
      ph: coachPh(club.coach, abbr),
      cap: coach,
    });
  }
  if (apart && isNews('atrito', abbr)) {
    stories.push({
      title: says.friction.title(name),
      lead: says.friction.lead(captain),
      clubs,
      body: [vary(says.friction.body)(name)],
      ph: faceOrCrest(c, captain, abbr),
      cap: captain,
    });
  }
  return stories;
}
