import './calendar.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerDate, type CareerState, Carreira } from '#carreira';
import { clubLabel } from '#clubs';
import { crest, empty, I } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import { type Mark, marksOf, monthOf, nextOf } from './marks.ts';

/** The month, what comes next, and two ways to get there. */
export const calendar: Screen = {
  rail: 'mais',

  draw(c, { advancing }) {
    const marks = marksOf(c);
    const next = nextOf(c, marks);
    return html`
      ${month(c, marks)}
      <section class="next">
        <h2 class="kicker">Próximos</h2>
        <div class="list scrolls">
          ${next.map(([date, mark]) => appointment(c, date, mark))}
          ${next.length === 0 ? empty('Nada marcado', I.cal) : nothing}
        </div>
        <div class="ways">
          <button class="button" data-day ?disabled=${advancing}>Avançar 1 dia</button>
          <button class="button primary" data-go ?disabled=${advancing}>Próximo evento</button>
        </div>
      </section>
    `;
  },
};

const MONTHS = [
  ...['Janeiro', 'Fevereiro', 'Março', 'Abril', 'Maio', 'Junho'],
  ...['Julho', 'Agosto', 'Setembro', 'Outubro', 'Novembro', 'Dezembro'],
];

function month(c: CareerState, marks: ReadonlyMap<CareerDate, Mark>): TemplateResult {
  const days = monthOf(c.date);
  return html`<section class="month" style="--first: ${Carreira.weekday(days[0]!) + 1}">
    <h1>
      ${MONTHS[Number(c.date.slice(5, 7)) - 1]}<small> · temporada ${c.season}</small>
    </h1>
    <ol>
      ${Carreira.T.WD.map((name) => html`<li class="kicker" aria-hidden="true">${name}</li>`)}
      ${days.map((date) => day(c, date, marks.get(date)))}
    </ol>
  </section>`;
}

function day({ date: today }: CareerState, date: CareerDate, mark?: Mark): TemplateResult {
  const when = date < today ? 'past' : date === today ? 'today' : '';
  return html`<li
    class="day ${mark?.kind ?? ''} ${when}"
    title=${mark?.label ?? nothing}
    aria-current=${date === today ? 'date' : nothing}
  >
    <span class="figure">${Number(date.slice(8))}</span>
    ${mark ? sign(mark) : nothing}
  </li>`;
}

const ICONS = {
  rodada: I.tabela,
  draft: I.draft,
  tryout: I.bola,
  janela: I.mercado,
  fecha: I.cadeado,
  renov: I.check,
  folga: nothing,
  treino: I.treino,
} as const;

const picture = (mark: Mark) =>
  mark.opp === undefined ? ICONS[mark.kind] : crest({ abbr: mark.opp });

/** A coming game is told by the opponent. */
const sign = (mark: Mark) => html`
  ${picture(mark)}
  <span class="label">${mark.kind === 'jogo' ? clubLabel(mark.opp) : mark.label}</span>
`;

const ABOUT = {
  draft: 'Draft',
  tryout: 'Draft',
  janela: 'Mercado',
  fecha: 'Mercado',
  renov: 'Contratos',
  rodada: 'Rodada sem o seu time',
} as const;

function about({ comp, date: today }: CareerState, date: CareerDate, { kind }: Mark): string {
  if (kind === 'jogo') return `${comp.name}${date === today ? ' · hoje' : ''}`;
  return Object.hasOwn(ABOUT, kind) ? ABOUT[kind as keyof typeof ABOUT] : '';
}

/** Something to come; games and try-outs lead to where they are prepared. */
function appointment(c: CareerState, date: CareerDate, mark: Mark): TemplateResult {
  const today = date === c.date;
  const content = html`
    ${picture(mark)}
    <span class="grow">
      <strong>${mark.label}</strong>
      <small>${Carreira.fmtDate(date)} · ${about(c, date, mark)}</small>
    </span>
  `;
  const look = `row ${mark.kind} ${today ? 'today' : ''}`;
  if (mark.kind !== 'jogo' && mark.kind !== 'tryout') return html`<p class=${look}>${content}</p>`;
  const place = mark.kind === 'tryout' ? 'tryout' : today ? 'prejogo' : nothing;
  return html`<button
    class=${look}
    data-nav=${place}
    data-club=${place === nothing ? mark.opp : nothing}
  >
    ${content} ${I.seta}
  </button>`;
}
