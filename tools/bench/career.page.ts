/* The career's screens alone, instead of the game. */
import { createCareerScreens } from '#careerScreens';
import { publish } from '#common';

declare global {
  var screens: ReturnType<typeof createCareerScreens>;
}

function setUp(): void {
  // Published before the screens are created, so that a GameShell is already there for them: one
  // without a gestao and with no formations for anybody.
  publish('GameShell', { gestao: () => null, formationsFor: () => ({}) } as never);
  globalThis.screens = createCareerScreens();
  for (const id of ['zt-intro', 'shell']) document.getElementById(id)?.remove();
}

export const PROGRAM = [{ name: 'CarreiraUI', essential: false, setUp }];
