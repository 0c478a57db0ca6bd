import './preMatch.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira } from '#carreira';
import { athletesOf, findClub, matchKits } from '#clubs';
import { counted, round } from '#common';
import * as Competition from '#competition';
import { TacticsPlan } from '#match';
import { jersey } from '#shell';
import { simulation } from '../advance/formations.ts';
import {
  conditionLook,
  form,
  I,
  meter,
  moodIc,
  nota,
  options,
  photo,
  portrait,
  portraitOf,
  type SquadRow,
  scoreboard,
  squad,
} from '../parts/index.ts';
import { settle } from '../saving.ts';
import type { Screen } from '../screen.ts';
import type { View } from '../view.ts';

const { A, AM } = Carreira;

const todaysMatch = (c: CareerState) => {
  const match = Carreira.nextUserMatch(c);
  return match?.date === c.date ? match : null;
};

/** The day of a match: who plays, against whom, and what the user says before it. */
export const preMatch: Screen = {
  rail: 'jogo',

  instead: (c) => (todaysMatch(c) ? null : 'central'),

  draw(c, view) {
    const { fixture, opp } = todaysMatch(c)!;
    const rows = squad(c);
    const starters = rows.filter(({ xi }) => xi);
    const out = rows.filter(({ st }) => st.key === 'lesao' || st.key === 'susp');
    const mean = round(starters.reduce((sum, { a }) => sum + a.cond, 0) / (starters.length || 1));
    const absent = out.length > 0 ? ` · fora: ${out.map(({ p }) => p.nome).join(', ')}` : '';
    return html`
      ${header(c, opp)} ${ownTeam(c, starters, mean, absent)} ${opponent(c, opp)}
      <section class="card talk">
        <h2 class="line">
          Preleção <small class="brief">Seu time · condição ${mean}%${absent}</small>
        </h2>
        <div class="scrolls">${talk(c, view, fixture.id)}</div>
        <div class="ways">
          <button class="button plain" data-tactics>Tática</button>
          <button class="button" data-play="sim">Simular</button>
          <button class="button" data-play="coach">Comandar</button>
          <button class="button primary" data-play="play">Jogar</button>
        </div>
      </section>
    `;
  },

  actions: {
    'data-pretalk'(view, tone) {
      const { c } = view;
      const fixture = Carreira.nextUserMatch(c)?.fixture.id;
      settle(view, Carreira.preTalk(c, tone), ({ reacoes }) => {
        view.preRes = { fixture: fixture!, reacoes };
        const [up, down] = moved(reacoes);
        const text = mood(reacoes);
        if (down > 0) return { title: 'A preleção dividiu o grupo', text };
        if (up === 0) return { title: 'A preleção não mexeu com o grupo', text };
        return { title: 'A preleção pegou bem', text, kind: 'good' };
      });
    },
  },
};

/** How many a talk lifts, and how many it annoys. */
const moved = (reactions: readonly Carreira.Reaction[]): [up: number, down: number] => [
  reactions.filter(({ delta }) => delta > 0).length,
  reactions.filter(({ delta }) => delta < 0).length,
];

function mood(reactions: readonly Carreira.Reaction[]): string {
  const [up, down] = moved(reactions);
  return `${counted(up, 'animado', 'animados')} · ${counted(down, 'incomodado', 'incomodados')}`;
}

/** The user's club stands first, wherever the match is. */
function header(c: CareerState, opp: string): TemplateResult {
  const kits = matchKits(c.user, opp);
  const label = Competition.currentBatch(c.comp)?.label ?? '';
  const classic = AM.isClassic(c, c.user, opp) ? ' · clássico' : '';
  return scoreboard(
    [c.user, opp],
    html`<b class="figure versus">×</b>
      <p>
        <span class="badge gold">dia de jogo</span> ${Carreira.fmtDate(c.date)} · ${label}${classic}
      </p>`,
    (abbr) => jersey(kits[abbr === c.user ? 0 : 1].uniform),
  );
}

/** What a formation is called beside its numbers, where that is shorter than its name. */
const SHORT_NAMES: Readonly<Record<string, string>> = { pressao: 'Pressão' };

/** "2-3-1 Equilibrado". */
function formLabel(id: string | undefined): string {
  if (!id) return '–';
  const formation = TacticsPlan.formation(id);
  return formation ? `${formation.label} ${SHORT_NAMES[id] ?? formation.name}` : id;
}

function ownTeam(c: CareerState, starters: SquadRow[], mean: number, absent: string) {
  const { j = 0, pos } = Carreira.standing(c, c.user) ?? {};
  const formation = formLabel(simulation(c).formations[c.user]);
  return html`<section class="card own">
    <h2 class="line">Seu time ${j > 0 ? html`<small class="to-end">${pos}º</small>` : nothing}</h2>
    <ul class="scrolls">
      ${starters.map(
        ({ p, pos, a }) => html`<li class=${conditionLook(a.cond)}>
          ${portrait(p, c.user)}<small>${pos}</small><strong>${p.nome}</strong>
          <b class="figure">${round(a.cond)}%</b>${meter(a.cond)}
        </li>`,
      )}
    </ul>
    <p class="quiet">Condição média ${mean}% · <span>formação ${formation}</span>${absent}</p>
  </section>`;
}

function opponent(c: CareerState, opp: string): TemplateResult {
  const { j = 0, pos, pts } = Carreira.standing(c, opp) ?? {};
  return html`<section class="card opponent">
    <h2 class="line">
      ${Carreira.teamName(c, opp)}
      ${j > 0 ? html`<small class="to-end">${pos}º · ${counted(pts!, 'pt', 'pts')}</small>` : nothing}
    </h2>
    <div class="scrolls">
      <p class="line"><small>Últimos jogos</small><span class="to-end">${form(c, opp)}</span></p>
      <ul>${report(c, opp)}</ul>
    </div>
    <button class="button" data-club=${opp}>Ficha do adversário</button>
  </section>`;
}

/** What the user should know of his opponent. */
function report(c: CareerState, opp: string): TemplateResult[] {
  const athletes = athletesOf(findClub(c.world, opp)!).map(({ athlete }) => athlete.nome);
  const scorer = Competition.scorers(c.comp).find(({ team }) => team === opp);
  const [best] = athletes
    .flatMap((nome) => {
      const { ns = 0, nn = 0 } = c.ath[nome]?.s ?? {};
      return nn >= 2 ? { nome, mean: ns / nn } : [];
    })
    .sort((a, b) => b.mean - a.mean);
  const { captain, morale } = c.clubs[opp]!;
  const coach = Carreira.coachOf(c, opp);
  const out = athletes.filter((nome) => !A.available(c, nome));
  const face = (nome: string) => portraitOf(c, nome, opp);
  const line = (name: string, value: string, picture: TemplateResult, figure = '') =>
    html`<li>
      ${picture}<small>${name}</small>
      <strong><span>${value}</span>${figure ? html`<span> · ${figure}</span>` : nothing}</strong>
    </li>`;
  return [
    scorer && line('Artilheiro', scorer.name, face(scorer.name), String(scorer.goals)),
    best && line('Melhor média', best.nome, face(best.nome), nota(best.mean)),
    captain && line('Capitão', captain, face(captain)),
    line(
      'Técnico',
      coach,
      photo({ id: coach, clubs: [opp], ph: { k: 'coach', abbr: opp, nome: coach } }, 'sm'),
    ),
    line('Moral', Carreira.moraleLabel(morale), moodIc(morale)),
    out.length > 0 && line('Desfalques', out.join(', '), I.medico),
  ].filter((row) => Boolean(row)) as TemplateResult[];
}

const HINTS: Readonly<Record<string, string>> = {
  semMedo: 'Sobe com quem confia no técnico',
  pressionar: 'Laço forte responde; fraco cai',
  estrela: 'Um decide; o resto sente',
  aproveitar: 'Leve e seguro',
};

/** What the user can tell his squad, or how it took what he said. */
function talk(c: CareerState, { preRes }: View, fixture: string): TemplateResult {
  const done = Carreira.preTalkDone(c);
  if (!done)
    return options(
      Carreira.PRETALK.map(([id, label]) => tone(c, id, label)),
      toneButton,
    );
  const label = Carreira.PRETALK.find(([id]) => id === done)?.[1];
  const reactions = preRes?.fixture === fixture ? preRes.reacoes : null;
  return html`<div class="done">
    ${I.check}
    <h3>${label}</h3>
    ${reactions ? reception(reactions) : html`<p class="quiet">Conversa feita</p>`}
  </div>`;
}

function reception(reactions: readonly Carreira.Reaction[]): TemplateResult {
  return html`
    <p class="quiet">${mood(reactions)}</p>
    <p class="reactions">
      ${reactions.map(({ nome, delta }) => {
        const look = delta > 0 ? 'good' : delta < 0 ? 'bad' : 'quiet';
        return html`<span class="badge ${look}">${nome}</span>`;
      })}
    </p>
  `;
}

function tone(c: CareerState, id: string, label: string) {
  const star = id === 'estrela' && Carreira.preTalkStar(c);
  const [up, down] = moved(Carreira.preTalkPreview(c, id));
  return {
    id,
    label: star ? `${label}, ${star.nome.split(' ')[0]}` : label,
    hint: `${HINTS[id]} · ${counted(up, 'sobe', 'sobem')}, ${counted(down, 'cai', 'caem')}`,
  };
}

const toneButton = ({ id }: { id: string }, content: TemplateResult) =>
  html`<button class="row" data-pretalk=${id}>${content}</button>`;
