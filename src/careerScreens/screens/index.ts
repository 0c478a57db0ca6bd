import type { Screen } from '../screen.ts';
import type { ScreenKey, View } from '../view.ts';
import { protection } from './draft/protection.ts';
import { draftRoom } from './draft/room.ts';
import { thirteenth } from './draft/thirteenth.ts';
import { hub } from './hub.ts';
import { inbox } from './inbox.ts';
import { matchCentre } from './matchCentre/matchCentre.ts';
import { preMatch } from './preMatch.ts';
import { profile } from './profile/profile.ts';
import { squadScreen } from './squad.ts';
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
  elenco: squadScreen,
  perfil: profile,
  treino: training,
};

/** The hub stands in for a screen that there isn't. */
export const drawnKey = ({ screen }: View): ScreenKey =>
  Object.hasOwn(SCREENS, screen) ? screen : 'central';

export const screenOf = (view: View): Screen => SCREENS[drawnKey(view)]!;
