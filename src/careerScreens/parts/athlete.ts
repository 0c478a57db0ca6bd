import './athlete.css';
import { html, type TemplateResult } from 'lit-html';
import { type AthleteCareer, Carreira } from '#carreira';
import type { RosterPlayer } from '#clubs';
import { counted } from '#common';
import { I } from './icons.ts';
import type { SquadRow } from './squad.ts';

export function catLabel({ isThirteenth, category }: RosterPlayer): string {
  if (isThirteenth) return '13º';
  return category === 'WILDCARD' ? 'Wildcard' : 'Draft';
}

/** Young, and with more to come than most. */
export const promessa = ({ perfil }: AthleteCareer): boolean =>
  perfil?.gerado === true && perfil.pot >= 0.6 && perfil.idade <= 21;

/** A contract that never runs out has this many seasons or more. */
const FOR_GOOD = 90;

/** How long he stays: "3 temp.". */
export function contrato({ isThirteenth, category, contractSeasons }: RosterPlayer): string {
  if (isThirteenth) return '13º';
  if (category !== 'WILDCARD') return 'Draft';
  if (contractSeasons >= FOR_GOOD) return 'Fixo';
  return contractSeasons > 0 ? `${contractSeasons} temp.` : 'Vence';
}

/** The same in full: "3 temporadas". */
export function contratoLongo(player: RosterPlayer): string {
  if (player.isThirteenth) return 'Esta temporada';
  const { contractSeasons } = player;
  return contrato(player).replace('temp.', contractSeasons === 1 ? 'temporada' : 'temporadas');
}

/** A morale as a face. */
export function moodIc(morale: number): TemplateResult {
  const [icon, state] =
    morale >= 65 ? [I.feliz, 'good'] : morale >= 45 ? [I.neutro, ''] : [I.triste, 'warn'];
  const label = Carreira.moraleLabel(morale);
  return html`<span class="car-mood ${state}" role="img" aria-label=${label} title=${label}>
    ${icon}
  </span>`;
}

/** How a condition is marked. */
export function conditionLook(condition: number, warnBelow = 80): string {
  if (condition < 55) return 'bad';
  return condition < warnBelow ? 'warn' : '';
}

const tag = (look: string, text: string) => html`<span class="badge ${look}">${text}</span>`;

/** What keeps an athlete out, or the part that he has in the squad. */
export function situ({ st, xi, rot }: SquadRow): TemplateResult {
  switch (st.key) {
    case 'lesao':
      return tag('bad', `Lesão · ${counted(st.days, 'dia', 'dias')}`);
    case 'susp':
      return tag('warn', `Suspenso · ${st.games}`);
    case 'retorno':
      return tag('warn', 'Em retorno');
    case 'cansado':
      return tag('warn', 'Desgastado');
  }
  if (xi) return tag('gold', 'Titular');
  return rot ? tag('good', 'Rotação') : tag('quiet', 'Reserva');
}
