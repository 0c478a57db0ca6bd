import { applyDevelopment, currentBatch, ratings, simulateBatch } from '#competition';
import type { AmbienceEvent } from '../ambience/index.ts';
import { afterResult, afterRound, benchWatch, isClassic } from '../ambience/index.ts';
import { afterFixture, arrive, matchData, passDays, playerMorale } from '../athletes/index.ts';
import { batchDate } from '../core/calendar.ts';
import { addStory } from '../core/journals.ts';
import { once } from '../core/once.ts';
import { movePatience } from '../core/patience.ts';
import type { CareerState, NewsItem } from '../state/index.ts';
import * as CarreiraNoticias from './index.ts';

/** What no reader should ever come across. */
const BLUNDERS = [
  /undefined|null|NaN|\[object|Infinity/,
  / {2}| [.,;:]|[.,;:]{2}|^\s|\s$/,
  /\b1 (jogos|gols|pontos|dias|vitórias|derrotas|defesas|vezes)\b/,
  /\b([02-9]|\d\d+) (jogo|gol|ponto|dia|vitória|defesa)\b/,
  /\d\.\d/,
  /\bna (quartas|semifinais|grupos)|\bda (quartas|semifinais|grupos)/,
];

/** The texts of a story that read wrong. */
export const blundersIn = ({ title, lead, body = [], cap = '' }: NewsItem): string[] =>
  [title, lead, cap, ...body].filter((text) => BLUNDERS.some((blunder) => blunder.test(text)));

type Story = Omit<CarreiraNoticias.NewsStory, 'kind'> & { kind?: string };
type Event<Type> = Extract<AmbienceEvent, { type: Type }>;

function lowSpirits(c: CareerState) {
  for (const [nome, { club }] of Object.entries(c.ath)) {
    const m = playerMorale(c, nome);
    if (club && m < 35 && once(c, `gos:moral:${c.season}:${nome}`)) return { nome, club, m };
  }
  return null;
}

/** Plays the open round of all clubs and prints the paper of the day after, in reading order. */
export function playAndPrint(c: CareerState): NewsItem[] {
  const { fixtures, label } = currentBatch(c.comp)!;
  passDays(c, 6);
  c.date = batchDate(c)!;
  arrive(c);
  const playoff = fixtures[0]!.round === undefined;
  const register = matchData(c, applyDevelopment(c.world, c.dev), 'sim', { playoff });
  const R = ratings(register);
  simulateBatch(register, c.comp, { ratings: R });

  const paper: NewsItem[] = [];
  const file = ({ kind = 'resultado', title, lead, clubs, ...more }: Story) =>
    paper.push(addStory(c, kind, title, lead, clubs, more));
  const events: AmbienceEvent[] = [];
  for (const fixture of fixtures) {
    for (const injury of afterFixture(c, fixture, null, { R })!.injuries) {
      if (injury.grade !== 'grave') continue;
      const more = CarreiraNoticias.injury(c, injury, label);
      file({ kind: 'lesao', title: `${injury.nome} fora`, lead: '', clubs: [], ...more });
    }
    file(CarreiraNoticias.result(c, fixture, label));
    if (fixture.challenger) continue;
    events.push(...afterResult(c, fixture));
    const sides = [fixture.home, fixture.away];
    for (const [side, abbr] of sides.entries()) {
      movePatience(c, abbr, fixture.result!.winner === side ? 5 : -8);
    }
  }
  afterRound(c);
  const of = <Type extends AmbienceEvent['type']>(type: Type) =>
    events.filter((event): event is Event<Type> => event.type === type);
  const open = currentBatch(c.comp);
  const stories = [
    CarreiraNoticias.roundup(c, label, fixtures),
    ...CarreiraNoticias.presidents(c, fixtures),
    ...CarreiraNoticias.gossip(c, {
      bench: benchWatch(c),
      protest: of('protesto'),
      classic: of('classico-nasce'),
      low: lowSpirits(c),
    }),
    open && CarreiraNoticias.preview(c, open.fixtures, open.label, (a, b) => isClassic(c, a, b)),
  ];
  for (const story of stories) if (story) file(story);
  return paper;
}
