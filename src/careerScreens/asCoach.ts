import type { View } from './view.ts';

/** What a user does to his club, which whoever has been dismissed has lost. */
export const asCoach =
  <Rest extends unknown[]>(act: (view: View, ...rest: Rest) => void) =>
  (view: View, ...rest: Rest): void => {
    if (view.c.phase === 'fired') view.toast = { title: 'Sem clube' };
    else act(view, ...rest);
  };
