import { minutesComplaints } from '../../ambience/index.ts';
import { moveBond } from '../../athletes/bond.ts';
import { playerOf } from '../../athletes/index.ts';
import { ownMorale } from '../../athletes/morale.ts';
import { isWildcard } from '../../athletes/wildcards.ts';
import { addStory } from '../../core/journals.ts';
import { teamName } from '../../core/readings.ts';
import { list } from '../../market/index.ts';
import { facePh } from '../../news/index.ts';
import type { CareerState } from '../../state/index.ts';
import { decide } from './decisions.ts';

/** An athlete who never plays may want to talk about it; answers the message's id. */
export function minutesCheck(c: CareerState): string | null {
  if (c.fired) return null;
  const [first] = minutesComplaints(c);
  if (!first) return null;
  const wc = isWildcard(playerOf(c, first.nome)!.p) && !(first.nome in c.market.listed);
  const key = `min:${first.nome}:${c.date}`;
  return decide(c, 'minutos', { ...first, wc }, { from: 'vestiario', key, blocking: false });
}

/** What each answer does to his morale and to his bond with the coach. */
const ANSWERS: Readonly<Record<string, { why: string; morale: number; bond: number }>> = {
  promise: { why: 'promessa', morale: 3, bond: 0 },
  explain: { why: 'explicou', morale: -2, bond: 2 },
  train: { why: 'cobrou', morale: -4, bond: -3 },
  patience: { why: 'paciencia', morale: -1, bond: 1 },
  list: { why: 'liberou', morale: -3, bond: -5 },
};

export function answerMinutes(c: CareerState, nome: string, option: string) {
  const record = c.ath[nome];
  const said = ANSWERS[option];
  if (!record || !said) return;
  ownMorale(c, record, said.morale, `conversa:${said.why}`);
  moveBond(record, said.bond);
  const { user, date } = c;
  if (option === 'promise') {
    const begin = { club: user, since: date, games: 0, played: 0 };
    c.market.promises[nome] = { role: 'rotacao', ...begin, talk: true };
  }
  if (option !== 'list') return;
  list(c, nome, true);
  const ph = facePh(c, nome);
  addStory(
    c,
    'vestiario',
    `${nome} é colocado à venda no ${teamName(c, user)}`,
    'Pediu minutos e o técnico abriu a porta para negociar.',
    [user],
    { sec: 'bastidores', cap: nome, ...(ph && { ph }) },
  );
}
