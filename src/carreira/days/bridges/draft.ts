import { clubLabel } from '#clubs';
import { expectations } from '../../ambience/index.ts';
import { counted, fmtDate, fmtMoney } from '../../base/index.ts';
import { addStory, moveMoney, note } from '../../core/journals.ts';
import { teamName } from '../../core/readings.ts';
import {
  answerOffer,
  type DraftEvent,
  draftDate,
  pick,
  promote,
  protect,
  RULES,
  ranking,
  step,
  thirteenth,
  tradeUp,
} from '../../draft/index.ts';
import { seasonGuide } from '../../news/index.ts';
import type { CareerState, PickedAthlete } from '../../state/index.ts';
import { publish } from '../publish.ts';
import { openTryout } from './tryout.ts';

/** Places that a pick comes earlier than expected when it is a surprise. */
const SURPRISE = 8;

export function draftProtect(c: CareerState, names: readonly string[]): ReturnType<typeof protect> {
  const result = protect(c, names);
  if (!result.ok) return result;
  const lead = `Cada clube manteve ${RULES.protect}; o pool ganha também ${RULES.generated} atletas novos.`;
  addStory(c, 'draft', `Proteção: ${result.cut} draftados vão ao Draft`, lead, []);

  const day = fmtDate(draftDate(c));
  const prospects = ranking(c).flatMap(({ nome, pos, gen, perfil }) =>
    gen && perfil ? { nome, pos, perfil } : [],
  );
  const [promise] = prospects.sort((a, b) => b.perfil.pot - a.perfil.pot);
  if (promise) {
    const { nome, pos, perfil } = promise;
    const title = `Promessa de ${perfil.idade} anos chama atenção antes do Draft`;
    const about = `${nome}, ${pos}, chega ao Draft de ${day} entre os mais comentados.`;
    addStory(c, 'draft', title, about, []);
  }
  const kept = result.protegidos.join(', ');
  const stay = result.protegidos.length === 1 ? 'fica' : 'ficam';
  const body = `${kept} ${stay} no ${teamName(c, c.user)}. Draft em ${day}.`;
  note(c, 'diretoria', 'Draftados protegidos', body);
  openTryout(c);
  return result;
}

/** Of all picks, only the user's and the first one are news. */
function tellPick(c: CareerState, { n, round, club, nome, pos, from, gen, rank }: PickedAthlete) {
  const name = teamName(c, club);
  const past = from ? ` · ex-${teamName(c, from)}` : '';
  const origin = gen ? ' · prospect' : past;
  if (club !== c.user) {
    const title = `${name} faz a primeira escolha do Draft: ${nome}`;
    if (n === 1) addStory(c, 'draft', title, `${pos}${origin}.`, [club]);
    return;
  }
  const surprise = n !== null && rank - n >= SURPRISE;
  const title = surprise
    ? `${name} surpreende no Draft e seleciona ${nome}`
    : `${name} escolhe ${nome} no Draft`;
  const turn = n === null ? 'Vaga completada no fim' : `Escolha ${n} · rodada ${round}`;
  addStory(c, 'draft', title, `${turn} · ${pos}${origin}.`, [club]);
}

/** Moves the draft on by one pick and tells what is news. */
export function draftStep(c: CareerState): DraftEvent | null {
  const event = step(c);
  if (event?.type === 'pick') tellPick(c, event.pick);
  if (event?.type !== 'fim') return event;
  for (const last of event.events) if (last.type === 'pick') tellPick(c, last.pick);
  const count = c.draft.picks.filter(({ nome }) => nome !== null).length;
  addStory(
    c,
    'draft',
    'Draft encerrado',
    `${count} atletas escolhidos; o resto fica livre para o 13º.`,
    [],
  );
  return event;
}

export function draftPick(c: CareerState, nome: string): ReturnType<typeof pick> {
  const result = pick(c, nome);
  if (result.ok) tellPick(c, result.pick);
  return result;
}

/** A club pays for the pick that it gets, and the other gets its own for it. */
function payPick(
  c: CareerState,
  buyer: string,
  seller: string,
  price: number,
  picks: [number, number],
) {
  const [bought, given] = picks;
  moveMoney(c, buyer, -price, 'compra', `Troca de pick · #${bought}`);
  moveMoney(c, seller, price, 'venda', `Troca de pick · #${given}`);
}

/** The user moves up in the order of the draft. */
export function draftTrade(c: CareerState, n: number): ReturnType<typeof tradeUp> {
  const result = tradeUp(c, n);
  if (!result.ok) return result;
  const { price, other, give, get } = result;
  const { user } = c;
  payPick(c, user, other, price, [get, give]);
  const lead = `Fica com a escolha ${get} do ${teamName(c, other)}, que leva a ${give} e ${fmtMoney(price)}.`;
  addStory(c, 'draft', `${teamName(c, user)} sobe no Draft`, lead, [user, other]);
  return result;
}

/** The user answers a club that wants to move up past him. */
export function draftAnswer(c: CareerState, accept: boolean): ReturnType<typeof answerOffer> {
  const result = answerOffer(c, accept);
  if (!result || !('accepted' in result) || !result.accepted) return result;
  const { club, mine, theirs, money } = result.offer;
  const { user } = c;
  payPick(c, club, user, money, [mine, theirs]);
  const [buyer, own] = [teamName(c, club), teamName(c, user)];
  const lead = `Compra a escolha ${mine} do ${own} por ${fmtMoney(money)}; o ${own} fica com a ${theirs}.`;
  addStory(c, 'draft', `${buyer} sobe no Draft`, lead, [club, user]);
  return result;
}

/** The clubs name their thirteenth men; their squads are complete then, and the press can judge them. */
export function draft13(c: CareerState, nome?: string | null): ReturnType<typeof thirteenth> {
  const result = thirteenth(c, nome);
  if (!result.ok) return result;
  const { events } = result;
  const lead = `${events.map((one) => `${clubLabel(one.club)}: ${one.nome}`).join(' · ')}.`;
  if (events.length > 0) addStory(c, 'draft', '13º jogador definido nos clubes', lead, []);
  const own = events.find(({ club }) => club === c.user);
  if (own) {
    const { reg, po } = RULES.thirteenth;
    const body = `Joga até ${reg} jogos no turno e ${po} no playoff por edição.`;
    note(c, 'diretoria', `${own.nome} é o 13º`, body, { alvo: own.nome });
  }
  publish(c, seasonGuide(c, expectations(c)));
  return result;
}

/** The user makes a wildcard of somebody whom nobody drafted. */
export function promoteDraft(
  c: CareerState,
  nome: string,
  seasons?: number,
): ReturnType<typeof promote> {
  const result = promote(c, nome, seasons);
  if (!result.ok) return result;
  const length = counted(result.seasons, 'temporada', 'temporadas');
  const lead = `Draftado livre; salário zero na primeira temporada, contrato de ${length}.`;
  addStory(c, 'mercado', `${teamName(c, c.user)} promove ${nome} a wildcard`, lead, [c.user]);
  return result;
}
