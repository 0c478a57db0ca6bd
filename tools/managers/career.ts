/*
 * Runs a whole career without a player and reports how its seasons went. manage repeats one round:
 * advance to the next stop, let act decide as the given manager would, then compare the state with
 * that of the round before. Everything works on the one career object, which the helpers change in
 * place. A season's squads are measured before its first League game is played, and its summary is
 * written once the season number has moved on.
 */
import { type CareerState, Carreira } from '#carreira';
import { athletesOf } from '#clubs';
import { hashText } from '#common';
import { quickMatch } from '#competition';
import { people, register } from '../../src/carreira/career.fixture.ts';
import { MANAGERS, type Manager, type ManagerName } from './managers.ts';
import { cashOf, gain } from './squad.ts';

const { A, D, M } = Carreira;

export interface Tenure {
  manager: ManagerName;
  seasons: number;
  /** Stands for the club and the career's chances. */
  number: number;
}

/** How a season went for the manager, and how the League looked in it. */
export interface Season {
  /** Of the League. */
  place: number;
  /** What its squads were like at their first game. */
  smallest: number;
  mean: number;
  condition: number;
  transfers: number;
}

export interface Outcome {
  seasons: Season[];
  dismissals: number;
  /** Of his club in the end. */
  cash: number;
  /** Where he could go no further. */
  stuck: string | null;
}

/**
 * Picks are bought before the start. Then draftStep runs until an event has a 'wait' field, which
 * is when a pick is due here; other events are passed over.
 */
function draft(c: CareerState, { buyPicks, builds }: Manager) {
  buyPicks?.(c);
  D.start(c);
  while (c.draft.stage === 'live') {
    const event = Carreira.draftStep(c);
    if (!event || !('wait' in event)) continue;
    const able = D.ranking(c).filter(({ pos }) => D.legal(c, c.user, pos));
    // The sort is stable, so athletes with equal gain stay in the order of the ranking.
    if (builds) able.sort((a, b) => gain(c, b.pos, b.adj) - gain(c, a.pos, a.adj));
    Carreira.draftPick(c, able[0]!.nome);
  }
}

function play(c: CareerState) {
  const { fixture, opp } = Carreira.nextUserMatch(c)!;
  // The same career seed and fixture give the same seed for the match, so a tenure can be
  // repeated.
  const seed = hashText(`${c.comp.seed}:${fixture.id}:u`);
  Carreira.afterUserMatch(c, fixture.id, quickMatch(Carreira.matchData(c), c.user, opp, { seed }));
}

/** Renewals are his to decide; whatever else is asked gets the first answer. */
function answer(c: CareerState, { keeps }: Manager) {
  for (const { id, def, data, options } of Carreira.pendingDecisions(c)) {
    // 'renew' is also the wish for decisions that aren't renewals; where no option has that id,
    // the first one is taken. A decision with an empty list of options stays open.
    const wish = def === 'renewal' && !keeps(c, String(data.nome)) ? 'release' : 'renew';
    const option = options!.find((one) => one.id === wish) ?? options![0];
    if (option) Carreira.answer(c, id, option.id);
  }
}

/** Does what the career waits for. */
function act(c: CareerState, manager: Manager) {
  answer(c, manager);
  // Asked for only after the answers, as these may change what comes next.
  const { kind, today } = Carreira.nextStop(c);
  if (kind === 'demissao') Carreira.acceptOffer(c, c.offers![0]!);
  else if (kind === 'protecao' && D.block(c)) Carreira.draftProtect(c, D.suggest(c, c.user));
  else if (kind === 'draft' && D.block(c)) draft(c, manager);
  else if (kind === 'decimo') {
    Carreira.draft13(c, manager.builds ? D.candidates13(c, c.user)[0]?.nome : null);
  } else if (kind === 'jogo' && today) play(c);
  else if (M.windowNow(c)) manager.trade?.(c);
}

/**
 * An empty list gives NaN, as 0 is divided by 0.
 */
export const mean = (values: readonly number[]): number =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

function squadsOf(c: CareerState): Pick<Season, 'smallest' | 'mean' | 'condition'> {
  const squads = c.world.teams.map((club) => ({ club, athletes: athletesOf(club) }));
  const all = squads.flatMap(({ club, athletes }) =>
    athletes.map(({ athlete }) => ({
      score: A.score(c, club.abbr, athlete),
      cond: c.ath[athlete.nome]!.cond,
    })),
  );
  return {
    smallest: Math.min(...squads.map(({ athletes }) => athletes.length)),
    mean: mean(all.map(({ score }) => score)),
    condition: mean(all.map(({ cond }) => cond)),
  };
}

/** All that has to be different before the days may stop again. */
const stateOf = ({ date, market, draft, user, tryout, inbox }: CareerState): string => {
  // Only id and answer count, so a new message or a fresh answer is a change, while other edits to
  // a message are not.
  const answers = inbox.map(({ id, answer }) => [id, answer]);
  return JSON.stringify([date, market.hour, draft.stage, user, tryout, answers]);
};

/** Lets a manager live through his seasons. */
export function manage({ manager: name, seasons: length, number }: Tenure): Outcome {
  const manager = MANAGERS[name];
  // With ten clubs, number 12 takes the club at index 2, and the career gets seed 13.
  const user = register.teams[number % register.teams.length]!.abbr;
  const c = Carreira.create(register, people, { seed: number + 1, user });
  const seasons: Season[] = [];
  const squads = new Map<number, ReturnType<typeof squadsOf>>();
  let dismissals = 0;
  let last = '';
  let stuck: string | null = null;
  while (c.season <= length && !stuck) {
    const { season } = c;
    const { stop } = Carreira.advance(c);
    // Must come before act, which plays the game; has() keeps later games of the season from
    // replacing the first measurement.
    if (c.comp.kind === 'league' && stop === 'jogo' && !squads.has(season)) {
      squads.set(season, squadsOf(c));
    }
    if (stop === 'demissao') dismissals++;
    act(c, manager);
    const now = stateOf(c);
    // Two rounds that end in the same state would repeat without end, so the loop stops here and
    // keeps the date and the stop for the report.
    if (now === last) stuck = `${c.date}: ${stop}`;
    last = now;
    // season was read before the advance, so the lines below run once, when the career has passed
    // into the next season.
    if (c.season === season) continue;
    const place = c.history.findLast(({ comp }) => comp === 'Liga')!.place;
    const moved = Object.values(c.market.moved);
    // The colon matters: without it season 1 would also count the moves of season 10.
    const transfers = moved.filter((id) => id.startsWith(`${season}:`)).length;
    seasons.push({ place, transfers, ...squads.get(season)! });
  }
  return { seasons, dismissals, cash: cashOf(c), stuck };
}
