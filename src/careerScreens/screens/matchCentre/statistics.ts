import { html, type TemplateResult } from 'lit-html';
import type { MatchCenterRecord, MatchCenterStats } from '#carreira';
import { clubLabel } from '#clubs';
import { round } from '#common';
import { AthleteCard } from '#match';
import { I } from '../../parts/index.ts';
import { otherGames } from './otherGames.ts';

type Value = number | null;
type Line = readonly [
  label: string,
  read: (stats: MatchCenterStats) => Value,
  format?: (value: Value) => string,
];

const LINES: readonly Line[] = [
  ['Posse', ({ posse }) => posse, (value) => (value === null ? '–' : `${value}%`)],
  ['Chutes', ({ chutes }) => chutes],
  ['No alvo', ({ alvo }) => alvo],
  ['xG (pela distância)', ({ xg }) => xg, (value) => AthleteCard.fmt(value, 2)],
  ['Passes certos', ({ certos }) => certos],
  ['Desarmes', ({ desarmes }) => desarmes],
  ['Defesas', ({ defesas }) => defesas],
  ['Faltas', ({ faltas }) => faltas],
  ['Cartões', ({ amarelos, vermelhos }) => amarelos + vermelhos],
];

/** Both clubs' numbers against each other. */
export function statistics(mc: MatchCenterRecord): TemplateResult {
  const { home, away, stats } = mc;
  if (!stats) return simulated(mc);
  return html`<section class="card numbers">
    <h2><span>${clubLabel(home)}</span><small>Estatísticas</small><span>${clubLabel(away)}</span></h2>
    <div class="scrolls">
      ${LINES.map(([label, read, format = String]) =>
        bar(label, read(stats[0]), read(stats[1]), format),
      )}
    </div>
  </section>`;
}

/** Without numbers there is room for the rest of the round. */
const simulated = (mc: MatchCenterRecord) => html`<section class="card numbers simulated">
  <div class="none">
    ${I.tabela}<strong>Partida simulada</strong>
    <p class="quiet">Sem estatística de lance</p>
  </div>
  ${otherGames(mc)}
</section>`;

/** The home club's share of both values fills the bar from its side. */
function bar(label: string, home: Value, away: Value, format: (value: Value) => string) {
  const total = (home ?? 0) + (away ?? 0);
  const share = round(((home ?? 0) / (total || 1)) * 100);
  return html`<div class="against ${total > 0 ? '' : 'even'}" style="--share: ${share}%">
    <b class="figure">${format(home)}</b><span>${label}</span><b class="figure">${format(away)}</b>
  </div>`;
}
