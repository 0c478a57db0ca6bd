import { type ModuleName, type Modules, publish } from '#common';
import { InputManager } from '../match/input/inputManager.ts';
import { setUpMobileUI } from '../match/input/mobileUI.ts';

export interface Part {
  readonly name: ModuleName;
  /** The game can't open without it. */
  readonly essential: boolean;
  setUp(): void;
}

const part = <Name extends ModuleName>(
  name: Name,
  create: () => Modules[Name],
  { essential = false } = {},
): Part => ({ name, essential, setUp: () => publish(name, create()) });

/** The page's modules in the order in which they are set up; one that another takes then stands first. */
export const PROGRAM: readonly Part[] = [
  part('InputManager', () => InputManager),
  part('MobileUI', setUpMobileUI),
];
