import type { Shell } from './shell.ts';

/** A full device costs a competition its future, not its present; that is told once. */
export function tellUnsaved(shell: Shell, saved: boolean): void {
  if (!saved && !shell.unsaved) {
    shell.frame.notify('Não deu para salvar', 'Espaço do aparelho cheio');
  }
  shell.unsaved = !saved;
}
