import { html, type TemplateResult } from 'lit-html';
import { Carreira } from '#carreira';
import { icons } from '#look';
import { crest } from '../teamSelect/index.ts';

export interface SavesExits {
  menu(): void;
  /** A new career. */
  begin(): void;
  load(id: string): void;
  copy(id: string): void;
  remove(slot: Carreira.SaveSlot): void;
}

export const savesScreen = (
  slots: readonly Carreira.SaveSlot[],
  exits: SavesExits,
): TemplateResult => html`
  <section class="screen over-arena saves">
    <header>
      <button class="icon-button" aria-label="Voltar" @click=${exits.menu}>${icons.back}</button>
      <h1>Saves</h1>
      <button class="button primary to-end" @click=${exits.begin}>Nova carreira</button>
    </header>
    <div class="body">
      ${
        slots.length > 0
          ? html`<ul class="list">${slots.map((slot) => saveRow(slot, exits))}</ul>`
          : html`<p class="quiet">Nenhuma carreira salva</p>`
      }
    </div>
  </section>
`;

const saveRow = (slot: Carreira.SaveSlot, { load, copy, remove }: SavesExits) => html`
  <li class="row">
    ${crest({ abbr: slot.user })}
    <span class="grow">
      <strong>${slot.name}</strong>
      <small>Temporada ${slot.season} · ${Carreira.fmtDate(slot.date)}</small>
    </span>
    <button class="button" @click=${() => load(slot.id)}>Carregar</button>
    <button class="button plain" @click=${() => copy(slot.id)}>Copiar</button>
    <button class="button plain warning" @click=${() => remove(slot)}>Excluir</button>
  </li>
`;
