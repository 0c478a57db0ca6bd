import type { Position } from '#clubs';
import { counted, decimal } from '../../base/index.ts';
import type { CareerTotals } from '../../state/index.ts';

/** What an athlete is measured by: keepers save, others score. */
const feats = (pos: Position, { g, def }: CareerTotals): string =>
  pos === 'GOL' ? counted(def, 'defesa', 'defesas') : counted(g, 'gol', 'gols');

/** What an athlete has done so far and, where it matters, his mean rating. */
export function career(pos: Position, totals: CareerTotals, mean: number | null = null): string {
  if (totals.j === 0) return 'Ainda não estreou nesta carreira.';
  const games = counted(totals.j, 'jogo', 'jogos');
  if (mean === null) return `Na carreira, ${games} e ${feats(pos, totals)}.`;
  return `Na carreira, ${games}, ${feats(pos, totals)} e média ${decimal(mean)}.`;
}
