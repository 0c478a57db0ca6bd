import { RENDER_BACKEND, VelboDebug } from '#arena';
import { VelboAudio } from '#audio';
import { TolvarBroadcast, TolvarDirector } from '#broadcast';
import { createCareerScreens } from '#careerScreens';
import { type ModuleName, type Modules, publish } from '#common';
import { AthleteCard, CoachPanel, createVelboApp, InputManager, setUpMobileUI } from '#match';
import { createGameShell, TeamSelect } from '#shell';

export interface Entry {
  readonly name: ModuleName;
  /** The game can't open without it. */
  readonly essential: boolean;
  setUp(): void;
}

const entry = <Name extends ModuleName>(
  name: Name,
  create: () => Modules[Name],
  { essential = false } = {},
): Entry => ({ name, essential, setUp: () => publish(name, create()) });

const host = (id: string): HTMLElement => document.getElementById(id)!;

/** The page's modules in the order in which they are set up; one that another takes then stands first. */
export const PROGRAM: readonly Entry[] = [
  entry('RENDER_BACKEND', () => RENDER_BACKEND),
  entry('VelboDebug', () => new VelboDebug()),
  entry('VelboAudio', () => new VelboAudio()),
  entry('InputManager', () => InputManager),
  entry('MobileUI', setUpMobileUI),
  entry('AthleteCard', () => AthleteCard),
  entry('CoachPanel', () => new CoachPanel()),
  entry('TeamSelect', () => TeamSelect),
  entry('TolvarDirector', () => TolvarDirector),
  entry('TolvarBroadcast', () => TolvarBroadcast),
  entry('VelboApp', () => createVelboApp(host('match')), { essential: true }),
  entry('CarreiraUI', createCareerScreens),
  entry('GameShell', () => createGameShell(host('shell')), { essential: true }),
];
