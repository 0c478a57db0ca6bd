import './formBars.css';
import { html, type TemplateResult } from 'lit-html';
import { AthleteCard } from '#match';

const SHOWN = 5;

/** What a match rating says at a glance. */
export function tone(rating: number): 'hi' | 'mid' | 'lo' {
  if (rating >= 8) return 'hi';
  return rating < 6.5 ? 'lo' : 'mid';
}

/** An athlete's last ratings, the newest on the right; who has fewer has gaps on the left. */
export const formBars = (ratings: readonly number[]): TemplateResult => html`<span
  class="car-form-bars"
  role="img"
  aria-label=${ratings.map((rating) => AthleteCard.fmt(rating, 1)).join(' · ') || 'Sem notas'}
>
  ${Array.from({ length: SHOWN }, (_, i) => {
    const rating = ratings[i + ratings.length - SHOWN];
    return rating === undefined
      ? html`<i></i>`
      : html`<i class=${tone(rating)} style="--share: ${rating / 10}"></i>`;
  })}
</span>`;
