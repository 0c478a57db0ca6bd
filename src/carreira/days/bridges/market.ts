import { transfer as heatRivalry } from '../../ambience/index.ts';
import { counted, fmtDate, fmtMoney } from '../../base/index.ts';
import { addStory, note, outdate, push, show } from '../../core/journals.ts';
import { teamName } from '../../core/readings.ts';
import {
  answerSale,
  type MarketEvent,
  openNegs,
  ROLE,
  RULES,
  release,
  type TransferDeal,
  where,
  windowNow,
} from '../../market/index.ts';
import { transfer as article } from '../../news/index.ts';
import type {
  CareerState,
  MarketNegotiation,
  MarketWindow,
  RolePromise,
} from '../../state/index.ts';
import { tellTogether } from '../tellTogether.ts';

type Event<Type extends MarketEvent['type']> = Extract<MarketEvent, { type: Type }>;

const seasonsOf = (seasons: number): string => counted(seasons, 'temporada', 'temporadas');

/** Tells of a transfer: the league by a story, the user by more when it is his. */
function tellTransfer(c: CareerState, deal: TransferDeal, auto = false) {
  const { nome, from, to, fee, salary, seasons, swap, parcelas } = deal;
  const { user } = c;
  const buyer = teamName(c, to);
  const parts = parcelas > 1 ? ` em ${parcelas} parcelas` : '';
  const pay = fee > 0 ? fmtMoney(fee) + parts : 'sem taxa';
  const length = seasonsOf(seasons);
  const contract = `contrato de ${length}`;
  const more = article(c, deal);
  if (from === null) {
    const why = auto ? ' para completar o elenco' : '';
    const lead = `Atleta livre · ${contract}${why}.`;
    addStory(c, 'transferencia', `${buyer} contrata ${nome}`, lead, [to], more);
  } else {
    const seller = teamName(c, from);
    const back = swap ? ` · ${swap} vai para o ${seller}` : '';
    const title = `${nome} troca o ${seller} pelo ${buyer}`;
    addStory(c, 'transferencia', title, `${pay} · ${contract}${back}.`, [from, to], more);
    heatRivalry(c, from, to);
  }
  const chega = to === user;
  if (!chega && from !== user) return;
  const title = chega ? `${nome} é do ${buyer}` : `${nome} vendido ao ${buyer}`;
  const cause = auto ? ' A vaga estava livre quando a janela fechou.' : '';
  const body = `${pay} · salário de ${fmtMoney(salary)} · ${length}.${cause}`;
  note(c, 'mercado', title, body, { important: true, read: true, alvo: nome });
  show(c, { kind: 'transfer', nome, from, to, fee, salary, seasons, swap, chega, auto });
}

/** "Mercato aberto", but "Janela do meio aberta". */
const windowIs = ({ kind, label }: MarketWindow, state: 'abert' | 'fechad'): string =>
  `${label} ${state}${kind === 'pre' ? 'o' : 'a'}`;

function tellOpening(c: CareerState, window: MarketWindow) {
  const title = windowIs(window, 'abert');
  const until = fmtDate(window.close);
  note(c, 'mercado', title, `Até ${until}.`, { important: true });
  addStory(c, 'mercado', title, `Negociações até ${until}.`, []);
}

function tellClosing(c: CareerState, window: MarketWindow) {
  const title = windowIs(window, 'fechad');
  const moves = c.news.filter(
    ({ kind, date }) => kind === 'transferencia' && date >= window.open,
  ).length;
  const summary = `${counted(moves, 'transferência', 'transferências')} na janela.`;
  outdate(c, (message) => message.title === windowIs(window, 'abert'));
  addStory(c, 'mercado', title, summary, []);
  note(c, 'mercado', title, summary);
}

function tellPromotion(c: CareerState, { club, nome }: Event<'promocao'>) {
  const lead = 'Do Draft para wildcard, para completar o elenco.';
  addStory(c, 'mercado', `${teamName(c, club)} promove ${nome}`, lead, [club]);
  if (club !== c.user) return;
  const body = 'Promovido do Draft para completar o elenco.';
  note(c, 'mercado', `${nome} vira wildcard`, body, { important: true, alvo: nome });
}

/** A message that leads to the talk it is about. */
const tellTalk = (
  c: CareerState,
  { id }: MarketNegotiation,
  title: string,
  body: string,
  important: boolean,
) => push(c, { kind: 'neg', from: 'mercado', neg: id, title, body, important });

/** A talk that is over; whoever has got the athlete meanwhile is why. */
function tellEnd(c: CareerState, neg: MarketNegotiation) {
  const { nome, from, to, last } = neg;
  const club = where(c, nome)?.abbr ?? null;
  const isElsewhere = club !== null && club !== from && club !== to;
  const why = isElsewhere ? `: agora ele é do ${teamName(c, club)}` : '';
  return tellTalk(c, neg, last, `Negociação por ${nome} encerrada${why}.`, false);
}

/** The last day on which the user can answer: talks end with the window. */
function answerBy(c: CareerState, { expires }: MarketNegotiation): string {
  const close = windowNow(c)?.close;
  return fmtDate(close && close < expires! ? close : expires!);
}

function tellBonus(c: CareerState, { bonus }: Event<'bonus'>) {
  const { nome, club, payTo, kind, value } = bonus;
  if (![club, payTo].includes(c.user)) return;
  const body = `${RULES.extras.need} ${kind} pelo ${teamName(c, club)}; pago ao ${teamName(c, payTo)}.`;
  note(c, 'mercado', `Bônus de ${nome}: ${fmtMoney(value)}`, body, { alvo: nome });
}

function tellPromise(c: CareerState, nome: string, promise: RolePromise, kept: boolean) {
  const { role, played, games, club, talk } = promise;
  // He has said how much he plays, and doesn't come with it again on the same day.
  c.amb.minutes[nome] = c.date;
  const account = `Prometido ${ROLE[role].toLowerCase()}; jogou ${played} de ${games} jogos.`;
  if (kept) {
    note(c, 'vestiario', `${nome} sente que a promessa foi cumprida`, account, { alvo: nome });
    return;
  }
  const body = `${account} Moral e laço caem.`;
  note(c, 'vestiario', `${nome} cobra a promessa`, body, { important: true, alvo: nome });
  const what = talk ? 'mais minutos' : 'papel na contratação';
  const lead = `Promessa de ${what} não foi cumprida.`;
  addStory(c, 'vestiario', `${nome} insatisfeito no ${teamName(c, club)}`, lead, [club]);
}

function tellRumour(c: CareerState, { club, nome, from }: Event<'boato'>) {
  const lead = `Atleta do ${teamName(c, from)} · interesse para a próxima janela.`;
  addStory(c, 'boato', `${teamName(c, club)} observa ${nome}`, lead, [club, from]);
}

function tell(c: CareerState, event: MarketEvent) {
  switch (event.type) {
    case 'abertura':
      return tellOpening(c, event.window);
    case 'fechamento':
      return tellClosing(c, event.window);
    case 'transfer':
      return tellTransfer(c, event.deal, event.auto);
    case 'promocao':
      return tellPromotion(c, event);
    case 'oferta': {
      const { neg } = event;
      const { nome, to, fee, swap } = neg;
      const exchange = swap ? ` e ${swap} na troca` : '';
      const body = `Oferece ${fmtMoney(fee)}${exchange}. Vale até ${answerBy(c, neg)}.`;
      return tellTalk(c, neg, `${teamName(c, to)} quer ${nome}`, body, true);
    }
    case 'resposta': {
      const { neg } = event;
      // Another deal of that day has made it void.
      if (neg.status === 'dead') return tellEnd(c, neg);
      const body = `Negociação por ${neg.nome} · vale até ${answerBy(c, neg)}.`;
      return tellTalk(c, neg, neg.last, body, true);
    }
    case 'recusa':
    case 'encerrada':
    case 'expirou':
      return tellEnd(c, event.neg);
    case 'bonus':
      return tellBonus(c, event);
    case 'promessa-ok':
    case 'promessa-quebrada':
      return tellPromise(c, event.nome, event.pr, event.type === 'promessa-ok');
    case 'boato':
      return tellRumour(c, event);
    case 'parcela':
      return;
  }
}

const talkIn = (event: MarketEvent): MarketNegotiation | undefined =>
  'neg' in event ? event.neg : undefined;

/** Turns what happened on the market into messages and stories; of each talk, only where it stands now. */
export function tellMarket(c: CareerState, events: readonly MarketEvent[]) {
  const isOthers = (event: MarketEvent): event is Event<'promocao'> =>
    event.type === 'promocao' && event.club !== c.user;
  const promoted = events.filter(isOthers);
  const together = promoted.length > 1;
  if (together) {
    const title = `${promoted.length} atletas do Draft viram wildcards`;
    tellTogether(c, title, 'Os clubes completam os elencos com quem já estava neles.', promoted);
  }
  for (const [i, event] of events.entries()) {
    const talk = talkIn(event);
    const isOld = talk && events.slice(i + 1).some((later) => talkIn(later) === talk);
    if (!isOld && !(together && isOthers(event))) tell(c, event);
  }
}

/** Tells which of these talks have lost the athlete whom the user offered in exchange. */
function tellLost(c: CareerState, talks: readonly MarketNegotiation[]) {
  for (const talk of talks) if (talk.dir === 'buy' && talk.status === 'dead') tellEnd(c, talk);
}

/** The user answers a bid for one of his athletes. */
export function sell(
  c: CareerState,
  id: string,
  act: string,
  fee?: number,
): ReturnType<typeof answerSale> {
  const talks = openNegs(c);
  const result = answerSale(c, id, act, fee);
  if (!('nome' in result)) return result;
  tellTransfer(c, result);
  tellLost(c, talks);
  return result;
}

/** The user ends the contract of one of his wildcards. */
export function releaseInWindow(c: CareerState, nome: string): ReturnType<typeof release> {
  const talks = openNegs(c);
  const result = release(c, nome);
  if (!result.ok) return result;
  const cost = result.cost > 0 ? `de ${fmtMoney(result.cost)}` : 'sem custo';
  const lead = `Rescisão ${cost}; atleta livre no mercado.`;
  addStory(c, 'mercado', `${nome} deixa o ${teamName(c, c.user)}`, lead, [c.user]);
  tellLost(c, talks);
  return result;
}
