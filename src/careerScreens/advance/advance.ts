import { type CareerState, Carreira } from '#carreira';
import { counted } from '#common';
import { cue } from '../cue.ts';
import { goTo, show } from '../navigation.ts';
import { save } from '../saving.ts';
import type { Actions } from '../screen.ts';
import { screenOf } from '../screens/index.ts';
import type { Toast, View } from '../view.ts';
import { simulation } from './formations.ts';
import { playToday } from './match.ts';
import { type Stop, stopToast } from './stopToast.ts';

/** Milliseconds in which the button shows that it was pressed, before the days pass. */
const SHOW_PRESS = 30;

/** Leads to the draft where it holds the days; answers whether it does. */
function openDraft(view: View): boolean {
  const block = Carreira.D.block(view.c);
  if (!block) return false;
  show(view, block.kind);
  view.toast = null;
  return true;
}

/** What the top bar's button does: whatever brings the career forward. */
function go(view: View, _: string, button: HTMLElement): void {
  if (view.advancing) return;
  const { c, screen } = view;
  const { kind, label, blocked, draft, today } = Carreira.nextStop(c);
  // Until that is done it leads nowhere else, and the keys are needed there.
  if (blocked) button.blur();
  if (draft) {
    openDraft(view);
    if (view.screen === screen) view.toast = { title: label, text: 'Antes de avançar' };
  } else if (blocked) {
    view.msg = Carreira.pendingDecisions(c)[0]!.id;
    show(view, 'caixa');
    view.toast = { title: 'Decisão pendente', text: 'Responda antes de avançar' };
  } else if (kind === 'jogo' && today) {
    if (Carreira.preTalkDone(c) || view.screen === 'prejogo') playToday(view, 'play');
    else goTo(view, 'prejogo');
  } else {
    view.advancing = true;
    cue('dia');
    view.later(SHOW_PRESS, () => {
      view.advancing = false;
      passDays(view);
    });
  }
}

/** Somebody on the market has answered the user or bids, and doesn't wait for ever. */
const awaitsUser = (c: CareerState): boolean =>
  Carreira.M.openNegs(c).some(({ status, expires }) => status === 'answer' && expires !== null);

/** Leads to what stopped the days, where it has a screen of its own; answers whether it has. */
function openStop(view: View, stop: Stop): boolean {
  if (stop === 'draft') return openDraft(view);
  // The hub leads to both, and behind the games an answer would be missed.
  if (stop !== 'tryout' || awaitsUser(view.c)) return false;
  const games = Carreira.TR.today(view.c).length;
  delete view.tab.to;
  show(view, 'tryout');
  view.toast = { title: 'Try-out hoje', text: counted(games, 'partida', 'partidas') };
  return true;
}

/** Lets the days pass until something needs the user, and shows him what. */
function passDays(view: View): void {
  const { c } = view;
  const [newest] = c.inbox;
  const { lastEdition } = c;
  const { stop } = Carreira.advance(c, simulation(c));
  // The board's verdict on it is a message.
  const closed = stop === 'mensagem' && c.lastEdition !== lastEdition ? c.lastEdition : null;
  const toast: Toast = closed
    ? { title: `${closed.comp} encerrada`, text: closed.label }
    : stopToast(c, stop, 'Dias corridos');
  save(view);
  if (openStop(view, stop)) return;
  view.toast = toast;
  // Whoever trades in a window's last hours goes on with it, and reads there what has come.
  if (stop !== 'hora' || screenOf(view).rail !== 'mercado') show(view, 'central');
  else if (c.inbox[0] !== newest) toast.title = c.inbox[0]!.title;
}

/** Lives a single day; of a window's last one, the hours up to the next message. */
function passDay(view: View): void {
  const { c } = view;
  const [newest] = c.inbox;
  let stop: Stop;
  do stop = Carreira.advanceDay(c, simulation(c));
  while (stop === 'hora' && c.inbox[0] === newest);
  save(view);
  if (!openStop(view, stop)) view.toast = stopToast(c, stop, 'Novo dia');
}

export const ADVANCE: Actions = {
  'data-go': go,
  'data-day': passDay,
  'data-play'(view, mode) {
    if (mode === 'sim' || mode === 'coach' || mode === 'play') playToday(view, mode);
  },
};
