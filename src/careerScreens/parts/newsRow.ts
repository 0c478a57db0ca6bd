import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type NewsItem } from '#carreira';
import { photo } from './photo.ts';

const KINDS: Readonly<Record<string, string>> = {
  resultado: 'Resultado',
  rodada: 'Rodada',
  previa: 'Prévia',
  bastidores: 'Bastidores',
  transferencia: 'Mercado',
  mercado: 'Mercado',
  boato: 'Boato',
  lesao: 'Departamento médico',
  tecnico: 'Técnicos',
  titulo: 'Título',
  premio: 'Prêmios',
  draft: 'Draft',
  traco: 'Destaque',
  vestiario: 'Vestiário',
  tabela: 'Tabela',
  presidente: 'Presidentes',
};

export function newsKind({ sec, kind }: NewsItem): string {
  if (sec === 'bastidores') return 'Bastidores';
  return Object.hasOwn(KINDS, kind) ? KINDS[kind]! : 'Velbo News';
}

/** Stories count upwards. */
export const newsNumber = ({ id }: NewsItem): number => Number.parseInt(id.slice(1), 10) || 0;

const isNew = ({ newsSeen }: CareerState, story: NewsItem): boolean =>
  newsSeen !== undefined && newsNumber(story) > newsSeen;

/** A story to open. */
export const newsRow = (c: CareerState, story: NewsItem): TemplateResult => html`
  <button class="row car-news ${story.sec ?? ''}" data-news=${story.id}>
    ${photo(story, 'sm')}
    <span class="words">
      <small>
        ${isNew(c, story) ? html`<b class="badge gold">novo</b> ` : nothing}${newsKind(story)} ·
        ${Carreira.fmtShort(story.date)}
      </small>
      <strong>${story.title}</strong>
      ${story.lead ? html`<span class="lead">${story.lead}</span>` : nothing}
    </span>
  </button>
`;
