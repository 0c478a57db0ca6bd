import type { AmbienceEvent, BenchedAthlete } from '../ambience/index.ts';
import { moraleLabel } from '../athletes/index.ts';
import { form, teamName } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { aboutClub } from './clubGossip.ts';
import { LIMIT } from './limit.ts';
import { faceOrCrest } from './photos.ts';
import { career } from './sentences/career.ts';
import * as says from './sentences/gossip.ts';
import type { Gossip, NewsStory } from './story.ts';
import { type Vary, variety } from './variety.ts';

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

const benched = (c: CareerState, one: Talk['bench'][number], vary: Vary): Gossip => {
  const told = { ...one, club: teamName(c, one.club) };
  const record = c.ath[one.nome];
  return {
    title: says.bench.title(told),
    lead: says.bench.lead(told),
    clubs: [one.club],
    body: [vary(says.bench.body)(told), ...(record ? [career(one.pos, record.tot)] : [])],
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
