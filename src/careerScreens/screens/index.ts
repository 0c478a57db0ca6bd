import type { Screen } from '../screen.ts';
import type { ScreenKey, View } from '../view.ts';
import { hub } from './hub.ts';
import { inbox } from './inbox.ts';

/** Every screen by its key. The hub stands in for one that there isn't. */
export const SCREENS: Readonly<Partial<Record<ScreenKey, Screen>>> = {
  central: hub,
  caixa: inbox,
};

export const screenOf = ({ screen }: View): Screen =>
  (Object.hasOwn(SCREENS, screen) && SCREENS[screen]) || hub;
