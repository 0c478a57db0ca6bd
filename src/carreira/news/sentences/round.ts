import { counted } from '../../base/index.ts';
import { ofRound } from '../../core/roundTexts.ts';

/** A played game, the home club first. */
export interface Line {
  clubs: readonly string[];
  score: readonly number[];
  /** Kicks, when a shootout decided. */
  shootout: readonly number[] | null;
}
export interface Scorer {
  name: string;
  club: string;
  goals: number;
}

export const title = (label: string, headline: string): string => `${label}: ${headline}`;
export const thrashing = (winner: string): string => `goleada do ${winner}`;
export const leader = (club: string): string => `${club} na ponta`;
export const balanced = 'rodada equilibrada';

export const lead = (games: number, goals: number): string =>
  `${counted(games, 'jogo', 'jogos')}, ${counted(goals, 'gol', 'gols')}.`;

const line = ({ clubs: [home, away], score, shootout }: Line): string =>
  `${home} ${score.join(' × ')} ${away}${shootout ? ` (shootout ${shootout.join(' a ')})` : ''}`;

export const results = (label: string, lines: readonly Line[]): string =>
  `Os resultados ${ofRound(label)}: ${lines.map(line).join('; ')}.`;

/** The first three of a table, and its last. */
export function table(
  top: readonly { club: string; pts: number }[],
  last: { club: string; pts: number },
) {
  const heads = top.map(({ club, pts }, i) => `${i + 1}º ${club} (${pts})`).join(', ');
  return `Na tabela, ${heads}; na outra ponta, ${last.club} soma ${last.pts}.`;
}

const scorer = ({ name, club, goals }: Scorer): string =>
  `${name}, do ${club}, com ${counted(goals, 'gol', 'gols')}`;

export const scorers = (best: readonly Scorer[]): string =>
  `Artilharia: ${best.map(scorer).join('; ')}.`;

export const topScorerPhoto = (name: string): string => `${name} lidera a artilharia`;
