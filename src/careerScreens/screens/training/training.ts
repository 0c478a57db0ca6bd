import './training.css';
import { html } from 'lit-html';
import { Carreira } from '#carreira';
import { round } from '#common';
import { tabOf, tabs } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import { editor } from './editor.ts';
import { PLANNING } from './plan.ts';
import { type Shape, shapeOf, squadPanel } from './squadPanel.ts';
import { week } from './week.ts';

const { T } = Carreira;

/** The days on view: from today, or a week on. */
const WEEKS = { 0: '7 dias', 1: 'Seguinte' } as const;

/** What the user's club trains, for seven days at a time. */
export const training: Screen = {
  rail: 'elenco',

  draw(c, view) {
    const { tslot } = view;
    const weeks = tabOf(view, 'trw', WEEKS);
    const later = weeks === '1';
    const first = later ? Carreira.addDays(c.date, 7) : c.date;
    const days = T.week(c, first, Carreira.matchDays(c)(c.user));
    const shape = shapeOf(c);
    return html`
      <header class="card line">
        <div class="grow">
          <h1>Treino · ${later ? 'semana seguinte' : 'próximos 7 dias'}</h1>
          <p class="quiet">${outline(days, shape)}</p>
        </div>
        <div class="tabs">${tabs('trw', WEEKS, weeks)}</div>
      </header>
      ${week(c, days, view)} ${tslot ? editor(c, tslot) : squadPanel(c, shape)}
    `;
  },

  actions: PLANNING,
};

/** Which days they are, how hard they will be, and in what shape they find the squad. */
function outline(days: ReturnType<typeof T.week>, { condition }: Shape): string {
  const planned = days.filter(({ block, custom }) => custom && !block);
  const load = planned
    .flatMap(({ slots }) => slots)
    .reduce((sum, session) => sum + (session ? T.cargaOf(session) : 0), 0);
  return [
    `${Carreira.fmtShort(days[0]!.day)} a ${Carreira.fmtShort(days.at(-1)!.day)}`,
    planned.length > 0 ? `carga planejada ${round(load)}` : 'Comissão decide',
    `condição ${condition}%`,
  ].join(' · ');
}
