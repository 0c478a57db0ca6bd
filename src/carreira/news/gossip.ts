import type { AmbienceEvent, BenchedAthlete } from '../ambience/index.ts';
import { chemistry, moraleLabel } from '../athletes/index.ts';
import { once } from '../core/once.ts';
import { coachOf, form, teamName } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { LIMIT } from './limit.ts';
import { coachPh, faceOrCrest } from './photos.ts';
import { runOf } from './run.ts';
import * as says from './sentences/gossip.ts';
import type { NewsStory } from './story.ts';
import { variety } from './variety.ts';

/** What a round brought that people talk about. */
export interface Talk {
  /** Long on the bench. */
  bench: readonly (BenchedAthlete & { club: string })[];
  protest: readonly Pick<Extract<AmbienceEvent, { type: 'protesto' }>, 'club' | 'fans'>[];
  /** Pairs that have become classics. */
  classic: readonly Pick<Extract<AmbienceEvent, { type: 'classico-nasce' }>, 'a' | 'b'>[];
  /** Somebody with low morale, which is `m`. */
  low?: { nome: string; club: string; m: number } | null;
}

type Vary = ReturnType<typeof variety>;

/** Runs that make a crisis and a favourite, and patience with which a coach is in danger. */
const CRISIS = 3;
const STREAK = 4;
const SHAKY = 30;

type Gossip = Omit<NewsStory, 'kind' | 'sec'>;

/** What a club's run, its board and its dressing room give to talk about, each once. */
function aboutClub(c: CareerState, abbr: string, vary: Vary): Gossip[] {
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

  if (losses >= CRISIS && isNews('crise', c.comp.kind, abbr, losses)) {
    stories.push({
      title: says.crisis.title(name, losses),
      lead: says.crisis.lead(patience),
      clubs,
      body: [says.crisis.body(name, losses, isUsers ? null : coach), says.crisis.morale(mood)],
      ph: coachPh(club.coach, abbr),
      cap: coach,
    });
  }
  if (wins >= STREAK && isNews('embala', c.comp.kind, abbr, wins)) {
    stories.push({
      title: says.streak.title(name, wins),
      lead: says.streak.lead(mood),
      clubs,
      body: [says.streak.body(name, wins)],
      ph: { k: 'crest', abbr },
      cap: name,
    });
  }
  if (!isUsers && patience <= SHAKY && isNews('cargo', abbr, coach)) {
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

const benched = (c: CareerState, one: Talk['bench'][number], vary: Vary): Gossip => {
  const told = { ...one, club: teamName(c, one.club) };
  const record = c.ath[one.nome];
  return {
    title: says.bench.title(told),
    lead: says.bench.lead(told),
    clubs: [one.club],
    body: [vary(says.bench.body)(told), ...(record ? [says.career(one.pos, record.tot)] : [])],
    ph: faceOrCrest(c, one.nome, one.club),
    cap: one.nome,
  };
};

const protest = (c: CareerState, { club, fans }: Talk['protest'][number], vary: Vary): Gossip => {
  const name = teamName(c, club);
  return {
    title: says.protest.title(name),
    lead: says.protest.lead(fans),
    clubs: [club],
    body: [vary(says.protest.body)(name), says.protest.form(name, form(c, club))],
    ph: { k: 'crest', abbr: club },
    cap: name,
  };
};

const rivalry = (c: CareerState, { a, b }: Talk['classic'][number], vary: Vary): Gossip => {
  const [one, other] = [teamName(c, a), teamName(c, b)];
  return {
    title: says.rivalry.title(one, other),
    lead: says.rivalry.lead,
    clubs: [a, b],
    body: [vary(says.rivalry.body)(one, other)],
    ph: { k: 'versus', a, b },
    cap: `${one} × ${other}`,
  };
};

const shaken = (
  c: CareerState,
  { nome, club, m }: NonNullable<Talk['low']>,
  vary: Vary,
): Gossip => {
  const name = teamName(c, club);
  return {
    title: says.low.title(nome, name),
    lead: says.low.lead(moraleLabel(m)),
    clubs: [club],
    body: [vary(says.low.body)(nome, name)],
    ph: faceOrCrest(c, nome, club),
    cap: nome,
  };
};

/** What is said behind the scenes after a round. What doesn't fit in is not told later either. */
export function gossip(c: CareerState, talk: Talk): NewsStory[] {
  const vary = variety(c);
  const stories = [
    ...talk.bench.map((one) => benched(c, one, vary)),
    ...talk.protest.map((one) => protest(c, one, vary)),
    ...talk.classic.map((one) => rivalry(c, one, vary)),
    ...c.world.teams.flatMap(({ abbr }) => (c.clubs[abbr] ? aboutClub(c, abbr, vary) : [])),
    ...(talk.low ? [shaken(c, talk.low, vary)] : []),
  ];
  return stories.slice(0, LIMIT.gossipPerRound).map((story) => {
    return { kind: 'bastidores', sec: 'bastidores', ...story };
  });
}
