import { html, type TemplateResult } from 'lit-html';
import { clubColour } from '#arena';
import type { RosterPlayer } from '#clubs';
import { type Fact, facts, portrait } from '../../parts/index.ts';

/** An athlete before the colour of the club that he is or was with, and what there is to know first. */
export const identity = (
  p: RosterPlayer,
  home: string,
  tags: TemplateResult,
  about: readonly Fact[],
): TemplateResult => html`<section
  class="card scrolls identity"
  style="--club: ${clubColour(home)}"
>
  <div class="poster">
    <b class="figure" aria-hidden="true">${p.numero}</b>${portrait(p, home, 'large')}
  </div>
  <h1>${p.nome}</h1>
  <p class="line">${tags}</p>
  ${facts(about)}
</section>`;
