import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, counted, type ProspectProfile } from '#carreira';
import type { Position, RosterPlayer } from '#clubs';
import {
  type Estimate,
  estimate,
  type Fact,
  facts,
  middleOf,
  nota,
  origin,
  portrait,
  score,
  tryoutLine,
} from '../../parts/index.ts';

const { D, TR } = Carreira;

/** Somebody without a club, as the draft's lists have him. */
interface Row {
  nome: string;
  pos: Position;
  /** The club that he left. */
  from: string | null;
  /** A generated prospect. */
  gen?: boolean;
  p: RosterPlayer;
}

/** The same as the user sees him. */
export type Prospect<R extends Row = Row> = R & Estimate & { pf: ProspectProfile | null };

/** Everybody as the user sees him, the best first. */
export const prospectsOf = <R extends Row>(c: CareerState, rows: readonly R[]): Prospect<R>[] =>
  rows
    .map((row) => ({
      ...row,
      ...estimate(c, row.p, row.from),
      pf: c.ath[row.nome]?.perfil ?? null,
    }))
    .sort((a, b) => middleOf(b) - middleOf(a));

export const originOf = ({ from, gen, pf }: Prospect): string =>
  origin({ from, ...(gen && { gen }) }, pf?.idade);

export const face = ({ p, from }: Prospect, look = ''): TemplateResult =>
  portrait(p, from ?? '', look);

/** All that the user knows of somebody; `projection` stands before it. */
export const prospectCard = (
  c: CareerState,
  prospect: Prospect,
  projection: readonly Fact[] = [],
): TemplateResult => html`<div class="prospect">
  ${face(prospect, 'large')}
  <div>
    <h2>${prospect.nome}</h2>
    <p><b>${prospect.pos}</b> <small>${originOf(prospect)}</small></p>
    ${score(prospect)}
  </div>
  ${facts([
    ...projection,
    ...tryout(c, prospect),
    ...character(prospect),
    ...past(c, prospect),
    ...report(c, prospect),
  ])}
</div>`;

function tryout(c: CareerState, { nome }: Prospect): Fact[] {
  const stats = TR.statOf(c, nome);
  const mean = stats && TR.avg(stats);
  return stats && mean !== null ? [['Try-out', `${tryoutLine(stats)} · nota ${nota(mean)}`]] : [];
}

function character({ known, pf }: Prospect): Fact[] {
  if (!pf) return [];
  const { idade, pot, prof, amb, temp } = pf;
  const age: Fact = ['Idade', `${idade} anos`];
  if (!known) return [age, ['Potencial', 'sem relatório']];
  return [
    age,
    ['Potencial', D.potLabel(pot)],
    ['Profissionalismo', D.traitLabel(prof)],
    ['Ambição', D.traitLabel(amb)],
    ['Temperamento', temp === 'explosivo' ? 'Explosivo' : 'Calmo'],
  ];
}

function past({ ath }: CareerState, { nome, pos }: Prospect): Fact[] {
  const { j = 0, g = 0, def = 0 } = ath[nome]?.tot ?? {};
  if (j === 0) return [];
  const deeds = pos === 'GOL' ? `${def} def.` : counted(g, 'gol', 'gols');
  return [['Carreira', `${counted(j, 'jogo', 'jogos')} · ${deeds}`]];
}

function report({ market }: CareerState, { nome, known }: Prospect): Fact[] {
  const order = market.scout[nome];
  return order && !known ? [['Relatório', Carreira.fmtShort(order.ready)]] : [];
}
