import { html, render, type TemplateResult } from 'lit-html';
import { clubColour, clubLabel, type KitSet, matchKits, type TeamRow } from '#clubs';
import type { Pair, Side } from '#engine';
import { clubName } from './clubName.ts';
import { crest } from './crest.ts';
import './intro.css';
import { layer } from './layer.ts';

/** Milliseconds. */
const SHOWN = { moving: 1500, still: 700 };
const FADE = 420;

const host = () => layer('match-intro');
let hiding: ReturnType<typeof setTimeout>;

/** Announces a match; it stays on view until `outro`. */
export async function intro(clubs: Pair<TeamRow>, kicker = 'Torvane · Amistoso'): Promise<void> {
  const still = matchMedia('(prefers-reduced-motion: reduce)').matches;
  const element = host();
  clearTimeout(hiding);
  render(pairing(clubs, kicker), element);
  element.hidden = false;
  element.classList.remove('leaving');
  await new Promise((resolve) => setTimeout(resolve, still ? SHOWN.still : SHOWN.moving));
}

export function outro(): void {
  const element = host();
  element.classList.add('leaving');
  hiding = setTimeout(() => {
    element.hidden = true;
  }, FADE);
}

function pairing([home, away]: Pair<TeamRow>, kicker: string): TemplateResult {
  const [ours, theirs] = matchKits(home.abbr, away.abbr);
  return html`<section role="img" aria-label=${`${home.name} contra ${away.name}`}>
    ${half(home, 0, ours)} ${half(away, 1, theirs)}
    <p class="versus"><span class="figure">×</span><span class="kicker">${kicker}</span></p>
  </section>`;
}

const half = (club: TeamRow, side: Side, { uniform }: KitSet) => html`
  <div
    class="half"
    style="--club: ${clubColour(club.abbr, side)}; --base: ${uniform.base}; --trim: ${uniform.accent}"
  >
    ${crest(club, 'large')}
    <strong class="title headline">${clubLabel(club.abbr)}</strong>
    <span>${clubName(club)}</span>
  </div>
`;
