import { expect, test } from 'vitest';
import { quickMatch } from '#competition';
import { people, register } from '../career.fixture.ts';
import * as Carreira from '../career.ts';
import type { CareerState } from '../state/index.ts';

const { advance, D, nextStop } = Carreira;

/** Does only what the career can't go on without. */
function act(c: CareerState) {
  for (const { id, options } of Carreira.pendingDecisions(c))
    Carreira.answer(c, id, options![0]!.id);
  const { kind, draft, today } = nextStop(c);
  if (kind === 'protecao' && draft) Carreira.draftProtect(c, D.suggest(c, c.user));
  else if (kind === 'decimo') Carreira.draft13(c);
  else if (kind === 'draft' && draft) {
    D.start(c);
    for (let event = Carreira.draftStep(c); event?.type !== 'fim'; event = Carreira.draftStep(c)) {
      if (event && 'wait' in event)
        Carreira.draftPick(c, D.ranking(c).find(({ pos }) => D.legal(c, c.user, pos))!.nome);
    }
  } else if (kind === 'jogo' && today) {
    const { fixture, opp } = Carreira.nextUserMatch(c)!;
    const result = quickMatch(Carreira.matchData(c), c.user, opp, { seed: 1 });
    Carreira.afterUserMatch(c, fixture.id, result);
  }
}

test('the first season brings everything on its day, and the second begins with its renewals', () => {
  const c = Carreira.create(register, people, { user: 'OKR', seed: 12 });
  const stops: string[] = [];
  for (let stop: string | null = null; stop !== 'renovacao'; ) {
    act(c);
    c.board.patience = 60;
    const { label } = nextStop(c);
    stop = advance(c).stop;
    // Only what the calendar brings, not what others want from the user.
    if (stop !== 'hora' && stop !== 'mensagem') stops.push(`${c.date} ${stop} (${label})`);
  }
  expect(stops).toMatchInlineSnapshot(`
    [
      "2026-01-30 janela (Mercato abre · Sex 30)",
      "2026-02-02 tryout (Try-out · Seg 2)",
      "2026-02-06 tryout (Simular o Try-out)",
      "2026-02-10 mercado (Simular o Try-out)",
      "2026-02-10 janela (Fechar a janela)",
      "2026-02-11 draft (Draft · Qua 11)",
      "2026-02-11 draft (Escolha o 13º)",
      "2026-02-16 jogo (Jogo · Seg 16)",
      "2026-02-23 jogo (Jogo · Seg 23)",
      "2026-03-02 jogo (Jogo · Seg 2)",
      "2026-03-09 jogo (Jogo · Seg 9)",
      "2026-03-16 jogo (Jogo · Seg 16)",
      "2026-03-23 jogo (Jogo · Seg 23)",
      "2026-03-30 jogo (Jogo · Seg 30)",
      "2026-04-06 jogo (Jogo · Seg 6)",
      "2026-04-13 jogo (Jogo · Seg 13)",
      "2026-04-20 fase (Rodada · Seg 20)",
      "2026-04-27 jogo (Jogo · Seg 27)",
      "2026-05-04 jogo (Jogo · Seg 4)",
      "2026-05-04 decisao (Responda antes)",
      "2026-05-05 janela (Janela do meio abre · Ter 5)",
      "2026-05-11 mercado (Último dia · Seg 11)",
      "2026-05-11 janela (Fechar a janela)",
      "2026-05-18 jogo (Jogo · Seg 18)",
      "2026-05-25 jogo (Jogo · Seg 25)",
      "2026-06-01 jogo (Jogo · Seg 1)",
      "2026-06-08 jogo (Jogo · Seg 8)",
      "2026-06-15 jogo (Jogo · Seg 15)",
      "2026-06-22 fase (Rodada · Seg 22)",
      "2026-06-29 jogo (Jogo · Seg 29)",
      "2026-07-06 jogo (Jogo · Seg 6)",
      "2027-01-20 renovacao (Renovação · Qua 20)",
    ]
  `);
  // The coach speaks to them "antes do primeiro treino".
  expect(Object.values(c.ath).filter(({ tr }) => tr && tr > '2026-07-06')).toEqual([]);
  // However many athletes have earned a trait, an edition's end tells it once.
  const traits = c.news.filter(({ kind }) => kind === 'traco').map(({ date }) => date);
  expect(traits).toEqual(['2026-07-06', '2026-05-04']);
  const asked = Carreira.openDecisions(c).filter(({ date }) => date === c.date);
  expect(asked.map(({ def }) => def)).toEqual(
    expect.arrayContaining(['kickoff', 'ivDiretoria', 'ivImprensa', 'renewal']),
  );
});
