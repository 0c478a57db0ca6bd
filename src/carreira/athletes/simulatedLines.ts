import { athleteKey, type Position } from '#clubs';
import { clamp, entriesOf, pickWeighted, round } from '#common';
import {
  FEWEST_GOALS,
  type Fixture,
  type FixtureResult,
  goalNote,
  type RatingTable,
} from '#competition';
import { PHASE_BOUNDARIES, type Side } from '#engine';
import { rnd } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { type MatchCounters, type MatchLine, noCounters } from './matchLines.ts';
import { RULES } from './rules.ts';
import { playerIn } from './whereabouts.ts';

type SimulatedLine = MatchLine & { r: number };
type Outfield = Exclude<Position, 'GOL'>;

/** A game that was simulated; its id names it among all games of the career. */
export interface SimulatedGame extends Pick<Fixture, 'id' | 'home' | 'away'> {
  result: Pick<FixtureResult, 'scorers' | 'lineups'> | null;
}

/* All figures here make a season look as it does in the arena; `npm run lines` compares them. */

const MINUTES = PHASE_BOUNDARIES.END / 60;
/** Share of the goals that somebody prepared, and how likely it was one of each position. */
const ASSISTED = 0.31;
const ASSIST_WEIGHT: Record<Position, number> = { GOL: 0.2, ZAG: 1.2, MEI: 3, ATA: 2 };
/** The most that somebody does in a match: anybody, and what skill adds. */
const MOST: Record<Outfield, Partial<Record<keyof MatchCounters, [number, number]>>> = {
  ZAG: { desarmes: [2.4, 5], interceptacoes: [1.4, 2.6] },
  MEI: { desarmes: [2, 4.5], driblesCertos: [1, 2], finalizacoesCertas: [0.5, 1.5] },
  ATA: { desarmes: [1.3, 4], driblesCertos: [1, 2], finalizacoesCertas: [1, 2] },
};
const { yellow, second, red } = RULES.cards.sim;

/** How good he is, 0 to 1. */
function skillIn(c: CareerState, abbr: string, nome: string, { players }: RatingTable): number {
  const rated = players.get(athleteKey(abbr, nome));
  return rated?.rating ?? (playerIn(c, abbr, nome)?.p.pontuacao ?? 10) / 20;
}

const assistWeight = ({ pos, r }: SimulatedLine): number => ASSIST_WEIGHT[pos] * (0.5 + r);

/**
 * What a keeper did who let in so many goals. `usual`, what a club lets in a game, tells how busy he was:
 * where goals are rare, so are shots.
 */
function drawSaves(r: number, against: number, usual: number, h: (key: string) => number) {
  const defesas = round(usual * (r + 4.4 * (h('d') + h('d2'))));
  return {
    golsSofridos: against,
    defesas,
    defesasDificeis: round(defesas * 0.72 * h('dd')),
  };
}

/** What an outfielder did besides goals and assists. */
function drawWork(pos: Outfield, r: number, h: (key: string) => number) {
  const work: Partial<MatchCounters> = {};
  for (const [counter, [anybody, skill]] of entriesOf(MOST[pos])) {
    work[counter] = Math.floor(h(counter) * (anybody + skill * r));
  }
  return work;
}

function drawPasses({ pos, r }: SimulatedLine, h: (key: string) => number) {
  const [usual, rate] = RULES.passes[pos];
  const passes = round(usual * (0.6 + 0.8 * h('ps')) * (0.8 + 0.4 * r));
  const arrived = clamp(rate + (h('pc') - 0.5) * 0.2 + (r - 0.5) * 0.1, 0, 1);
  return { passes, passesCertos: Math.min(passes, round(passes * arrived)) };
}

function drawCards({ pos }: SimulatedLine, hotHeaded: boolean, h: (key: string) => number) {
  const one = h('am') < yellow[pos] * (hotHeaded ? 1.5 : 1) ? 1 : 0;
  return { amarelos: h('am2') < second ? 2 : one, vermelhos: h('vm') < red ? 1 : 0 };
}

/** The lines of a side of a simulated match, always the same for the same career and game. */
export function simLines(
  c: CareerState,
  { id, home, away, result }: SimulatedGame,
  side: Side,
  ratings: RatingTable,
): MatchLine[] {
  const abbr = side === 1 ? away : home;
  const { scorers = [], lineups } = result ?? {};
  const lines = (lineups?.[side] ?? []).map((nome): SimulatedLine => {
    const pos = c.ath[nome]?.pos ?? 'MEI';
    const r = skillIn(c, abbr, nome, ratings);
    return { nome, pos, min: MINUTES, share: 1, st: noCounters(), r };
  });

  const goals = scorers.filter(({ team, how }) => team === abbr && !goalNote(how));
  for (const [k, { name }] of goals.entries()) {
    const scorer = lines.find(({ nome }) => nome === name);
    if (scorer) scorer.st.gols++;
    if (rnd(c, id, abbr, 'ast', k) >= ASSISTED) continue;
    const others = lines.filter((line) => line !== scorer);
    const assistant = pickWeighted(others, rnd(c, id, abbr, 'astp', k), assistWeight);
    if (assistant) assistant.st.assistencias++;
  }

  const against = scorers.filter(({ team }) => team !== abbr).length;
  const { gc, j } = ratings.record.get(abbr)!;
  // Newcomers have no past that tells how many goals their games bring.
  const usual = Math.max(gc / j, FEWEST_GOALS);
  for (const line of lines) {
    const h = (key: string) => rnd(c, id, line.nome, key);
    const hotHeaded = c.ath[line.nome]?.perfil?.temp === 'explosivo';
    const { pos, r, st } = line;
    Object.assign(st, pos === 'GOL' ? drawSaves(r, against, usual, h) : drawWork(pos, r, h));
    st.finalizacoesCertas += st.gols;
    Object.assign(st, drawPasses(line, h), drawCards(line, hotHeaded, h));
  }
  return lines;
}
