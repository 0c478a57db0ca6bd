import './identity.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { clubColour, type RosterPlayer } from '#clubs';
import { type Fact, facts } from './facts.ts';
import { portrait } from './portrait.ts';

interface Identity {
  /** What he is, in a word each. */
  tags: TemplateResult;
  about: readonly Fact[];
  /** Stands under the tags. */
  detail?: TemplateResult | typeof nothing;
  /** Lies over his picture. */
  over?: TemplateResult;
}

/** Who an athlete is, before the colour of the club that he is or was last with. */
export const identity = (
  p: RosterPlayer,
  home: string,
  { tags, about, detail = nothing, over }: Identity,
): TemplateResult => html`<section
  class="card scrolls car-identity"
  style="--club: ${clubColour(home)}"
>
  <div class="picture">
    <b class="figure" aria-label="Camisa ${p.numero}">${p.numero || nothing}</b>
    ${portrait(p, home, 'large')} ${over ?? nothing}
  </div>
  <h1>${p.nome}</h1>
  <p class="line">${tags}</p>
  ${detail} ${facts(about)}
</section>`;
