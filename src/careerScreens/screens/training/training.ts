import './training.css';
import { html, type TemplateResult } from 'lit-html';
import { Carreira } from '#carreira';
import { round } from '#common';
import type { Screen } from '../../screen.ts';
import { editor } from './editor.ts';
import { PLANNING } from './plan.ts';
import { type Shape, shapeOf, squadPanel } from './squadPanel.ts';
import { week } from './week.ts';

const { T } = Carreira;

/** What the user's club trains, for seven days at a time. */
export const training: Screen = {
  rail: 'elenco',

  draw(c, { tab, tslot }) {
    const later = tab.trw === '1';
    const first = later ? Carreira.addDays(c.date, 7) : c.date;
    const days = T.week(c, first, Carreira.matchDays(c)(c.user));
    const shape = shapeOf(c);
    return html`
      <header class="card line">
        <div class="grow">
          <h1>Treino · ${later ? 'semana seguinte' : 'próximos 7 dias'}</h1>
          <p class="quiet">${outline(days, shape)}</p>
        </div>
        <div class="tabs">${tab7('0', '7 dias', !later)}${tab7('1', 'Seguinte', later)}</div>
      </header>
      ${week(c, days, tslot)} ${tslot ? editor(c, tslot) : squadPanel(c, shape)}
    `;
  },

  actions: PLANNING,
};

const tab7 = (key: string, label: string, chosen: boolean): TemplateResult =>
  html`<button data-tab="trw:${key}" aria-pressed=${chosen}>${label}</button>`;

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
