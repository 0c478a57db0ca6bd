import { compareTexts, round } from '#common';
import { meanOf } from '../athletes/records.ts';
import type { AthleteCareer, CareerState, CareerTotals } from '../state/index.ts';
import { RULES } from './rules.ts';

interface Veteran extends Pick<AthleteCareer, 'club' | 'pos'> {
  nome: string;
  /** Of his career. */
  t: CareerTotals;
  /** Awards that he has won. */
  premios: number;
}
/** `v` is what the list goes by. */
export type RecordHolder = Veteran & { v: number };

const LENGTH = 10;

/** Those who have most of something; nobody who has none of it. */
const best = (veterans: readonly Veteran[], merit: (one: Veteran) => number): RecordHolder[] =>
  veterans
    .map((one) => ({ ...one, v: merit(one) }))
    .filter(({ v }) => v > 0)
    .sort((a, b) => b.v - a.v || compareTexts(a.nome, b.nome))
    .slice(0, LENGTH);

/** The athletes' records of all seasons. */
export function records({ ath, awards }: CareerState) {
  const won = awards.flatMap(({ list }) => list.map(({ nome }) => nome));
  const veterans = Object.entries(ath)
    .filter(([, { tot }]) => tot.j > 0)
    .map(([nome, { club, pos, tot }]): Veteran => {
      return { nome, club, pos, t: tot, premios: won.filter((winner) => winner === nome).length };
    });
  return {
    gols: best(veterans, ({ t }) => t.g),
    assist: best(veterans, ({ t }) => t.a),
    jogos: best(veterans, ({ t }) => t.j),
    defesas: best(veterans, ({ pos, t }) => (pos === 'GOL' ? t.def : 0)),
    media: best(veterans, ({ t }) => (t.nn >= RULES.minMedia ? round(meanOf(t)!, 1) : 0)),
    premios: best(veterans, ({ premios }) => premios),
  };
}
