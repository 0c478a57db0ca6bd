import type { Screen } from '../screen.ts';
import type { ScreenKey, View } from '../view.ts';
import { calendar } from './calendar/calendar.ts';
import { classification } from './classification/classification.ts';
import { board } from './club/board.ts';
import { clubSheet } from './club/clubSheet.ts';
import { finances } from './club/finances.ts';
import { protection } from './draft/protection.ts';
import { draftRoom } from './draft/room.ts';
import { thirteenth } from './draft/thirteenth.ts';
import { hallOfFame } from './history/hallOfFame.ts';
import { seasonEnd } from './history/seasonEnd.ts';
import { hub } from './hub.ts';
import { inbox } from './inbox.ts';
import { market } from './market/market.ts';
import { negotiation } from './market/negotiation.ts';
import { target } from './market/target.ts';
import { matchCentre } from './matchCentre/matchCentre.ts';
import { article } from './newspaper/article.ts';
import { newspaper } from './newspaper/newspaper.ts';
import { preMatch } from './preMatch.ts';
import { profile } from './profile/profile.ts';
import { squadScreen } from './squad.ts';
import { statistics } from './statistics/statistics.ts';
import { training } from './training/training.ts';
import { tryoutScreen } from './tryout/tryout.ts';

type Screens = Partial<Record<ScreenKey, Screen>> & { central: Screen };

/** Every screen by its key. */
export const SCREENS: Readonly<Screens> = {
  central: hub,
  caixa: inbox,
  protecao: protection,
  draft: draftRoom,
  decimo: thirteenth,
  tryout: tryoutScreen,
  prejogo: preMatch,
  partida: matchCentre,
  tabela: classification,
  calendario: calendar,
  financas: finances,
  time: clubSheet,
  clube: board,
  temporada: seasonEnd,
  historia: hallOfFame,
  estatisticas: statistics,
  mercado: market,
  alvo: target,
  negociacao: negotiation,
  noticias: newspaper,
  materia: article,
  elenco: squadScreen,
  perfil: profile,
  treino: training,
};

/** The hub stands in for a screen that there isn't. */
export const drawnKey = ({ screen }: View): ScreenKey =>
  Object.hasOwn(SCREENS, screen) ? screen : 'central';

export const screenOf = (view: View): Screen => SCREENS[drawnKey(view)]!;
