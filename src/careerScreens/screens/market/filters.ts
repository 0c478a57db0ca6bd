import { type CareerState, Carreira } from '#carreira';
import {
  ATTR_LABEL,
  attributesOf,
  middleOf,
  money,
  type PositionFilter,
} from '../../parts/index.ts';
import { clubOf } from './window.ts';

type Row = Carreira.M.MarketRow;
interface Purse {
  cash: number;
  payroll: number;
}

interface Option {
  value: string;
  label: string;
  passes(row: Row, purse: Purse): boolean;
}
export interface Filter {
  key: string;
  label: string;
  /** The first one lets everybody pass. */
  options: readonly Option[];
}

const option = (value: string | number, label: string, passes: Option['passes']): Option => ({
  value: String(value),
  label,
  passes,
});
const everybody = (value: string | number, label: string) => option(value, label, () => true);

/** What makes a style of play. */
const STYLE = attributesOf('ATA').slice(0, 6);

/** What somebody who has been observed does best. */
function styleOf({ atributos }: Row): string | null {
  if (!atributos) return null;
  return STYLE.reduce((best, field) =>
    (atributos[field] ?? 0) > (atributos[best] ?? 0) ? field : best,
  );
}

export const FILTERS: readonly Filter[] = [
  {
    key: 'nota',
    label: 'Nota',
    options: [
      everybody(0, 'Todas'),
      ...[12, 14, 16].map((least) => option(least, `${least}+`, (row) => middleOf(row) >= least)),
    ],
  },
  {
    key: 'preco',
    label: 'Preço',
    options: [
      everybody(0, 'Todos'),
      ...[500_000, 2_000_000].map((most) =>
        option(most, `Até ${money(most)}`, ({ ask }) => ask <= most),
      ),
      option('caixa', 'Cabe no caixa', ({ ask }, { cash }) => ask <= cash),
    ],
  },
  {
    key: 'salario',
    label: 'Salário',
    options: [
      everybody(0, 'Todos'),
      ...[20_000, 50_000].map((most) =>
        option(most, `Até ${money(most)}`, ({ p }) => (p.salary || 0) <= most),
      ),
      option(
        'folha',
        'Cabe na folha',
        ({ expected }, { payroll }) => payroll + expected <= Carreira.M.RULES.cap,
      ),
    ],
  },
  {
    key: 'contrato',
    label: 'Contrato',
    options: [
      everybody('todos', 'Todos'),
      option(
        'vence',
        'Vence nesta temporada',
        ({ abbr, p }) => abbr !== null && p.contractSeasons <= 1,
      ),
    ],
  },
  {
    key: 'situacao',
    label: 'Situação',
    options: [
      everybody('todos', 'Todos'),
      option('clube', 'Com clube', ({ abbr }) => abbr !== null),
      option('livres', 'Livres', ({ abbr }) => abbr === null),
      option('observados', 'Observados', ({ known, scout }) => known || scout !== null),
    ],
  },
  {
    key: 'estilo',
    label: 'Estilo',
    options: [
      everybody('todos', 'Todos'),
      ...STYLE.map((field) => option(field, ATTR_LABEL[field], (row) => styleOf(row) === field)),
    ],
  },
];

/** The user's choices, by filter. */
export type Choices = Readonly<Record<string, string>>;

export const chosen = ({ key, options }: Filter, choices: Choices): Option =>
  options.find(({ value }) => value === choices[key]) ?? options[0]!;

/** How many filters leave anybody out. */
export const countFilters = (choices: Choices): number =>
  FILTERS.filter((filter) => chosen(filter, choices) !== filter.options[0]).length;

/** Those who pass every filter, the best first. */
export function shortlist(
  c: CareerState,
  rows: readonly Row[],
  pos: PositionFilter,
  choices: Choices,
): Row[] {
  const purse = { cash: Carreira.M.cashOf(c, c.user), payroll: Carreira.payroll(clubOf(c)) };
  const tests = FILTERS.map((filter) => chosen(filter, choices));
  return rows
    .filter((row) => pos === 'todos' || row.pos === pos)
    .filter((row) => tests.every(({ passes }) => passes(row, purse)))
    .sort((a, b) => middleOf(b) - middleOf(a));
}
