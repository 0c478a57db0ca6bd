import { Carreira } from '#carreira';
import { store } from '#common';
import * as Competition from '#competition';
import { giveWay } from './otherTab.ts';
import type { Shell } from './shell.ts';

/** What goes on from visit to visit. Each answers whether the device has it as it is now. */
const KEPT = {
  career: ({ career }: Shell): boolean => career === null || Carreira.save(career),
  league: ({ league }: Shell): boolean => league === null || Competition.save('league', league),
};
export type Kept = keyof typeof KEPT;

const FAILED = 'Não deu para salvar';
/** What is said of a device that takes nothing from us, and why. */
export const refusal = () =>
  [FAILED, store.isOpen() ? 'Espaço do aparelho cheio' : 'O navegador bloqueia cookies'] as const;
/** What has gone wrong in a career must not take the place of its last good save. */
const SPOILT = [FAILED, 'Vale o último save desta carreira'] as const;

function tell({ frame, career }: Shell, what: Kept): void {
  const isSpoilt = what === 'career' && !Carreira.isCareer(career);
  const [title, text] = isSpoilt ? SPOILT : refusal();
  frame.notify(title, text);
}

/** Has the device take what has changed. What it refuses goes on in memory, and the user is told once of each. */
export function keep(shell: Shell, what: Kept): boolean {
  if (giveWay(shell, what)) return false;
  const { unsaved } = shell;
  const saved = KEPT[what](shell);
  if (!saved && !unsaved.has(what)) tell(shell, what);
  if (saved) unsaved.delete(what);
  else unsaved.add(what);
  return saved;
}

/** Tries again what the device has refused; there may be room now. */
export function keepRest(shell: Shell): void {
  const refused = [...shell.unsaved];
  const saved = refused.filter((what) => keep(shell, what));
  // Whoever has made room for it wants to know when that wasn't enough.
  for (const what of shell.unsaved) tell(shell, what);
  if (refused.length > 0 && saved.length === refused.length) {
    shell.frame.notify('Tudo salvo', 'O que você jogou está no aparelho');
  }
}
