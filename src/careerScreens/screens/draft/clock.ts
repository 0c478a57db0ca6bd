import { Carreira } from '#carreira';
import { show } from '../../navigation.ts';
import { save } from '../../saving.ts';
import type { View } from '../../view.ts';
import { isUsersTurn } from './turn.ts';

/** Milliseconds that a computer club takes for its pick. */
const PACE = 1100;
const FAST = 260;

/** Nothing on the page or in the draft holds the picks back. */
function runs({ c, dr, screen, dialog }: View): boolean {
  const { stage, offer } = c.draft;
  return screen === 'draft' && dr?.paused === false && !dialog && stage === 'live' && !offer;
}

/** Has the next club pick after a while, unless one is about to or the user has to do something. */
export function keepTime(view: View): void {
  if (view.waiting || view.sheet || !runs(view) || isUsersTurn(view.c)) return;
  view.later(view.dr!.fast ? FAST : PACE, () => tick(view));
}

/** One pick, or an offer for the user's. */
function tick(view: View): void {
  // What was true when the clock was set may have changed.
  if (!runs(view)) return;
  const { c } = view;
  const event = Carreira.D.cpuOffer(c) ? null : Carreira.draftStep(c);
  save(view);
  if (event?.type !== 'fim') return;
  const own = c.draft.picks.filter(({ club }) => club === c.user);
  view.toast = { title: 'Draft encerrado', text: own.flatMap(({ nome }) => nome ?? []).join(', ') };
  show(view, 'decimo');
}
