import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type TrainingSession } from '#carreira';
import { allFixtures, involves } from '#competition';
import { crest } from '../../parts/index.ts';
import type { View } from '../../view.ts';

const { T } = Carreira;
type Day = ReturnType<typeof T.week>[number];
type Chosen = View['tslot'];

export const INT_LABEL = { leve: 'Leve', media: 'Média', alta: 'Alta' } as const;

/** Seven days with two places for a session each. */
export const week = (c: CareerState, days: readonly Day[], chosen: Chosen): TemplateResult => html`
  <div class="week ${chosen ? 'edited' : ''}">
    ${days.map(
      (day) => html`<section class=${day.today ? 'today' : ''}>
        <h2><small>${day.today ? 'Hoje' : day.label}</small> ${Number(day.day.slice(8))}</h2>
        ${day.block ? blocked(c, day) : day.slots.map((session, i) => cell(day, session, i, chosen))}
      </section>`,
    )}
  </div>
`;

/** A match takes three days: nobody trains on its eve and on the day after it. */
function blocked(c: CareerState, { day, block }: Day): TemplateResult {
  if (block !== 'jogo') {
    return html`<p class="off">
      Descanso <small>${block === 'vespera' ? 'véspera' : 'dia seguinte'}</small>
    </p>`;
  }
  return html`<p class="off match">${opponentCrest(c, day)} Jogo</p>`;
}

function opponentCrest(c: CareerState, day: string) {
  const game = allFixtures(c.comp).find(
    (fixture) => involves(fixture, c.user) && Carreira.fixtureDate(c, fixture) === day,
  );
  return game ? crest({ abbr: game.home === c.user ? game.away : game.home }) : nothing;
}

function cell(
  { wd, custom }: Day,
  session: TrainingSession | null,
  slot: number,
  chosen: Chosen,
): TemplateResult {
  const [look, label, about] = session
    ? ([T.FOCOS[session.foco].cat, T.FOCOS[session.foco].label, effort(session)] as const)
    : slot > 0
      ? (['free', '+', ''] as const)
      : custom
        ? (['free', 'Descanso', ''] as const)
        : (['free', 'Comissão', 'decide o dia'] as const);
  return html`<button
    class="slot ${look}"
    data-tslot="${wd}:${slot}"
    aria-pressed=${chosen?.wd === wd && chosen.slot === slot}
  >
    <b>${label}</b>${about ? html`<small>${about}</small>` : nothing}
  </button>`;
}

/** "Média · 60", or "30 min" of recovery. */
const effort = ({ foco, int, dur }: TrainingSession): string =>
  foco === 'recuperacao' ? `${dur} min` : `${INT_LABEL[int]} · ${dur}`;
