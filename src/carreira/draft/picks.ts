import { POSITIONS } from '#clubs';
import { joinClub } from '../athletes/joinClub.ts';
import type { Refusal } from '../base/index.ts';
import type { CareerState, PickedAthlete } from '../state/index.ts';
import { storedOrder } from './order.ts';
import { type RankedAthlete, ranking } from './ranking.ts';
import { DRAFTED, legal, slotsOf } from './squads.ts';
import { init, stageNow } from './stages.ts';

/** What a step of the draft brought. */
export type DraftEvent =
  | { type: 'passa'; club: string; n: number }
  /** The user has to pick. */
  | { type?: undefined; wait: true; n: number }
  | PickEvent
  | DraftEnd;
export interface PickEvent {
  type: 'pick';
  pick: PickedAthlete;
}
export interface DraftEnd {
  type: 'fim';
  /** Who filled the last places. */
  events: (PickEvent | { type: 'fim' })[];
}

/** The pick on the clock. */
export interface CurrentPick {
  n: number;
  round: number;
  club: string;
}

export function start(c: CareerState): { ok: true } | Refusal {
  if (stageNow(c) !== 'intro') return { error: 'Draft ainda não abriu' };
  storedOrder(c);
  c.draft.cur = 0;
  c.draft.stage = 'live';
  return { ok: true };
}

export function current({ draft, world }: CareerState): CurrentPick | null {
  const { cur, order } = draft;
  const club = order[cur];
  return club ? { n: cur + 1, round: Math.floor(cur / world.teams.length) + 1, club } : null;
}

/** Lets a club take an athlete, with the pick on the clock or to fill a place at the end. */
function take(
  c: CareerState,
  club: string,
  { nome, gen, rank, score }: RankedAthlete,
  onClock: CurrentPick | null,
): PickedAthlete {
  const { pos, from } = joinClub(c, nome, club, DRAFTED)!;
  const { n, round } = onClock ?? { n: null, round: null };
  const picked = { n, round, club, nome, pos, from, gen, auto: !onClock, rank, score };
  c.draft.picks.push(picked);
  if (onClock) c.draft.cur++;
  return picked;
}

/** The best athlete whom a club may take, if it has a place for one. */
function bestFor(c: CareerState, abbr: string): RankedAthlete | undefined {
  if (slotsOf(c, abbr) === 0) return undefined;
  const open = POSITIONS.filter((pos) => legal(c, abbr, pos));
  return ranking(c).find(({ pos }) => open.includes(pos));
}

/** Fills the places that are left and ends the picks. */
export function complete(c: CareerState): DraftEnd {
  const events: DraftEnd['events'] = [];
  for (const { abbr } of c.world.teams) {
    for (let best = bestFor(c, abbr); best; best = bestFor(c, abbr)) {
      events.push({ type: 'pick', pick: take(c, abbr, best, null) });
    }
  }
  c.draft.stage = 'thirteenth';
  return { type: 'fim', events: [...events, { type: 'fim' }] };
}

/** Moves the draft on by one pick, unless that is the user's. */
export function step(c: CareerState): DraftEvent | null {
  const { draft } = init(c);
  if (draft.stage !== 'live') return null;
  const onClock = current(c);
  if (!onClock) return complete(c);
  const { n, round, club } = onClock;
  const best = bestFor(c, club);
  if (!best) {
    draft.picks.push({ n, round, club, nome: null, pass: true });
    draft.cur++;
    return { type: 'passa', club, n };
  }
  if (club === c.user) return { wait: true, n };
  return { type: 'pick', pick: take(c, club, best, onClock) };
}

/** The user picks. */
export function pick(c: CareerState, nome: string): { ok: true; pick: PickedAthlete } | Refusal {
  const { draft } = init(c);
  const onClock = current(c);
  if (draft.stage !== 'live' || onClock?.club !== c.user) return { error: 'Não é a sua vez' };
  const wanted = ranking(c).find((row) => row.nome === nome);
  if (!wanted) return { error: 'Atleta fora do pool' };
  if (!legal(c, c.user, wanted.pos)) {
    const keeper = wanted.pos === 'GOL';
    return { error: keeper ? 'Já tem dois goleiros' : 'Preencha a posição que falta' };
  }
  return { ok: true, pick: take(c, c.user, wanted, onClock) };
}
