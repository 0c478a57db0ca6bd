import { type CareerState, Carreira } from '#carreira';
import type { Toast } from '../view.ts';

const TITLES = {
  jogo: 'Dia de jogo',
  fase: 'Rodada jogada',
  mensagem: 'Mensagem na Caixa',
  decisao: 'Decisão pendente',
  demissao: 'Demitido',
  renovacao: 'Renovação de contratos',
  hora: 'Último dia da janela',
  tryout: 'Try-out hoje',
} as const;

export type Stop = ReturnType<typeof Carreira.advanceDay>;

const { lastDay, windowNow } = Carreira.M;

function titleOf(c: CareerState, stop: Stop): string | null {
  if (stop === 'janela') return windowNow(c) ? 'Janela aberta' : 'Janela fechada';
  if (stop === 'mercado') return lastDay(c) ? 'Último dia da janela' : 'Mercado';
  return stop && stop in TITLES ? TITLES[stop as keyof typeof TITLES] : null;
}

/** Tells why the days have stopped; `passed` is what it says when nothing stopped them. */
export function stopToast(c: CareerState, stop: Stop, passed: string): Toast {
  const { hour } = c.market;
  const time = lastDay(c) && hour !== null ? ` · ${hour}h` : '';
  return {
    title: titleOf(c, stop) ?? passed,
    text: Carreira.fmtDate(c.date) + time,
    ...(stop === 'demissao' && { kind: 'bad' }),
  };
}
