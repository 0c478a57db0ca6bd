import { html, nothing, type TemplateResult } from 'lit-html';
import { CARD_FACES } from '#broadcast';
import { type CareerState, Carreira, type MatchCenterRecord } from '#carreira';
import { goalNote, type TimelineEntry } from '#competition';
import { crest, empty } from '../../parts/index.ts';
import { otherGames } from './otherGames.ts';

/** All that happened in the match, and how the others of the round ended. */
export function moments(c: CareerState, mc: MatchCenterRecord): TemplateResult {
  const { src, timeline } = mc;
  return html`<section class="card moments">
    <h2 class="line">
      Gols e lances
      <span class="badge quiet to-end">${src === 'arena' ? 'arena' : 'simulada'}</span>
    </h2>
    <div class="scrolls">
      ${course(mc)}
      <ol>${timeline.map((entry) => moment(c, entry))}</ol>
      ${timeline.length === 0 ? empty('Sem gols') : nothing}
      ${otherGames(mc)}
    </div>
  </section>`;
}

const LAST_MINUTE = 40;

/** The goals on the match's clock, the home club's above it. */
const course = ({ timeline, home }: MatchCenterRecord) => html`<p class="course" aria-hidden="true">
  ${timeline
    .filter(({ k }) => k === 'goal')
    .map(
      ({ team, min }) => html`<i
        class=${team === home ? 'home' : 'away'}
        style="--at: ${min / LAST_MINUTE}"
      ></i>`,
    )}
</p>`;

const KINDS = { goal: 'GOL', card: 'CARTÃO', injury: 'LESÃO', 'secret-card': 'CARTA' } as const;

function kindOf({ k, card }: TimelineEntry): string {
  if (k !== 'card') return KINDS[k];
  if (card && /red|vermelho/.test(card)) return 'VERMELHO';
  return card && card !== 'yellow' ? KINDS.card : 'AMARELO';
}

function moment(c: CareerState, entry: TimelineEntry): TemplateResult {
  const { k, team, min, who, pts, how } = entry;
  const worth = (pts ?? 1) > 1 ? ' · vale dois' : '';
  const more = detail(entry);
  return html`<li class="k-${k} ${team === c.user ? 'own' : ''}">
    <b class="figure">${min}′</b>
    ${crest({ abbr: team })}
    <span>
      <strong>${who || Carreira.teamName(c, team)}${worth}${how ? ` · ${goalNote(how)}` : ''}</strong>
      ${more ? html`<small>${more}</small>` : nothing}
    </span>
    <small class="kind">${kindOf(entry)}</small>
  </li>`;
}

function detail({ k, assist, card }: TimelineEntry): string | null {
  if (assist) return `assistência de ${assist}`;
  if (k !== 'secret-card' || !card) return null;
  return Object.hasOwn(CARD_FACES, card) ? CARD_FACES[card as keyof typeof CARD_FACES].label : card;
}
