import './article.css';
import { html, nothing } from 'lit-html';
import { type CareerState, Carreira, type NewsItem } from '#carreira';
import { clubLabel } from '#clubs';
import { crest, newsKind, newsRow, portrait } from '../../parts/index.ts';
import type { Screen } from '../../screen.ts';
import type { View } from '../../view.ts';
import { citedIn } from './cited.ts';
import { picture } from './picture.ts';

const storyOf = ({ news }: CareerState, view: View): NewsItem | undefined =>
  news.find(({ id }) => id === view.news);

/** How many more stories about the same clubs. */
const RELATED = 6;

/** One story in full. */
export const article: Screen = {
  rail: 'mais',
  instead: (c, view) => (storyOf(c, view) ? null : 'noticias'),

  draw(c, view) {
    const story = storyOf(c, view)!;
    const clubs = story.clubs.filter(Boolean);
    return html`
        <figure>
          ${picture(story, 'xl')} ${story.cap ? html`<figcaption>${story.cap}</figcaption>` : nothing}
        </figure>
        <article class="card scrolls" data-keep-scroll="materia">
          <p class="line eyebrow">
            <span class="quiet">${newsKind(story)} · ${Carreira.fmtDate(story.date)}</span>
            ${clubs.map(
              (abbr) => html`<button
                class="icon-button"
                data-club=${abbr}
                aria-label=${Carreira.teamName(c, abbr)}
              >
                ${crest({ abbr })}
              </button>`,
            )}
          </p>
          <h1>${story.title}</h1>
          ${story.lead ? html`<p class="lead">${story.lead}</p>` : nothing}
          ${story.body?.map((paragraph) => html`<p>${paragraph}</p>`)} ${cited(c, story)}
          ${related(c, story, clubs)}
        </article>
      `;
  },
};

function cited(c: CareerState, story: NewsItem) {
  const athletes = citedIn(c, story);
  if (athletes.length === 0) return nothing;
  return html`
    <h2 class="kicker">Citados</h2>
    <div class="cited">
      ${athletes.map(({ p, abbr }) => {
        const own = abbr === c.user;
        return html`<button
          class="car-chip"
          data-player=${own ? p.nome : nothing}
          data-alvo=${own ? nothing : p.nome}
        >
          ${portrait(p, abbr)} ${p.nome} ${crest({ abbr })}
        </button>`;
      })}
    </div>
  `;
}

function related(c: CareerState, { id }: NewsItem, clubs: readonly string[]) {
  const stories = c.news
    .filter((story) => story.id !== id && story.clubs.some((abbr) => clubs.includes(abbr)))
    .slice(0, RELATED);
  if (stories.length === 0) return nothing;
  return html`
    <h2 class="kicker">Mais sobre ${clubs.map(clubLabel).join(' e ')}</h2>
    <div class="list">${stories.map((story) => newsRow(c, story))}</div>
  `;
}
