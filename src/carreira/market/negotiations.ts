import { type AthleteLocator, where } from '../athletes/whereabouts.ts';
import type { CareerState, MarketNegotiation } from '../state/index.ts';
import { init } from './records.ts';

export const negOf = (c: CareerState, id: string): MarketNegotiation | null =>
  init(c).market.negs.find((n) => n.id === id) ?? null;

const isOpen = ({ status }: MarketNegotiation): boolean => status === 'wait' || status === 'answer';

export const openNegs = (c: CareerState): MarketNegotiation[] => init(c).market.negs.filter(isOpen);

/** Whom a talk is about; nobody when he is no longer where it found him. */
export function athleteOf(c: CareerState, n: MarketNegotiation): AthleteLocator | null {
  const w = where(c, n.nome);
  return w?.abbr === n.from ? w : null;
}

/** What every talk begins with; the user is next. */
export const newTalk = ({ market, date }: CareerState) => ({
  id: `mk${++market.seq}`,
  status: 'answer' as const,
  round: 0,
  pround: 0,
  created: date,
  hist: [] as MarketNegotiation['hist'],
  due: null,
  dueHour: null,
});

export function say(c: CareerState, n: MarketNegotiation, who: string, text: string): void {
  n.hist.push({ date: c.date, who, text });
}

/** Why a talk ends whose athlete is gone. */
export const GONE = 'Atleta já negociado';

export function end(n: MarketNegotiation, last: string): void {
  n.status = 'dead';
  n.last = last;
}

/** Names a club's interest in an athlete. */
export const refusalKey = (club: string, nome: string): string => `${club}|${nome}`;

/** The user ends a talk; a club that wanted somebody leaves him alone for some days. */
export function turnDown(c: CareerState, n: MarketNegotiation, last: string): void {
  end(n, last);
  if (n.dir === 'sell') c.market.refused[refusalKey(n.to, n.nome)] = c.date;
}

export function withdraw(c: CareerState, id: string): boolean {
  const n = negOf(c, id);
  if (!n || !isOpen(n)) return false;
  turnDown(c, n, 'Você desistiu');
  return true;
}
