import { nothing, render } from 'lit-html';
import { type CareerState, CarreiraFotos } from '#carreira';
import { holdPresses } from '#look';
import { isShown, moveFocus } from '#shell';
import { act } from './actions.ts';
import { cue } from './cue.ts';
import { drawDialog } from './dialogs/index.ts';
import { announce } from './drawing/announce.ts';
import { countUp } from './drawing/countUp.ts';
import { finishMotion } from './drawing/finishMotion.ts';
import { fitRows } from './drawing/fitRows.ts';
import { followFocus, noteFocus, restoreFocus } from './drawing/focus.ts';
import { holdChanged } from './drawing/holdChanged.ts';
import { closeMore, openMore } from './drawing/moreMenu.ts';
import { markNarrow } from './drawing/narrow.ts';
import { readNews } from './drawing/readNews.ts';
import { noteScrolls, restoreScrolls } from './drawing/scrolls.ts';
import { frame } from './frame/frame.ts';
import { goBack } from './navigation.ts';
import { save } from './saving.ts';
import { screenOf } from './screens/index.ts';
import { newView, type ScreenKey, type Toast, type View } from './view.ts';

declare module '#common' {
  interface Modules {
    CarreiraUI: CarreiraUI;
  }
}
export type CarreiraUI = ReturnType<typeof createCareerScreens>;

/** Milliseconds that a toast stays, and after which all that moves has arrived. */
const TOAST = 2600;
const MOTION = 700;

function makeHost(): HTMLElement {
  const host = document.createElement('section');
  host.id = 'car';
  host.className = 'car car-host';
  host.ariaLabel = 'Carreira';
  host.tabIndex = -1;
  host.hidden = true;
  (document.getElementById('arena-stage') ?? document.body).append(host);
  return host;
}

/** The career on the page: one place in it, and what the user looks at there. */
export function createCareerScreens() {
  let host: HTMLElement | null = null;
  let view: View | null = null;
  /** Something is changing, and nothing has been drawn since. */
  let stale = false;
  /** The toast that is on its way out. */
  let told: Toast | null = null;
  let toastEnd: Timer;
  let motionEnd: Timer;
  let coming: Timer;
  let refit = 0;

  const isOpen = () => host !== null && !host.hidden;

  function paint(): void {
    if (view && host && isOpen()) render(frame(view), host);
  }

  /** Draws the career as it is now. */
  function draw(): void {
    stale = false;
    if (!view || !host || !isOpen()) return;
    announce(view);
    leadElsewhere(view);
    screenOf(view).seen?.(view);
    readNews(view);
    markNarrow(host);
    closeMore(host);
    noteScrolls(host, view);
    noteFocus(host, view);
    const enters = view.screen !== view.last;
    view.last = view.screen;
    const used = enters ? null : document.activeElement;
    paint();
    // First of all: the focus returns by the place of a control among all.
    fitRows(host);
    restoreFocus(host, view);
    restoreScrolls(host, view);
    holdChanged(view);
    screenOf(view).drawn?.(view, host);
    CarreiraFotos.fill(host);
    followFocus(host, view, used);
    countUp(host, view);
    clearTimeout(motionEnd);
    motionEnd = setTimeout(finishMotion, MOTION, host);
    timeToast(view);
  }

  function timeToast(view: View): void {
    const { toast } = view;
    if (!toast || toast === told) return;
    told = toast;
    if (toast.kind) cue(toast.kind === 'good' ? 'ok' : 'alerta');
    clearTimeout(toastEnd);
    toastEnd = setTimeout(() => {
      view.toast = null;
      paint();
    }, TOAST);
  }

  /** Draws once what something has changed. Whoever left the career for a moment has done so already. */
  function perform(change: () => void): void {
    stale = true;
    change();
    if (stale) draw();
  }

  function callOff(): void {
    clearTimeout(coming);
    if (view) view.waiting = false;
  }

  function later(wait: number, happen: () => void): void {
    callOff();
    view!.waiting = true;
    coming = setTimeout(() => {
      callOff();
      perform(happen);
    }, wait);
  }

  function tap({ target }: Event): void {
    const element = target as Element;
    if (!view || !host) return;
    if (element.matches('.car-menu-layer')) {
      closeMore(host);
      return;
    }
    const control = element.closest<HTMLElement>('button, [data-sheet-close], [data-dialog-close]');
    if (!control) return;
    if (!control.hasAttribute('data-go')) cue('tap');
    if (control.hasAttribute('data-more')) {
      if (!closeMore(host)) openMore(host, control);
      return;
    }
    const hadFocus = control === document.activeElement;
    perform(() => act(view!, control));
    // Its neighbour may have moved up, or something else has taken its place, or the focus.
    const hasFocus = control === document.activeElement;
    if (!isShown(control) || (hadFocus && !hasFocus)) holdPresses();
  }

  function open(career: CareerState, screen: ScreenKey = 'central'): void {
    if (!host) {
      host = makeHost();
      new ResizeObserver(fit).observe(host);
      // The native shell may tell how large letters are while the career is open.
      new MutationObserver(fit).observe(document.documentElement, { attributeFilter: ['style'] });
      host.addEventListener('click', tap);
      host.addEventListener('keydown', (event) => {
        if (moveFocus(host!, event)) event.preventDefault();
      });
    }
    if (view?.c !== career) {
      const reopen = (screen?: ScreenKey) => open(career, screen);
      view = newView(career, { open: reopen, close, later, callOff });
    }
    Object.assign(view, { screen, sheet: null, back: [] });
    save(view);
    host.hidden = false;
    document.body.classList.add('car-open');
    draw();
    // It has appeared anew, though it may be as it was left.
    holdPresses();
    host.querySelector<HTMLElement>('[data-focus]')?.focus({ preventScroll: true });
  }

  function close(): void {
    callOff();
    if (!host) return;
    if (view) view.advancing = false;
    host.hidden = true;
    render(nothing, host);
    document.body.classList.remove('car-open');
  }

  function fit(): void {
    cancelAnimationFrame(refit);
    refit = requestAnimationFrame(() => {
      if (!host || !isOpen()) return;
      markNarrow(host);
      closeMore(host);
      fitRows(host);
    });
  }
  document.fonts.addEventListener('loadingdone', fit);

  return Object.freeze({
    open,
    close,
    isOpen,
    back(): void {
      if (!view || !host || closeMore(host)) return;
      perform(() => goBack(view!));
    },
    render: draw,
    state: () => view,
  });
}

type Timer = ReturnType<typeof setTimeout> | undefined;

/** A dialog whose subject is gone closes, and such a screen makes way for another. */
function leadElsewhere(view: View): void {
  if (view.dialog && !drawDialog(view.c, view.dialog)) view.dialog = null;
  const instead = screenOf(view).instead?.(view.c, view);
  if (!instead) return;
  view.screen = instead;
  leadElsewhere(view);
}
