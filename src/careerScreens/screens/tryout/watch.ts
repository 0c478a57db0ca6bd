import { Carreira } from '#carreira';
import { find } from '#common';
import { save } from '../../saving.ts';
import type { View } from '../../view.ts';
import { resultText } from './games.ts';

/** Plays a game of the try-out in the arena: whoever the user sees there, he knows. */
export function watch(view: View, id: string): void {
  const { c } = view;
  const tryout = Carreira.TR.of(c);
  const game = tryout?.skipped ? null : tryout?.games.find((one) => one.id === id);
  const data = Carreira.tryoutWatchData(c, id);
  if (!game || game.result || !data) return;
  view.close();
  find('GameShell')!.tryoutMatch({
    id,
    data,
    label: `Try-out · Time ${game.home} × Time ${game.away}`,
    onResult(result) {
      // These games leave no photos.
      delete result.shots;
      Carreira.tryoutArena(c, id, result);
      save(view);
    },
    onDone() {
      if (game.result) view.toast = { title: 'Try-out', text: resultText(game), kind: 'good' };
      view.open('tryout');
    },
    onQuit: () => view.open('tryout'),
  });
}
