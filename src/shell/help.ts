const dialog = () => document.querySelector<HTMLDialogElement>('#help-dialog');

export const helpIsOpen = (): boolean => dialog()?.open ?? false;

/** "Como jogar", which is part of the match's page. */
export const openHelp = (): void => dialog()?.showModal();

export const closeHelp = (): void => dialog()?.close();
