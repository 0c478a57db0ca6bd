import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { clubLabel, type Position } from '#clubs';
import { crest } from '#shell';
import { portraitOf } from './portrait.ts';

/**
 * Leads to an athlete, wherever he plays today: to his profile, or to what is known of somebody
 * else's. The club is the one that he is shown with.
 */
export function athleteButton(
  c: CareerState,
  nome: string,
  club: string,
  look: string,
  content: TemplateResult,
): TemplateResult {
  const marked = club === c.user || nothing;
  if (c.ath[nome]?.fim !== undefined)
    return html`<div class=${look} aria-current=${marked}>${content}</div>`;
  const own = Carreira.A.playerOf(c, nome)?.abbr === c.user;
  return html`<button
    class=${look}
    data-player=${own ? nome : nothing}
    data-alvo=${own ? nothing : nome}
    aria-current=${marked}
  >
    ${content}
  </button>`;
}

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
