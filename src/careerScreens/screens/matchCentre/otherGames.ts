import { html, nothing } from 'lit-html';
import type { MatchCenterRecord } from '#carreira';
import { clubLabel } from '#clubs';
import { crest } from '../../parts/index.ts';

/** How the others of the round ended. */
export const otherGames = ({ others }: MatchCenterRecord) =>
  others.length > 0
    ? html`<div class="others"><h3 class="kicker">Outros jogos</h3>${others.map(game)}</div>`
    : nothing;

const game = ([home, away, homeGoals, awayGoals, shootout]: MatchCenterRecord['others'][0]) =>
  html`<p class="other">
    <span>${clubLabel(home)}</span>${crest({ abbr: home })}
    <b class="figure">${homeGoals} × ${awayGoals}</b>
    ${crest({ abbr: away })}<span>${clubLabel(away)}</span>
    ${shootout ? html`<small>shootout ${shootout.join(' a ')}</small>` : nothing}
  </p>`;
