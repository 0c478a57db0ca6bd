import { Carreira } from '#carreira';
import type { Shell } from '../shell.ts';
import { enterCareer } from './inUse.ts';
import { pickCareerClub } from './newCareer.ts';
import { openSaves } from './saves.ts';

/** Goes on with the user's career, or has him choose a club for a new one. */
export function openCareer(shell: Shell, menu: () => void): void {
  if (shell.career) enterCareer(shell, shell.career);
  // The one in use is damaged: others may not be.
  else if (Carreira.saveSlots().length > 0) openSaves(shell, menu);
  else pickCareerClub(shell, menu);
}
