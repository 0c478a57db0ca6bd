import './score.css';
import { html, type TemplateResult } from 'lit-html';
import { nota } from './ratings.ts';

/** How good somebody is, 0 to 20, as far as the user knows it. */
export interface Estimate {
  known: boolean;
  score: number | null;
  range: readonly [low: number, high: number] | null;
}

/** What lists of athletes are sorted by. */
export const middleOf = ({ known, score, range }: Estimate): number =>
  known || !range ? (score ?? 0) : (range[0] + range[1]) / 2;

/** "14,3", or "12 a 15" until he has been observed. */
export const scoreText = ({ known, score, range }: Estimate): string =>
  known || !range ? nota(score) : `${range[0]} a ${range[1]}`;

const GOOD = 15;
const WEAK = 11;
const toneOf = ({ known, score }: Estimate): string => {
  if (!known || score === null) return 'foggy';
  if (score >= GOOD) return 'hi';
  return score < WEAK ? 'lo' : '';
};

/** The figure over its place on the scale; an estimate fills only where the truth must lie. */
export function score(estimate: Estimate, look = ''): TemplateResult {
  const { known, range } = estimate;
  const [from, to] = known || !range ? [0, estimate.score ?? 0] : range;
  return html`<span
    class="car-score ${toneOf(estimate)} ${look}"
    style="--from: ${from / 20}; --to: ${to / 20}"
  >
    <b class="figure">${scoreText(estimate)}</b>
  </span>`;
}
