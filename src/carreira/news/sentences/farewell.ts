import type { Position } from '#clubs';
import { counted } from '../../base/index.ts';
import type { CareerTotals } from '../../state/index.ts';
import { feats } from './gossip.ts';

interface Veteran {
  nome: string;
  pos: Position;
  tot: CareerTotals;
  /** In which he has played. */
  seasons: number;
  /** By name. */
  club: string | null;
}

export const title = (nome: string): string => `${nome} encerra a carreira`;

export const lead = ({ pos, tot, seasons }: Veteran): string =>
  `${counted(tot.j, 'jogo', 'jogos')} e ${feats(pos, tot)} em ${counted(seasons, 'temporada', 'temporadas')}.`;

export const body: readonly ((one: Veteran) => string)[] = [
  ({ nome, pos, club }) =>
    club
      ? `${nome} (${pos}) se despede do ${club} e do futebol: as pernas já não acompanham o jogo, mas os números ficam.`
      : `Sem clube, ${nome} (${pos}) decidiu parar. Os números ficam.`,
  ({ nome, pos, club }) =>
    club
      ? `O ${club} perde um veterano. ${nome} (${pos}) avisou o grupo de que não volta para a próxima temporada.`
      : `O telefone não tocou, e ${nome} (${pos}) resolveu pendurar as chuteiras.`,
  ({ nome, pos, club }) =>
    club
      ? `${nome} (${pos}) pendura as chuteiras no ${club} e abre uma vaga para quem chega.`
      : `Fora dos elencos desde o último contrato, ${nome} (${pos}) anunciou o fim da carreira.`,
  ({ nome, pos, club }) =>
    club
      ? `O último jogo de ${nome} (${pos}) já passou. No ${club}, quem fica herda o armário e a responsabilidade.`
      : `${nome} (${pos}) esperou duas temporadas por um convite. Agora não espera mais.`,
];

export const awards = (won: readonly { title: string; season: number }[]): string =>
  `Na galeria dele: ${won.map(({ title, season }) => `${title} (temporada ${season})`).join(', ')}.`;

export const others = (veterans: readonly Veteran[]): string =>
  `Também na lista de despedidas: ${veterans
    .map(
      ({ nome, club, tot }) =>
        `${nome}${club ? `, do ${club}` : ''} (${counted(tot.j, 'jogo', 'jogos')})`,
    )
    .join('; ')}.`;
