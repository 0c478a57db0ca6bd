import './newspaper.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { type CareerState, Carreira, type NewsItem } from '#carreira';
import { clubLabel } from '#clubs';
import { empty, I, newsKind, newsRow, tabOf, tabs } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import { picture } from './picture.ts';

/** Stories under the leading one. */
const LISTED = 60;

const labels = (user: string): Record<Carreira.N.Section, string> => ({
  todas: 'Todas',
  clube: clubLabel(user),
  bastidores: 'Bastidores',
  mercado: 'Mercado',
});

/** What is going on in the league. */
export const newspaper: Screen = {
  rail: 'mais',

  draw(c, view) {
    const sections = labels(c.user);
    const section = tabOf(view, 'news', sections);
    const stories = Carreira.N.storiesIn(c, section);
    const lead = leadOf(stories, c.user);
    return html`
      <header>
        <h1 class="masthead">Velbo News</h1>
        <p class="quiet date">${Carreira.fmtDate(c.date)} · temporada ${c.season}</p>
        <div class="tabs to-end">${tabs('news', sections, section)}</div>
      </header>
      ${lead ? keyed(section, page(c, lead, stories)) : nothingYet(c)}
    `;
  },
};

/** The user's own story of the day, or else the greatest. */
export function leadOf(stories: readonly NewsItem[], user: string): NewsItem | undefined {
  const great = stories.filter(({ big, body }) => big && body);
  const today = stories[0]?.date;
  return (
    great.find(({ date, clubs }) => date === today && clubs.includes(user)) ??
    great[0] ??
    stories[0]
  );
}

const nothingYet = ({ news }: CareerState): TemplateResult => html`<div class="card nothing">
  ${empty('Nada nesta seção', I.news)}
  ${
    news.length > 0
      ? html`<button class="button" data-tab="news:todas">Todas as notícias</button>`
      : html`<p class="quiet">As primeiras saem quando o calendário avançar</p>`
  }
</div>`;

const page = (c: CareerState, lead: NewsItem, stories: readonly NewsItem[]): TemplateResult => html`
  ${leading(lead)}
  <div class="list scrolls" data-keep-scroll="noticias">
    ${stories
      .filter((story) => story !== lead)
      .slice(0, LISTED)
      .map((story) => newsRow(c, story))}
    ${stories.length === 1 ? empty('Só esta notícia', I.news) : nothing}
  </div>
`;

const leading = (story: NewsItem): TemplateResult => html`<button
  class="card leading"
  data-news=${story.id}
>
  ${picture(story, 'lg')}
  <span class="words">
    <small>${newsKind(story)} · ${Carreira.fmtDate(story.date)}</small>
    <strong class="title">${story.title}</strong>
    ${story.lead ? html`<span class="lead">${story.lead}</span>` : nothing}
    ${story.body?.[0] ? html`<span class="opening">${story.body[0]}</span>` : nothing}
  </span>
</button>`;
