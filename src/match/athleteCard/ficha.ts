import { html, nothing, type TemplateResult } from 'lit-html';
import { type AttributeField, clubLabel, type Position } from '#clubs';
import { clamp } from '#common';
import type { AthleteStats } from '#engine';
import { POS_LABEL, type SquadPlayer } from '../plan/index.ts';
import { ATTR_LABEL, ATTRIBUTES } from './attributes.ts';
import './ficha.css';
import { fmt } from './fmt.ts';
import { portrait } from './portrait.ts';

interface FichaOptions {
  /** The club's colour. */
  kit?: string;
  /** During a match: his numbers so far and his match rating, 0 to 10. */
  live?: { stats: AthleteStats; nota: number };
}

/** All that the game knows of an athlete. */
export const ficha = (
  athlete: SquadPlayer,
  abbr: string,
  { kit = '#3d65ed', live }: FichaOptions = {},
): TemplateResult => html`
  <article class="ficha" style="--kit: ${kit}">
    ${head(athlete, abbr)}
    ${
      live
        ? html`<h2 class="kicker">Nesta partida</h2>
            ${tiles(partida(live.stats, live.nota, athlete.pos), 'live')}`
        : nothing
    }
    <div class="line">
      <h2 class="kicker">Atributos</h2>
      <p class="quiet to-end">0 a 20 · média ${fmt(athlete.pontuacao, 2)}</p>
    </div>
    ${attributes(athlete)}
    <h2 class="kicker">Temporada de origem</h2>
    ${tiles(season(athlete))}
  </article>
`;

const CATEGORY = { WILDCARD: 'Wildcard', DRAFT: 'Draftado' } as const;

function head(athlete: SquadPlayer, abbr: string): TemplateResult {
  const { nome, numero, pos, category, pontuacao } = athlete;
  return html`<header>
    ${portrait(athlete, abbr, 'large')}
    <div class="grow">
      <p class="figure quiet">#${numero}</p>
      <h1>${nome}</h1>
      <p class="quiet">${[POS_LABEL[pos], clubLabel(abbr), CATEGORY[category]].join(' · ')}</p>
    </div>
    <p class="rating"><strong class="figure">${fmt(pontuacao, 2)}</strong><small>Pontuação</small></p>
  </header>`;
}

function attributes({ pos, atributos }: SquadPlayer): TemplateResult {
  const { main, others } = ATTRIBUTES[pos];
  const row = (field: AttributeField) => {
    const value = atributos[field];
    if (value === undefined) return nothing;
    return html`<div class=${main.includes(field) ? 'main' : ''}>
      <dt>${ATTR_LABEL[field]}</dt>
      <dd class="figure">${fmt(value)}</dd>
      <dd class="progress" aria-hidden="true" style="--share: ${clamp(value / 20, 0, 1)}"></dd>
    </div>`;
  };
  return html`<dl class="attributes">${[...main, ...others].map(row)}</dl>`;
}

type Tile = readonly [label: string, value: string];

function season({ pos, jogos, defesas, cs, gols, assistencias }: SquadPlayer): Tile[] {
  const keeper: Tile[] = [
    ['Defesas', fmt(defesas)],
    ['Sem sofrer gol', fmt(cs)],
  ];
  const outfielder: Tile[] = [
    ['Gols', fmt(gols)],
    ['Assistências', fmt(assistencias)],
  ];
  return [['Jogos', fmt(jogos)], ...(pos === 'GOL' ? keeper : outfielder)];
}

/** An athlete's numbers in a match. */
export function partida(stats: AthleteStats, nota: number, pos: Position): Tile[] {
  const keeper: Tile[] = [
    ['Defesas', fmt(stats.defesas)],
    ['Gols sofridos', fmt(stats.golsSofridos)],
  ];
  const outfielder: Tile[] = [
    ['Finalizações', `${stats.finalizacoesCertas}/${stats.finalizacoes}`],
    ['Passes', `${stats.passesCertos}/${stats.passes}`],
    ['Desarmes', fmt(stats.desarmes)],
  ];
  return [
    ['Min', fmt(Math.floor(stats.segundos / 60))],
    ['Gols', fmt(stats.gols)],
    ['Assist.', fmt(stats.assistencias)],
    ...(pos === 'GOL' ? keeper : outfielder),
    ['Nota', fmt(nota, 1)],
  ];
}

const tiles = (rows: readonly Tile[], look = '') =>
  html`<dl class="tiles ${look}">
    ${rows.map(([label, value]) => html`<div><dt>${label}</dt><dd class="figure">${value}</dd></div>`)}
  </dl>`;
