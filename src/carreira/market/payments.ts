import { moveMoney } from '../core/journals.ts';
import type { CareerState } from '../state/index.ts';

/** One club pays another for an athlete. */
export function payClub(c: CareerState, from: string, to: string, value: number, note: string) {
  moveMoney(c, from, -value, 'compra', `Compra · ${note}`);
  moveMoney(c, to, value, 'venda', `Venda · ${note}`);
}

/** Pays an athlete for coming, or for leaving before his contract ends. */
export function payAthlete(
  c: CareerState,
  from: string,
  value: number,
  kind: 'luvas' | 'rescisao',
  nome: string,
) {
  moveMoney(c, from, -value, kind, `${kind === 'luvas' ? 'Luvas' : 'Rescisão'} · ${nome}`);
}
