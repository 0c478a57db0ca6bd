import { type CareerState, Carreira } from '#carreira';
import { clubLabel } from '#clubs';
import { find } from '#common';
import * as Competition from '#competition';
import { confirmBox } from '../boxes.ts';
import { keep } from '../keep.ts';
import type { Shell } from '../shell.ts';

/** The career to go on with: the one in use, or else one of the first generation. */
export function storedCareer({ app, management }: Shell): CareerState | null {
  const career = Carreira.load();
  // A save that doesn't open is still a career.
  if (career || Carreira.saveSlots().length > 0) return career;
  const old = Competition.load('career');
  return old && Carreira.migrate(old, app.data()!, management);
}

/** Hands a career over to its own screens, which keep it from now on. */
export function enterCareer(shell: Shell, career: CareerState): void {
  // What the device has refused of another one is given up.
  if (career !== shell.career) shell.unsaved.delete('career');
  shell.career = career;
  shell.frame.hide();
  find('CarreiraUI')!.open(career);
}

/** Makes way for another career. Days that the device didn't take are lost with it: `stay` if the user minds. */
export function leaveCareer(shell: Shell, go: () => void, stay: () => void): void {
  if (keep(shell, 'career')) {
    go();
    return;
  }
  const question = {
    title: 'Sair sem salvar?',
    text: `O que você jogou com o ${clubLabel(shell.career!.user)} não está no aparelho e se perde.`,
    ok: 'Sair',
  };
  shell.frame.show('confirm', confirmBox(question, go, stay), stay);
}
