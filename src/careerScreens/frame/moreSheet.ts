import { html, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { I } from '../parts/index.ts';
import { sheet } from './sheet.ts';

const PLACES: readonly (readonly [place: string, label: string, icon: keyof typeof I])[] = [
  ['taticas', 'Táticas', 'taticas'],
  ['treino', 'Treino', 'treino'],
  ['tryout', 'Try-out', 'bola'],
  ['tabela', 'Classificação', 'tabela'],
  ['estatisticas', 'Estatísticas', 'tabela'],
  ['historia', 'Hall da Fama', 'trofeu'],
  ['calendario', 'Calendário', 'cal'],
  ['financas', 'Finanças', 'din'],
  ['clube', 'Clube e diretoria', 'diretoria'],
  ['noticias', 'Notícias', 'news'],
  ['ajustes', 'Ajustes', 'ajustes'],
  ['menu', 'Menu principal', 'sair'],
];

/** Until the draft is over, its games can be looked at. */
function hasTryout(c: CareerState): boolean {
  const tryout = Carreira.TR.of(c);
  return tryout !== null && !tryout.skipped && c.draft.stage !== 'done';
}

/** All places that the rail has no room for. */
export function moreSheet(c: CareerState): TemplateResult {
  const places = hasTryout(c) ? PLACES : PLACES.filter(([place]) => place !== 'tryout');
  return sheet(
    'Mais',
    'car-more',
    html`<div class="body list">
      ${places.map(
        ([place, label, icon]) => html`<button class="row" data-nav=${place}>
          ${I[icon]}<strong class="grow">${label}</strong>${I.seta}
        </button>`,
      )}
    </div>`,
  );
}
