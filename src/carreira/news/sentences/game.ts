import type { MatchPhoto, PlayoffStage } from '#competition';
import { PHASE_BOUNDARIES } from '#engine';
import { counted, decimal } from '../../base/index.ts';
import { inRound } from '../../core/roundTexts.ts';
import type { Place } from '../places.ts';

/** A game as its story tells it: clubs by name, the winner's goals first. */
export interface Told {
  winner: string;
  loser: string;
  score: readonly number[];
  /** Kicks, when a shootout decided. */
  shootout: readonly number[] | null;
  /** Of its round. */
  label: string;
}
/** Goals of one person. */
export interface Scorer {
  name: string;
  /** What makes him no scorer of the club. */
  note: string | null;
  points: number;
}

/** "3 a 2". */
const spoken = (score: readonly number[]): string => score.join(' a ');

export const title = ({ winner, loser, score, shootout }: Told): string =>
  `${winner} vence o ${loser} ${shootout ? 'no shootout' : `por ${spoken(score)}`}`;

export function lead({ score, shootout, label }: Told, best?: Scorer): string {
  const how = shootout
    ? `${spoken(score)} no tempo, ${spoken(shootout)} no shootout`
    : 'decidido no Match Ball';
  if (!best) return `${label}: ${how}.`;
  const times = best.points === 1 ? 'uma vez' : `${best.points} vezes`;
  return `${label}: ${how}. ${best.name} marcou ${times}.`;
}

export function decided({ winner, loser, score, shootout, label }: Told): string {
  const won = shootout
    ? `Depois do empate em ${spoken(score)}, o ${winner} levou a melhor no shootout contra o ${loser}`
    : `O ${winner} venceu o ${loser} por ${spoken(score)}`;
  return `${won} ${inRound(label)}.`;
}

const listed = (scorers: readonly Scorer[]): string =>
  scorers
    .map(({ name, note, points }) => {
      const who = note ? `${name} (${note})` : name;
      return points === 1 ? who : `${who} (${points})`;
    })
    .join(', ');

/** Follows on how the game was decided. */
export function goals(
  { winner, loser }: Told,
  winners: readonly Scorer[],
  losers: readonly Scorer[],
): string {
  const own = winners.length > 0 ? ` Gols do ${winner}: ${listed(winners)}.` : '';
  return losers.length > 0 ? `${own} Do ${loser}: ${listed(losers)}.` : own;
}

export function places({ winner, loser }: Told, up: Place, down: Place): string {
  const points = counted(up.pts, 'ponto', 'pontos');
  const group = up.group ? ` do grupo ${up.group}` : '';
  return `Com o resultado, o ${winner} chega a ${points} e ocupa o ${up.pos}º lugar${group}; o ${loser} fica em ${down.pos}º, com ${down.pts}.`;
}

/** Its clubs wonder where their points are. */
export const CHALLENGER =
  'Era o Challenger da rodada, que não vale pontos: o grupo que vencer mais deles classifica quatro clubes, e o outro, três.';

export const stage: Readonly<Record<PlayoffStage, (told: Told) => string>> = {
  qf: ({ winner, loser }) => `O ${winner} avança às semifinais; o ${loser} está eliminado.`,
  sf: ({ winner, loser }) => `O ${winner} vai à final; o ${loser} se despede na semifinal.`,
  final: ({ winner }) => `Com a vitória na final, o ${winner} fica com o título.`,
};

export const winningRun = (club: string, games: number): string =>
  `É a ${games}ª vitória seguida do ${club}.`;
export const losingRun = (club: string, games: number): string =>
  `O ${club} chega a ${games} derrotas seguidas.`;

export const best = (nome: string, club: string, nota: number): string =>
  `Melhor em campo: ${nome}, do ${club}, com nota ${decimal(nota)}.`;

/** Of regular time. */
const LAST_MINUTE = PHASE_BOUNDARIES.END / 60;

export function goalPhoto({ scorer, how, clock }: MatchPhoto, club: string): string {
  const minute = Math.min(LAST_MINUTE, Math.floor(clock / 60) + 1);
  const when = minute === 1 ? 'no 1º min' : `aos ${minute} min`;
  const goal = `para o gol do ${club} ${when}`;
  if (!scorer) return `Finalização ${goal}`;
  return how === 'presidente'
    ? `O presidente ${scorer} bate ${goal}`
    : `${scorer} finaliza ${goal}`;
}

export const finalPhoto = ({ winner, loser, score }: Told): string =>
  `Fim de jogo na arena: ${winner} ${score.join(' × ')} ${loser}`;

export const scorerPhoto = (nome: string, club: string): string => `${nome}, do ${club}`;

export const presidentPhoto = (nome: string, club: string): string =>
  `${nome}, presidente do ${club}, marcou na partida`;
