import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { icons } from '#look';
import { crest } from '../teamSelect/index.ts';

/** A slot with the career in it; none when it doesn't open. */
export interface Save extends Carreira.SaveSlot {
  career: CareerState | null;
  /** "Carreira" in the menu goes on with it. */
  inUse: boolean;
}

export interface SavesExits {
  menu(): void;
  /** A new career. */
  begin(): void;
  load(save: Save): void;
  copy(save: Save): void;
  remove(save: Save): void;
}

export const savesScreen = (saves: readonly Save[], exits: SavesExits): TemplateResult => html`
  <section class="screen over-arena saves">
    <header>
      <button class="icon-button" aria-label="Voltar" @click=${exits.menu}>${icons.back}</button>
      <h1>Saves</h1>
      <button class="button primary to-end" @click=${exits.begin}>Nova carreira</button>
    </header>
    <div class="body">
      ${
        saves.length > 0
          ? html`<ul class="list">${saves.map((save) => saveRow(save, exits))}</ul>`
          : html`<p class="quiet">Nenhuma carreira salva</p>`
      }
    </div>
  </section>
`;

const saveRow = (save: Save, exits: SavesExits) => html`
  <li class="row">
    ${crest({ abbr: save.user })}
    <span class="grow"><strong>${save.name || 'Sem nome'}</strong>${stateOf(save)}</span>
    ${save.inUse ? html`<span class="badge gold">em uso</span>` : null}
    ${save.career ? uses(save, exits) : null}
    <button class="button plain warning" @click=${() => exits.remove(save)}>Excluir</button>
  </li>
`;

const stateOf = ({ career }: Save) =>
  career
    ? html`<small>Temporada ${career.season} · ${Carreira.fmtDate(career.date)}</small>`
    : html`<small class="warning">Danificado, não abre mais</small>`;

const uses = (save: Save, { load, copy }: SavesExits) => html`
  <button class="button" data-focus @click=${() => load(save)}>Carregar</button>
  <button class="button plain" @click=${() => copy(save)}>Copiar</button>
`;
