import { html, nothing, type TemplateResult } from 'lit-html';
import type { CareerState } from '#carreira';
import { clubLabel, type Position } from '#clubs';
import { crest } from '#shell';
import { portraitOf } from './portrait.ts';

/** A control that leads to an athlete: to his profile, or to what is known of somebody else's. */
export const athleteButton = (
  { user }: CareerState,
  nome: string,
  club: string,
  look: string,
  content: TemplateResult,
): TemplateResult => html`<button
  class=${look}
  data-player=${club === user ? nome : nothing}
  data-alvo=${club === user ? nothing : nome}
  aria-current=${club === user || nothing}
>
  ${content}
</button>`;

interface Somebody {
  nome: string;
  /** None when he has no club now. */
  club: string | null;
  pos?: Position;
}

/** An athlete as the cell that names his row. */
export const athleteName = (
  c: CareerState,
  { nome, club, pos }: Somebody,
): TemplateResult => html`<span class="name">
  ${portraitOf(c, nome, club ?? '')}
  <span class="grow">
    <strong>${nome}</strong>
    <small class="of">
      ${pos ? html`<b>${pos}</b>` : nothing}
      ${club ? html`${crest({ abbr: club })} ${clubLabel(club)}` : 'sem clube'}
    </small>
  </span>
</span>`;
