import type { Position } from '#clubs';
import type { ScorerTotal } from '#competition';
import { counted, fmtMoney } from '../../base/index.ts';
import { inRound } from '../../core/roundTexts.ts';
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

export const dismissal = (club: string, coach: string): string =>
  `A diretoria do ${club} encerrou o trabalho de ${coach}.`;
/** What his club has come to. */
export function campaign({ pos, group, v, j }: Place): string {
  const where = group ? `${pos}º do grupo ${group}` : `${pos}º`;
  return `O clube é o ${where}, com ${counted(v, 'vitória', 'vitórias')} em ${counted(j, 'jogo', 'jogos')}.`;
}
export const lastLeague = (place: number): string =>
  `O clube terminou a fase regular da última Liga em ${place}º.`;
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
