import './result.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { clubLabel } from '#clubs';
import { goalNote, type MatchResult } from '#competition';
import { icons } from '#look';
import { duel } from './duel.ts';

export interface ResultAction {
  label: string;
  run(): void;
  /** What most people want next. */
  primary?: boolean;
}

export interface ResultDetails {
  title: string;
  /** The first one takes the focus. */
  actions: readonly ResultAction[];
  /** What else there is to tell. */
  beside?: TemplateResult | null;
}

/** How a match ended; its first club stands on the left. */
export function resultScreen(
  result: MatchResult,
  { title, actions, beside }: ResultDetails,
): TemplateResult {
  const [home, away] = result.teams.map(clubLabel);
  return html`
    <section class="screen result">
      <div class="body">
        ${duel(
          result.teams,
          html`
            <p class="kicker">Fim de jogo · ${title}</p>
            <h1 class="headline figure">
              <span class="spoken">${home}</span> ${result.score[0]} × ${result.score[1]}
              <span class="spoken">${away}</span>
            </h1>
            <p class="quiet">${decisionText(result)}</p>
          `,
          (abbr) => goalList(result, abbr),
          result.winner,
        )}
        ${beside ?? nothing}
      </div>
      <footer>${actions.map(actionButton)}</footer>
    </section>
  `;
}

function decisionText({ shootout, conclusion }: MatchResult): string {
  if (shootout) return `Decidido no shootout · ${shootout.join('×')}`;
  return conclusion === 'matchball' ? 'Decidido no Match Ball' : '';
}

/** Everybody once, with his points, in the order of the first goals. */
function goalList({ scorers }: MatchResult, abbr: string) {
  const points = new Map<string, number>();
  for (const goal of scorers.filter(({ team }) => team === abbr)) {
    const note = goalNote(goal.how);
    const by = note ? `${goal.name} (${note})` : goal.name;
    points.set(by, (points.get(by) ?? 0) + goal.points);
  }
  const lines = [...points];
  if (lines.length === 0) return html`<p class="quiet">Sem gols</p>`;
  return html`
    <ul>
      ${lines.map(
        ([by, total]) => html`
          <li>${by} ${total > 1 ? html`<strong class="figure">${total}</strong>` : nothing}</li>
        `,
      )}
    </ul>
  `;
}

const actionButton = ({ label, run, primary = false }: ResultAction, i: number) => html`
  <button class="button ${primary ? 'primary' : ''}" ?data-focus=${i === 0} @click=${run}>
    ${label} ${primary ? icons.arrow : nothing}
  </button>
`;
