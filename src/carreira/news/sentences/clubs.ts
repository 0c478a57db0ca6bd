import type { Position } from '#clubs';
import type { ScorerTotal } from '#competition';
import { counted, decimal, fmtMoney } from '../../base/index.ts';
import { inRound } from '../../core/roundTexts.ts';
import type { CareerTotals } from '../../state/index.ts';
import type { Place } from '../places.ts';

interface Signing {
  nome: string;
  pos?: Position;
  /** By name; the seller is missing when he was free. */
  buyer: string;
  seller: string | null;
  fee: number;
  parcelas: number;
  salary: number;
}
export function transfer({ nome, pos, buyer, seller, fee, parcelas, salary }: Signing): string {
  const who = pos ? `${nome} (${pos})` : nome;
  const origin = seller ? `, vindo do ${seller}` : '';
  const paid = fee > 0 ? fmtMoney(fee) : 'sem taxa';
  const parts = parcelas > 1 ? ` em ${parcelas} parcelas` : '';
  return `${who} assina com o ${buyer}${origin}. Taxa: ${paid}${parts}; salário de ${fmtMoney(salary)}.`;
}
export function career({ j, g }: CareerTotals, mean: number | null): string {
  const [games, goals] = [counted(j, 'jogo', 'jogos'), counted(g, 'gol', 'gols')];
  if (mean === null) return `Na carreira, ${games} e ${goals}.`;
  return `Na carreira, ${games}, ${goals} e média ${decimal(mean)}.`;
}
export const exchange = (nome: string): string => `${nome} faz o caminho inverso na troca.`;

/** `grade` is its label, `back` the day on which he returns. */
export function injury(
  nome: string,
  { grade, back, days }: { grade: string; back: string; days: number },
  label?: string,
): string {
  const where = label ? ` ${inRound(label)}` : '';
  return `${nome} sofreu ${grade.toLowerCase()}${where} e deve voltar em ${back}, depois de ${counted(days, 'dia', 'dias')}.`;
}
export const condition = (percent: number): string => `Condição no momento da lesão: ${percent}%.`;

export function dismissal(club: string, coach: string, place: Place | null): string {
  const over = `A diretoria do ${club} encerrou o trabalho de ${coach}.`;
  if (!place || place.j === 0) return over;
  const { pos, v, j } = place;
  return `${over} O clube é o ${pos}º, com ${counted(v, 'vitória', 'vitórias')} em ${counted(j, 'jogo', 'jogos')}.`;
}
export const successor = (coach: string): string => `${coach} assume o comando.`;

export const champion = (
  club: string,
  { name, season }: { name: string; season: number },
  runnerUp: string,
): string =>
  `O ${club} é campeão da ${name} da temporada ${season}, com vitória na final sobre o ${runnerUp}.`;
/** For whoever has won an edition before; `won` ends with this one. */
export function titles(
  club: string,
  { name, season }: { name: string; season: number },
  won: readonly { season: number }[],
): string {
  const inARow = won.toReversed().filter((past, i) => past.season === season - i).length;
  const when =
    inARow > 1 ? `o ${inARow}º seguido` : `o primeiro desde a temporada ${won.at(-2)!.season}`;
  return `É o ${won.length}º título do ${club} na ${name}, ${when}.`;
}
export function scorers(best: readonly ScorerTotal[]): string {
  const who = best.length === 1 ? 'Artilheiro' : 'Artilheiros';
  return `${who} do campeão: ${best.map(({ name, goals }) => `${name} (${goals})`).join(', ')}.`;
}
/** Where nobody knows who presides. */
export const PRESIDENCY = 'Presidência';
export const presidentPhoto = (president: string, club: string): string =>
  `${president}, do ${club}`;
