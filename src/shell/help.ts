import { holdPresses } from '#look';

const dialog = () => document.querySelector<HTMLDialogElement>('#help-dialog');

export const helpIsOpen = (): boolean => dialog()?.open ?? false;

/** "Como jogar", which is part of the match's page. */
export function openHelp(): void {
  dialog()?.showModal();
  holdPresses();
}

export const closeHelp = (): void => dialog()?.close();
