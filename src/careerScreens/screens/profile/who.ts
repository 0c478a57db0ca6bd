import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { counted } from '#common';
import { icons } from '#look';
import {
  catLabel,
  contratoLongo,
  type Fact,
  identity,
  money,
  promessa,
  type SquadRow,
  situ,
} from '../../parts/index.ts';

const { A, AM, D, M } = Carreira;

/** Who he is, with the way to the athletes before and after him. */
export function who(c: CareerState, row: SquadRow, before: string, after: string): TemplateResult {
  const { p, pos, a, st } = row;
  return identity(p, c.user, {
    over: html`
      ${neighbour(before, 'Atleta anterior', icons.back)}
      ${neighbour(after, 'Próximo atleta', icons.chev)}
    `,
    tags: html`
      <span class="badge quiet">${pos}</span>
      <span class="badge ${p.category === 'WILDCARD' ? 'teal' : 'quiet'}">${catLabel(p)}</span>
      ${promessa(a) ? html`<span class="badge teal">Promessa</span>` : nothing}
      ${st.key === 'lesao' ? html`<span class="badge bad">Lesionado</span>` : situ(row)}
    `,
    detail: detail(row),
    about: known(c, row),
  });
}

const neighbour = (nome: string, label: string, icon: TemplateResult) => html`<button
  class="icon-button"
  data-player=${nome}
  aria-label=${label}
>
  ${icon}
</button>`;

/** What keeps him out, and for how long. */
function detail({ st }: SquadRow) {
  switch (st.key) {
    case 'lesao':
      return html`<p class="detail bad">${A.GRADE[st.grade]} · volta ${Carreira.fmtDate(st.until)}</p>`;
    case 'susp':
      return html`<p class="detail warn">Cumpre ${counted(st.games, 'jogo', 'jogos')}</p>`;
    case 'retorno':
      return html`<p class="detail warn">Em retorno até ${Carreira.fmtDate(st.until)}</p>`;
    default:
      return nothing;
  }
}

function known(c: CareerState, { p, pos, a }: SquadRow): Fact[] {
  const isWildcard = p.category === 'WILDCARD';
  const { j, g, def } = a.tot;
  const feats = pos === 'GOL' ? `${def} def.` : counted(g, 'gol', 'gols');
  return [
    ['Contrato', contratoLongo(p)],
    ['Salário', isWildcard ? money(p.salary) : '–'],
    ['Cláusula', p.releaseClause > 0 ? money(p.releaseClause) : '–'],
    ...(isWildcard ? [['Valor', money(M.askPrice(c, M.where(c, p.nome)!))] as const] : []),
    ['Carreira', `${counted(j, 'jogo', 'jogos')} · ${feats}`],
    ['Liderança', AM.leadershipLabel(c, p.nome) ?? '–'],
    ...(a.injN > 0 ? [['Lesões', String(a.injN)] as const] : []),
    ...character(a),
    ...asThirteenth(p, a),
  ];
}

/** Only prospects are known so well. */
function character({ perfil }: SquadRow['a']): Fact[] {
  if (!perfil?.gerado) return [];
  const { idade, pot, prof, amb, temp } = perfil;
  return [
    ['Idade', `${idade} anos`],
    ['Potencial', D.potLabel(pot)],
    ['Profissionalismo', D.traitLabel(prof)],
    ['Ambição', D.traitLabel(amb)],
    ['Temperamento', temp === 'explosivo' ? 'Explosivo' : 'Calmo'],
  ];
}

/** How much of the edition he may still play. */
function asThirteenth({ isThirteenth }: SquadRow['p'], { th13 }: SquadRow['a']): Fact[] {
  if (!isThirteenth || !th13) return [];
  const { reg, po } = D.RULES.thirteenth;
  return [
    ['13º no turno', `${th13.reg} de ${reg}`],
    ['13º no playoff', `${th13.po} de ${po}`],
  ];
}
