import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type TrainingSession } from '#carreira';
import { clubColour } from '#clubs';
import { allFixtures, involves } from '#competition';
import { crest } from '../../parts/index.ts';
import type { View } from '../../view.ts';
import { focusName, KIND_ICON } from './focus.ts';

const { T } = Carreira;
type Day = ReturnType<typeof T.week>[number];
type Chosen = Pick<View, 'tslot' | 'tlast'>;

export const INT_LABEL = { leve: 'Leve', media: 'Média', alta: 'Alta' } as const;

/** Seven days with two places for a session each. */
export const week = (c: CareerState, days: readonly Day[], chosen: Chosen): TemplateResult => html`
  <div class="week">
    ${days.map(
      (day) => html`<section class=${day.today ? 'today' : ''} aria-label=${day.label}>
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
  const abbr = opponentOn(c, day);
  return html`<p class="off match" style="--club: ${clubColour(abbr, 1)}">${crest({ abbr })} Jogo</p>`;
}

/** The edition of his last match may be over. */
function opponentOn(c: CareerState, day: string): string {
  const match = allFixtures(c.comp).find(
    (fixture) => involves(fixture, c.user) && Carreira.fixtureDate(c, fixture) === day,
  );
  if (!match) return c.lastMatch?.opp ?? c.user;
  return match.home === c.user ? match.away : match.home;
}

function cell(
  { wd, custom }: Day,
  session: TrainingSession | null,
  slot: number,
  { tslot, tlast }: Chosen,
): TemplateResult {
  const is = (place: View['tslot']) => place?.wd === wd && place.slot === slot;
  return html`<button
    class="slot ${session ? T.FOCOS[session.foco].cat : 'free'}"
    ?data-focus=${!tlast || is(tlast)}
    data-tslot="${wd}:${slot}"
    aria-pressed=${is(tslot)}
  >
    ${session ? planned(session) : open(slot, custom)}
  </button>`;
}

const planned = (session: TrainingSession) => html`
  ${KIND_ICON[T.FOCOS[session.foco].cat]}
  <b>${focusName(session.foco)}</b><small>${effort(session)}</small>
`;

/** A place without a session is free, or the staff's to fill. */
function open(slot: number, custom: boolean): TemplateResult {
  if (slot > 0) return html`<b class="add">+</b>`;
  return custom ? html`<b>Descanso</b>` : html`<b>Comissão</b><small>decide o dia</small>`;
}

/** "Média · 60", or "30 min" of recovery. */
const effort = ({ foco, int, dur }: TrainingSession): string =>
  foco === 'recuperacao' ? `${dur} min` : `${INT_LABEL[int]} · ${dur}`;
