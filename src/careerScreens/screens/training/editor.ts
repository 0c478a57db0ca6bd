import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type FocusId, type TrainingSession } from '#carreira';
import type { AttributeField } from '#clubs';
import { AthleteCard } from '#match';
import { ATTR_LABEL, empty, type Fact, facts, I } from '../../parts/index.ts';
import { focusName } from './focus.ts';
import { type Slot, sessionAt } from './plan.ts';
import { INT_LABEL } from './week.ts';

const { T } = Carreira;

/** Plans one place of the week. */
export function editor(c: CareerState, chosen: Slot): TemplateResult {
  const { wd, slot } = chosen;
  const session = sessionAt(c, chosen);
  return html`<aside class="card editor">
    <header class="line">
      <h2>${T.WD[wd]} · treino</h2>
      <div class="tabs">
        ${[0, 1].map(
          (other) => html`<button
            data-tslot="${wd}:${other}"
            aria-pressed=${other === slot}
            aria-label="Treino ${other + 1}"
          >
            ${other + 1}
          </button>`,
        )}
      </div>
      <button class="button plain to-end" data-tsclose>Semana</button>
    </header>
    <div class="scrolls stack">
      <div class="foci">
        ${Object.entries(T.FOCOS).map(
          ([id, { cat }]) => html`<button
            class="car-chip ${cat}"
            data-focus
            data-tfoco=${id}
            aria-pressed=${id === session?.foco}
          >
            ${focusName(id as FocusId)}
          </button>`,
        )}
      </div>
      ${session ? details(session) : empty('Escolha o foco do treino', I.treino)}
    </div>
    <div class="ways">
      <button class="button" data-tauto>Comissão</button>
      <button class="button" aria-disabled=${!session} data-trest>Descanso</button>
    </div>
  </aside>`;
}

/** How hard and how long, and what comes of it. */
function details(session: TrainingSession): TemplateResult {
  const { foco, int, dur } = session;
  return html`
    <div class="choices">${
      foco === 'recuperacao'
        ? nothing
        : choice(
            'Intensidade',
            T.INT.map(
              (each) => html`<button data-tint=${each} aria-pressed=${each === int}>
                ${INT_LABEL[each]}
              </button>`,
            ),
          )
    }
    ${choice(
      'Duração',
      T.DUR.map(
        (each) => html`<button data-tdur=${each} aria-pressed=${each === dur}>${each} min</button>`,
      ),
    )}</div>
    ${facts(effects(session))}
  `;
}

const choice = (name: string, buttons: readonly TemplateResult[]) => html`<div
  class="choice"
  role="group"
  aria-label=${name}
>
  <span>${name}</span>
  <div class="options">${buttons}</div>
</div>`;

function effects(session: TrainingSession): Fact[] {
  const { foco } = session;
  const { quimica, cat } = T.FOCOS[foco];
  const fields = worked(foco);
  return [
    ...(fields.length > 0 ? [['Trabalha', fields.join(', ')] as const] : []),
    cat === 'recuperacao'
      ? ['Condição', `+${T.RULES.recupera}`]
      : ['Carga', `−${AthleteCard.fmt(T.cargaOf(session), 1)}`],
    ...(quimica
      ? [['Entrosamento', `+${AthleteCard.fmt(T.RULES.quimica, 1)} por par`] as const]
      : []),
  ];
}

/** What a focus trains, in outfielders and then in keepers. */
function worked(foco: FocusId): string[] {
  const { linha, gk } = T.FOCOS[foco];
  const fields = Object.keys({ ...linha, ...gk }) as AttributeField[];
  return fields.map((field) => ATTR_LABEL[field]);
}
