import './picture.css';
import { html, type TemplateResult } from 'lit-html';
import type { NewsItem } from '#carreira';
import { clubColour } from '#clubs';
import { photo } from '../../parts/index.ts';

/** A story's photo before the colours of the clubs that it is about. */
export function picture(story: NewsItem, size: 'lg' | 'xl'): TemplateResult {
  const [one, other = one] = story.clubs.map((abbr) => clubColour(abbr));
  return html`<span
    class="car-picture"
    style="--club: ${one ?? 'var(--raised)'}; --other: ${other ?? 'var(--raised)'}"
    >${photo(story, size)}</span
  >`;
}
