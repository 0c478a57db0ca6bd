import type { MatchView, RefusalReason } from '#engine';
import type { CoachAnswer } from './panel.ts';

/** Regulation seconds that are left, or a time of the match. */
export function timeText(seconds: number): string {
  const whole = Math.max(0, Math.round(seconds));
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
}

const REFUSALS: Partial<Record<RefusalReason, string>> = {
  'too-early': 'Trocas a partir de 5:00',
  phase: 'Só no 7 × 7',
  'sub-in-progress': 'Troca em andamento',
  'out-invalid': 'Escolha quem sai',
  'in-invalid': 'Escolha quem entra',
  'window-closed': 'Cartas de 5:00 a 16:59 e de 23:00 a 35:59',
  'card-used': 'Carta já usada',
  'target-required': 'Escolha o alvo',
  'invalid-target': 'Alvo indisponível',
  'set-piece-in-progress': 'Cobrança em andamento',
  'nothing-to-steal': 'Nada para roubar',
  'invalid-joker-choice': 'Escolha no que o Coringa vira',
  'president-used': 'Presidente já cobrou',
  'not-eligible': 'Presidente só no 7 × 7',
  'no-president': 'Sem presidente cadastrado',
  'no-control': 'Só jogando',
  finished: 'Partida encerrada',
  'sem-pedido': 'Pedido encerrado',
  'gk-no-zone': 'O goleiro fica na meta',
  'invalid-zone': 'Zona inválida',
};

/** What cards and presidents hear at a moment that is not theirs. */
const UNTIMELY: ReadonlySet<string> = new Set<RefusalReason>(['window-closed', 'not-eligible']);

/** Cards and presidents may come in these stretches: what holds them up is a kick that waits. */
export const isTimeForSpecials = ({ phase }: Pick<MatchView, 'phase'>): boolean =>
  phase === 'normal1' || phase === 'normal2';

/** Why something can't be done, in the coach's words. */
export function refusalText(reason: string, view: Pick<MatchView, 'phase'>): string {
  const waits = UNTIMELY.has(reason) && isTimeForSpecials(view);
  return REFUSALS[waits ? 'set-piece-in-progress' : (reason as RefusalReason)] ?? 'Agora não';
}

/** What kept an order from having an effect; null when it has one. */
export function failureOf(answer: CoachAnswer, view: Pick<MatchView, 'phase'>): string | null {
  if ('readyIn' in answer) return `Aguarde ${timeText(Number(answer.readyIn))}`;
  // A rotation may be approved when its two can't change any more.
  return 'reason' in answer ? refusalText(String(answer.reason), view) : null;
}
