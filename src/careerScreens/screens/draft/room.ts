import './draft.css';
import './room.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { type CareerState, Carreira, type DraftPick } from '#carreira';
import { clubColour, type Position } from '#clubs';
import { crest, I, portraitOf, positionOf, tabOf, tabs } from '../../parts/index.ts';
import { settle } from '../../saving.ts';
import type { Screen } from '../../screen.ts';
import type { View } from '../../view.ts';
import { keepTime } from './clock.ts';
import { follow, orderColumn } from './order.ts';
import { type Prospect, prospectsOf } from './prospects.ts';
import { rankingColumn } from './ranking.ts';
import { sidePanel } from './side.ts';
import { type DraftView, isUsersTurn, newDraftView } from './turn.ts';

const { D } = Carreira;

/** The draft as it stands, read once for a drawing. */
export interface Room {
  c: CareerState;
  live: boolean;
  /** The clubs of all picks, and the one on the clock. */
  order: readonly string[];
  now: Carreira.D.CurrentPick | null;
  /** The draft waits for the user. */
  turn: boolean;
  /** Numbers of the user's picks, and of his next one. */
  own: readonly number[];
  next: number | undefined;
  /** Who can be picked. */
  list: readonly Prospect<Carreira.D.RankedAthlete>[];
  /** Whom the user looks at. */
  chosen: Prospect<Carreira.D.RankedAthlete> | undefined;
  isLegal(pos: Position): boolean;
}

export function roomOf(c: CareerState, { sel }: DraftView): Room {
  const live = D.stageNow(c) === 'live';
  const order = c.draft.order.length > 0 ? c.draft.order : D.makeOrder(c);
  const now = live ? D.current(c) : null;
  const turn = isUsersTurn(c);
  const own = order.flatMap((club, i) => (club === c.user ? i + 1 : []));
  const next = own.find((n) => !live || n > c.draft.cur);
  const list = prospectsOf(c, D.ranking(c));
  const isLegal = (pos: Position) => D.legal(c, c.user, pos);

  // When his turn comes, it begins with somebody whom he may take.
  const stands = ({ pos }: Prospect) => !turn || sel?.cur === c.draft.cur || isLegal(pos);
  const chosen =
    list.find((athlete) => athlete.nome === sel?.nome && stands(athlete)) ??
    (turn ? list.find(({ pos }) => isLegal(pos)) : list[0]);
  return { c, live, order, now, turn, own, next, list, chosen, isLegal };
}

/** The columns of which a small window shows one. */
const COLUMNS = { ranking: 'Atletas', ordem: 'Ordem' } as const;

/** The live draft: the picks of all clubs, who is left, and the user's turn. */
export const draftRoom: Screen = {
  rail: 'central',
  undisturbed: true,

  seen(view) {
    const { draft } = D.init(view.c);
    if (view.dr?.draft !== draft) view.dr = newDraftView(draft);
  },

  draw(c, view) {
    const room = roomOf(c, view.dr!);
    return html`
      ${header(room, view)}
      <div class="floor show-${tabOf(view, 'dr', COLUMNS)}">
        ${orderColumn(room)} ${rankingColumn(room, positionOf(view, 'drpos'))} ${sidePanel(room)}
      </div>
    `;
  },

  drawn(view, host) {
    follow(view, host);
    keepTime(view);
  },

  actions: {
    'data-dr'(view, what) {
      const dr = view.dr!;
      if (what === 'start' && settle(view, D.start(view.c), () => null)) dr.paused = false;
      if (what === 'pause') dr.paused = !dr.paused;
      if (what === 'fast') dr.fast = !dr.fast;
      // What he has set counts from the very next pick.
      view.callOff();
    },
    'data-drsel'(view, nome) {
      view.dr!.sel = { nome, cur: view.c.draft.cur };
      view.tab.dr = 'ranking';
    },
    'data-drpick'(view, nome) {
      settle(view, Carreira.draftPick(view.c, nome), ({ pick }) => {
        return { title: `Escolha ${pick.n}`, text: pick.nome, kind: 'good' };
      });
    },
    'data-droffer'(view, answer) {
      const result = Carreira.draftAnswer(view.c, answer === '1');
      if (!result) return;
      settle(view, result, (done) =>
        done.accepted
          ? {
              title: 'Escolha vendida',
              text: `Agora a sua é a ${done.offer.theirs}`,
              kind: 'good',
            }
          : { title: 'Proposta recusada' },
      );
    },
  },
};

function header(room: Room, view: View): TemplateResult {
  const { c, live, order, now, turn } = room;
  return html`<header class=${turn ? 'turn' : ''} style="--club: ${clubColour(now?.club ?? c.user)}">
    ${now ? crest({ abbr: now.club }) : I.draft}
    ${title(room)} ${lastPick(c)}
    <div class="tabs">${tabs('dr', COLUMNS, tabOf(view, 'dr', COLUMNS))}</div>
    ${live ? pace(room, view.dr!) : html`<button class="button primary" data-dr="start">Começar Draft</button>`}
    <ol class="course" aria-hidden="true">
      ${order.map((club, i) => {
        const state = i < c.draft.cur ? 'done' : i === c.draft.cur && live ? 'now' : '';
        return html`<li
          class="${state} ${club === c.user ? 'own' : ''}"
          style="--club: ${clubColour(club)}"
        ></li>`;
      })}
    </ol>
  </header>`;
}

function title({ c, live, order, now, turn }: Room): TemplateResult {
  const lines = (first: string, second = '') =>
    html`<div class="title-lines"><h1>${first}</h1>${second ? html`<p>${second}</p>` : nothing}</div>`;
  const total = order.length;
  if (now) {
    const who = turn ? 'sua vez' : `${Carreira.teamName(c, now.club)} escolhe`;
    return lines(`Escolha ${now.n} de ${total}`, `Rodada ${now.round} · ${who}`);
  }
  if (live) return lines('Últimas vagas');
  const day = Carreira.fmtDate(D.draftDate(c));
  return lines(`Draft · temporada ${c.season}`, `${day} · ${total} escolhas em 3 rodadas`);
}

/** Who went last, until the next one does. */
function lastPick(c: CareerState) {
  const last = c.draft.picks.findLast(({ n }: DraftPick) => n !== null);
  if (!last) return nothing;
  const { n, club, nome } = last;
  return keyed(
    n,
    html`<p class="last-pick" style="--club: ${clubColour(club)}">
      ${nome ? portraitOf(c, nome, club) : nothing}
      <span><small>Escolha ${n}</small><strong>${nome ?? 'Passa'}</strong></span>
      ${crest({ abbr: club })}
    </p>`,
  );
}

/** While the draft waits for the user, there is nothing to hurry or to hold. */
function pace({ c, turn }: Room, { fast, paused }: DraftView): TemplateResult {
  const waits = turn || c.draft.offer !== null;
  return html`
    <button class="button" data-dr="fast" data-focus ?disabled=${waits}>
      ${fast ? 'Normal' : 'Rápido'}
    </button>
    <button class="button" data-dr="pause" ?disabled=${waits}>
      ${paused ? 'Seguir' : 'Pausar'}
    </button>
  `;
}
