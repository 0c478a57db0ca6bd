import { findClub } from '#clubs';
import { generator, hashText } from '#common';
import { quickMatch } from '#competition';
import * as Carreira from './career.ts';
import type { CareerState } from './state/index.ts';

const { A, D, M } = Carreira;

/** Somebody who does in a career whatever comes to his mind. */
export function makePlayer(seed: number) {
  const random = generator(seed);
  const one = <T>(of: readonly T[]): T => of[Math.floor(random() * of.length)]!;
  const some = <T>(of: readonly T[], count: number): T[] => {
    const left = [...of];
    return Array.from({ length: Math.min(count, left.length) }, () =>
      left.splice(Math.floor(random() * left.length), 1),
    ).flat();
  };

  function protect(c: CareerState) {
    const own = D.draftsOf(findClub(c.world, c.user)!).map(({ p }) => p.nome);
    Carreira.draftProtect(c, some(own, D.RULES.protect));
  }
  function draft(c: CareerState) {
    Carreira.draftTrade(c, 1 + Math.floor(random() * 30));
    D.start(c);
    while (c.draft.stage === 'live') {
      if (D.cpuOffer(c)) Carreira.draftAnswer(c, random() < 0.5);
      const event = Carreira.draftStep(c);
      if (!event || !('wait' in event)) continue;
      const legal = D.ranking(c).filter(({ pos }) => D.legal(c, c.user, pos));
      Carreira.draftPick(c, one(legal).nome);
    }
  }
  function play(c: CareerState) {
    const { fixture, opp } = Carreira.nextUserMatch(c)!;
    if (random() < 0.7) Carreira.preTalk(c, one(Carreira.PRETALK)[0]);
    const seed = hashText(`${c.comp.seed}:${fixture.id}:u`);
    const result = quickMatch(Carreira.matchData(c), c.user, opp, { seed });
    Carreira.afterUserMatch(c, fixture.id, result);
  }
  function trade(c: CareerState) {
    const own = M.wcOf(findClub(c.world, c.user)!).map(({ p }) => p.nome);
    for (const n of M.openNegs(c)) {
      if (n.status !== 'answer' || random() < 0.3) continue;
      if (n.dir === 'sell') {
        Carreira.sell(c, n.id, one(['accept', 'decline', 'counter']), n.fee * 1.2);
      } else if (n.stage === 'club') M.offer(c, n.nome, { ...n, fee: n.ask });
      else M.offer(c, n.nome, { salary: n.salary, role: one(['titular', 'rotacao', 'reserva']) });
    }
    const row = one(M.board(c));
    M.observe(c, row.nome);
    const swap = random() < 0.5 ? one(own) : null;
    M.offer(c, row.nome, { fee: row.ask, swap, parcelas: one([1, 2, 3]) });
    if (random() < 0.1) Carreira.releaseInWindow(c, one(own));
    if (random() < 0.1) Carreira.promoteDraft(c, one(Object.keys(c.draft.pool)));
  }

  /** Does what the career waits for, or something that it doesn't. */
  return function act(c: CareerState) {
    for (const { id, options, blocking } of Carreira.openDecisions(c)) {
      if (blocking || random() < 0.7) Carreira.answer(c, id, one(options!).id);
    }
    const { kind, today } = Carreira.nextStop(c);
    if (kind === 'demissao') Carreira.acceptOffer(c, one(c.offers!));
    else if (kind === 'protecao' && D.block(c)) protect(c);
    else if (kind === 'draft' && D.block(c)) draft(c);
    else if (kind === 'decimo') {
      Carreira.draft13(c, one([null, ...D.candidates13(c, c.user)])?.nome);
    } else if (kind === 'jogo' && today) play(c);
    else if (M.windowNow(c)) trade(c);
    const athlete = one(Object.keys(c.ath));
    A.talk(c, athlete, one(A.TONES).id);
    if (random() < 0.2) Carreira.teamTalk(c, one(Carreira.AM.TALKS).id);
    if (random() < 0.05) Carreira.setCaptain(c, athlete);
  };
}
