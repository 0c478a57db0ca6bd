import { Carreira } from '#carreira';
import { cue } from '../cue.ts';
import { goTo } from '../navigation.ts';
import { save } from '../saving.ts';
import { screenOf } from '../screens/index.ts';
import type { View } from '../view.ts';

/** Tells the user the next thing that he has to know before everything else: one at a time. */
export function announce(view: View): void {
  const { c, screen, dialog, sheet, advancing } = view;
  const [item] = c.show;
  if (view.asked !== screen) view.asked = null;
  if (!item || dialog || sheet || advancing || view.asked || screenOf(view).undisturbed) return;
  Carreira.shown(c, item.id);
  save(view);
  if (item.kind === 'temporada') {
    view.seasonShow = item.season;
    if (screen !== 'temporada') goTo(view, 'temporada');
  } else {
    view.dialog = { kind: 'anuncio', item };
    // What the days have brought, it tells better.
    if (!view.toast?.kind) view.toast = null;
  }
  cue(item.kind === 'transfer' ? 'ok' : item.kind);
}
