const dialog = () => document.querySelector<HTMLDialogElement>('#help-dialog');

export const helpIsOpen = (): boolean => dialog()?.open ?? false;

/** "Como jogar", which is part of the match's page. */
export function openHelp(): void {
  dialog()?.querySelector('#btn-close-help')?.addEventListener('click', closeHelp);
  dialog()?.showModal();
}

export const closeHelp = (): void => dialog()?.close();
