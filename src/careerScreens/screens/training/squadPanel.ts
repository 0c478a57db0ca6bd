import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { athletesOf, findClub } from '#clubs';
import { counted, round } from '#common';
import { AthleteCard } from '#match';
import {
  ATTR_LABEL,
  conditionLook,
  empty,
  gauge,
  I,
  nota2,
  portrait,
  ratingGain,
} from '../../parts/index.ts';

const { A, T } = Carreira;

const squadOf = (c: CareerState) => athletesOf(findClub(c.world, c.user)!);

/** Of those who can train: how many they are, and their means in per cent. */
export interface Shape {
  count: number;
  condition: number;
  rhythm: number;
}

export function shapeOf(c: CareerState): Shape {
  const fit = squadOf(c)
    .filter(({ athlete }) => A.status(c, athlete.nome).key !== 'lesao')
    .map(({ athlete }) => c.ath[athlete.nome]!);
  const mean = (of: (record: (typeof fit)[number]) => number) =>
    round(fit.reduce((sum, record) => sum + of(record), 0) / (fit.length || 1));
  return {
    count: fit.length,
    condition: mean(({ cond }) => cond),
    rhythm: mean(({ pront }) => pront * 100),
  };
}

/** In what shape the squad is, and what training has brought. */
export function squadPanel(c: CareerState, { count, condition, rhythm }: Shape): TemplateResult {
  const individual = squadOf(c).filter(({ athlete }) => c.trn.ind[athlete.nome]).length;
  return html`<aside class="card squad-panel">
    <div class="scrolls stack">
      <h2 class="kicker line">Elenco <span class="to-end">${count} treinam</span></h2>
      ${gauge('Condição média', `${condition}%`, condition, conditionLook(condition, 75))}
      ${gauge('Ritmo médio', `${rhythm}%`, rhythm, 'teal')} ${lastTraining(c)}
      <h2 class="kicker">Evolução em 7 dias</h2>
      ${gains(c)}
      <p class="quiet">
        ${
          individual > 0
            ? `${counted(individual, 'atleta', 'atletas')} com treino individual`
            : 'Nenhum treino individual'
        }
      </p>
    </div>
    <button class="button" data-tautoall>Comissão na semana</button>
  </aside>`;
}

function lastTraining({ trn, date }: CareerState) {
  const day = Object.keys(trn.feito)
    .filter((day) => day < date && trn.feito[day]!.s.length > 0)
    .sort()
    .at(-1);
  if (!day) return nothing;
  const { s, n, c: load, i: hurt } = trn.feito[day]!;
  return html`<p>
    <small class="kicker">Último treino · ${Carreira.fmtShort(day)}</small><br />
    ${s.map((focus) => T.FOCOS[focus].label).join(' + ')} · ${counted(n, 'atleta', 'atletas')} · carga
    ${AthleteCard.fmt(load, 1)}${hurt.length > 0 ? ` · lesão: ${hurt.join(', ')}` : ''}
  </p>`;
}

/** Athletes who are named. */
const NAMED = 5;

/** Who has gained most, and in what. */
function gains(c: CareerState): TemplateResult {
  const best = squadOf(c)
    .map(({ pos, athlete }) => {
      return { athlete, gain: ratingGain(T.recent(c, athlete.nome, 7), pos) };
    })
    .filter(({ gain }) => gain > 0)
    .sort((a, b) => b.gain - a.gain)
    .slice(0, NAMED);
  if (best.length === 0) return empty('Sem ganho ainda', I.treino);
  return html`<div class="list">
    ${best.map(({ athlete, gain }) => {
      const fields = Object.entries(T.recentBy(c, athlete.nome, 7)) as [
        keyof typeof ATTR_LABEL,
        number,
      ][];
      const [field, most] = fields.reduce((top, next) => (next[1] > top[1] ? next : top));
      return html`<button class="row" data-player=${athlete.nome}>
        ${portrait(athlete, c.user)}
        <span class="grow">
          <strong>${athlete.nome}</strong><small>${ATTR_LABEL[field]} ${nota2(most)}</small>
        </span>
        <b class="figure good">${nota2(gain)}</b>
      </button>`;
    })}
  </div>`;
}
