import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { plural, round } from '#common';
import {
  conditionLook,
  gauge,
  nota,
  ratingHeight,
  type SquadRow,
  tone,
} from '../../parts/index.ts';

const { A, M } = Carreira;

/** What matches have shown of him, and the shape that he is in. */
export function inGame(c: CareerState, { p, pos, a }: SquadRow, chosen: boolean): TemplateResult {
  const { notas, cond, pront, traits, bond } = a;
  const morale = A.playerMorale(c, p.nome);
  const confidence = A.confidence(c, p.nome);
  return html`<section class="card scrolls in-game" ?data-chosen=${chosen}>
    <h2 class="kicker line">
      No jogo
      ${
        notas.length > 0
          ? html`<span class="to-end">${plural(notas.length, 'última', `últimas ${notas.length}`)}</span>`
          : nothing
      }
    </h2>
    ${notas.length > 0 ? ratings(notas) : html`<p class="quiet">Sem jogos na carreira</p>`}
    <h3 class="kicker">Temporada ${c.season}</h3>
    <dl class="season">
      ${season(a.s, pos).map(
        ([name, value]) => html`<div><dt>${name}</dt><dd class="figure">${value}</dd></div>`,
      )}
    </dl>
    ${traits.length > 0 ? html`<p class="line">${traits.map(trait)}</p>` : nothing}
    <div class="shape">
      ${gauge('Condição', `${round(cond)}%`, cond, conditionLook(cond))}
      ${gauge('Ritmo de jogo', `${round(pront * 100)}%`, pront * 100, pront < 0.3 ? 'warn' : '')}
      ${gauge('Moral', A.moraleLabel(morale), morale, 'gold')}
      ${gauge('Confiança', A.confidenceLabel(confidence), confidence)}
    </div>
    ${chemRow(c, p.nome)}
    <p class="quiet">${A.bondLabel(bond)}</p>
    ${promise(c, p.nome)}
  </section>`;
}

/** His last match ratings over time, the newest at the right. */
const ratings = (notas: readonly number[]) => html`<ol class="ratings">
  ${notas.map(
    (rating) => html`<li class=${tone(rating)} style="--share: ${ratingHeight(rating)}">
      <b class="figure">${nota(rating)}</b>
    </li>`,
  )}
</ol>`;

function season(
  totals: SquadRow['a']['s'],
  pos: SquadRow['pos'],
): (readonly [string, string | number])[] {
  const { j, g, a, def, gs } = totals;
  const feats =
    pos === 'GOL'
      ? ([
          [plural(def, 'defesa', 'defesas'), def],
          [plural(gs, 'gol sofrido', 'gols sofridos'), gs],
        ] as const)
      : ([
          [plural(g, 'gol', 'gols'), g],
          ['assist.', a],
        ] as const);
  return [[plural(j, 'jogo', 'jogos'), j], ...feats, ['média', nota(A.avgOf(totals))]];
}

const trait = ({ id, why }: SquadRow['a']['traits'][number]) =>
  Object.hasOwn(A.TRAITS, id)
    ? html`<span class="badge gold" title=${why}>${A.TRAITS[id as keyof typeof A.TRAITS]}</span>`
    : nothing;

/** How well he knows his team-mates, and whom best. */
function chemRow(c: CareerState, nome: string): TemplateResult {
  const known = A.chemistry(c, nome);
  if (!known) return html`<p class="quiet">Química: sem jogos com o elenco ainda</p>`;
  const { avg, label, top } = known;
  return html`
    ${gauge('Química com o elenco', label, avg, avg >= 70 ? 'gold' : avg <= 30 ? 'bad' : '')}
    <p class="quiet">Mais entrosado com ${top.map((mate) => mate.nome).join(', ')}</p>
  `;
}

/** The role that the club promised him, and whether it keeps its word. */
function promise({ market }: CareerState, nome: string) {
  const promised = market.promises[nome];
  if (!promised) return nothing;
  const { role, played, games } = promised;
  return html`<p class="quiet">
    Prometido: ${M.ROLE[role].toLowerCase()} · jogou ${played} de ${games}
  </p>`;
}
