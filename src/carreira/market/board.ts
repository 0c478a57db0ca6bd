import type { Position, RosterPlayer } from '#clubs';
import { type AthleteLocator, locateFree, locatePooled, where } from '../athletes/whereabouts.ts';
import type { CareerState, MarketNegotiation, MarketState } from '../state/index.ts';
import { defaultSeasons, demandOf } from './demands.ts';
import { openNegs } from './negotiations.ts';
import { wcOf } from './places.ts';
import { abilitiesOf, askPrice, expected, scoreOf } from './prices.ts';
import { init } from './records.ts';
import type { ExpectedRole } from './rules.ts';
import { bandOf, isKnown } from './scouting.ts';
import { buried, roleLabel } from './standing.ts';

export interface MarketRow {
  nome: string;
  pos: Position;
  p: RosterPlayer;
  /** None for a free agent, who has a last club instead. */
  abbr: string | null;
  from: string | null;
  /** Waits for the draft; and was generated for it. */
  pool: boolean;
  gen: boolean;
  ask: number;
  expected: number;
  known: boolean;
  /** What the user sees of his score: a band, or the score itself. */
  range: [low: number, high: number] | null;
  score: number | null;
  /** What he can do; none before the user knows it. */
  atributos: RosterPlayer['atributos'] | null;
  scout: MarketState['scout'][string] | null;
  /** The open talk about him. */
  neg: MarketNegotiation | null;
}

/** All whom the user could get, or only look at: other clubs' wildcards, free agents, the draft's pool. */
export function board(c: CareerState): MarketRow[] {
  const { scout } = init(c).market;
  const talks = new Map(openNegs(c).map((n) => [n.nome, n]));
  const others = c.world.teams.filter(({ abbr }) => abbr !== c.user);
  const all: AthleteLocator[] = [
    ...others.flatMap(wcOf),
    ...c.free.map(locateFree),
    ...Object.values(c.draft.pool).map(locatePooled),
  ];
  return all.map((w) => {
    const { p, pos, abbr, free, pool } = w;
    const known = isKnown(c, w);
    return {
      nome: p.nome,
      pos,
      p,
      abbr,
      from: free?.from ?? null,
      pool: pool !== undefined,
      gen: pool?.gen ?? false,
      ask: askPrice(c, w),
      expected: expected(c, w),
      known,
      range: known ? null : bandOf(c, w),
      score: known ? scoreOf(c, w) : null,
      atributos: known ? abilitiesOf(c, w) : null,
      scout: scout[p.nome] ?? null,
      neg: talks.get(p.nome) ?? null,
    };
  });
}

export interface TargetView {
  w: AthleteLocator;
  ask: number;
  expected: number;
  known: boolean;
  range: [low: number, high: number];
  /** To be shown only when `known`. */
  score: number;
  atributos: RosterPlayer['atributos'];
  /** How he would fare in the user's club, and what he asks of it for so many seasons. */
  role: ExpectedRole;
  buried: boolean;
  demand: number;
  seasons: number;
}

/** One athlete as the user's club sees him. */
export function view(c: CareerState, nome: string): TargetView | null {
  const w = where(init(c), nome);
  if (!w) return null;
  const seasons = defaultSeasons(c, w);
  return {
    w,
    ask: askPrice(c, w),
    expected: expected(c, w),
    known: isKnown(c, w),
    range: bandOf(c, w),
    score: scoreOf(c, w),
    atributos: abilitiesOf(c, w),
    role: roleLabel(c, w, c.user),
    buried: buried(c, w, c.user),
    demand: demandOf(c, w, c.user, seasons, 0),
    seasons,
  };
}
