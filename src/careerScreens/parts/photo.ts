import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import type { NewsItem } from '#carreira';
import { assetUrl } from '#clubs';
import { find } from '#common';
import { AthleteCard } from '#match';
import { crest } from '#shell';
import { I } from './icons.ts';

type Ref = NonNullable<NewsItem['ph']>;

const managementOf = () => find('GameShell')?.gestao();
const urlOf = (person: { face?: string } | undefined): string | null =>
  person?.face ? assetUrl(person.face) : null;

/** The club's president of that name, or else its first. */
function presidentFace(abbr: string, nome: string | null): string | null {
  const all = managementOf()?.presidents.filter(({ clubAbbr }) => clubAbbr === abbr) ?? [];
  return urlOf(all.find(({ name }) => name === nome) ?? all[0]);
}
const coachFace = (nome: string): string | null =>
  urlOf(managementOf()?.coaches.find(({ name }) => name === nome));

function portraitUrl(ref: Ref): string | null {
  if (ref.k === 'face') return AthleteCard.faceUrl(ref.abbr, ref.nome);
  if (ref.k === 'pres') return presidentFace(ref.abbr, ref.nome);
  return ref.k === 'coach' ? coachFace(ref.nome) : null;
}

const loaded = ({ target }: Event) => (target as Element).parentElement?.classList.add('ok');
const failed = ({ target }: Event) => (target as Element).remove();

function picture(ref: Ref): TemplateResult | typeof nothing {
  // The photo store finds it by its id.
  if (ref.k === 'frame') return html`<img data-foto=${ref.id} alt="" />`;
  const url = portraitUrl(ref);
  if (!url) return nothing;
  const shirt = ref.k === 'face' && ref.club ? AthleteCard.newShirt(ref.abbr, ref.club) : nothing;
  return html`<img src=${url} alt="" loading="lazy" decoding="async" @load=${loaded} @error=${failed} />${shirt}`;
}

/** Crests that stand until the photo is there, or for good. */
function behind({ clubs }: Subject, ref: Ref) {
  if (ref.k === 'versus')
    return html`${crest({ abbr: ref.a })}<span>×</span>${crest({ abbr: ref.b })}`;
  const club = ('club' in ref && ref.club) || ('abbr' in ref && ref.abbr) || clubs[0];
  return club ? crest({ abbr: club }) : I.news;
}

type Subject = Pick<NewsItem, 'id' | 'clubs' | 'ph'>;

/**
 * A story's photo over the crest that it is about. `size`: in a row, leading the paper, in the story, or
 * a person's face.
 */
export function photo(story: Subject, size: 'sm' | 'lg' | 'xl' | 'face'): TemplateResult {
  const ref = story.ph ?? { k: 'crest', abbr: story.clubs[0] ?? '' };
  // What has loaded marks its frame, which no other photo may take over.
  return html`${keyed(
    `${story.id} ${JSON.stringify(ref)}`,
    html`<span class="car-photo ${size}" aria-hidden="true">
      <span class="behind">${behind(story, ref)}</span>${picture(ref)}
    </span>`,
  )}`;
}
