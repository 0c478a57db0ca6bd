import * as v from 'valibot';
import type { MarketNegotiation, MarketState } from '../../state/index.ts';
import { count, day, dayOrNone, mapOf, number, position, shapeOf, text } from './basics.ts';

const role = v.picklist(['titular', 'rotacao', 'reserva']);

const terms = {
  id: text,
  nome: text,
  pos: position,
  to: text,
  stage: v.picklist(['club', 'player']),
  status: v.picklist(['answer', 'wait', 'done', 'dead']),
  fee: number,
  ask: number,
  swap: v.nullable(text),
  round: count,
  pround: count,
  created: day,
  hist: v.array(v.object({ date: day, who: text, text })),
  due: dayOrNone,
  dueHour: v.nullable(count),
  expires: dayOrNone,
  last: text,
};
const negotiation = shapeOf<MarketNegotiation>()(
  v.variant('dir', [
    v.object({
      ...terms,
      dir: v.literal('buy'),
      from: v.nullable(text),
      parcelas: v.pipe(count, v.minValue(1)),
      sellOn: number,
      bonusJogos: number,
      bonusGols: number,
      salary: number,
      seasons: count,
      luvas: number,
      role: v.nullable(role),
      value: v.optional(number),
    }),
    v.object({ ...terms, dir: v.literal('sell'), from: text, counter: v.optional(number) }),
  ]),
);

const window = v.object({
  id: text,
  kind: v.picklist(['pre', 'mid']),
  label: text,
  open: day,
  close: day,
});
const days = mapOf(day);
const marks = mapOf(v.literal(true));

export const market = shapeOf<MarketState>()(
  v.object({
    windows: mapOf(v.object({ pre: window, mid: v.nullable(window) })),
    scout: mapOf(v.object({ from: day, ready: day })),
    seen: days,
    negs: v.array(negotiation),
    refused: days,
    approaches: v.array(v.object({ club: text, nome: text, date: day })),
    interest: mapOf(text),
    closed: marks,
    opened: v.optional(marks),
    moved: mapOf(text),
    seq: count,
    hour: v.nullable(count),
    today: dayOrNone,
    sellOn: mapOf(v.object({ club: text, pct: number })),
    listed: days,
    promises: mapOf(
      v.object({
        ...{ role, club: text, since: day, games: count, played: count },
        talk: v.optional(v.literal(true)),
      }),
    ),
    pay: v.array(v.object({ from: text, to: text, value: number, due: day, nome: text })),
    bonus: v.array(
      v.object({
        nome: text,
        club: text,
        payTo: text,
        kind: v.picklist(['jogos', 'gols']),
        value: number,
        base: number,
      }),
    ),
  }),
);
