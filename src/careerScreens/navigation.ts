import { Carreira } from '#carreira';
import { find } from '#common';
import { editTactics } from './advance/tactics.ts';
import type { Actions } from './screen.ts';
import type { ScreenKey, View } from './view.ts';

/** Puts a screen on view; Back then doesn't know where the user was. */
export function show(view: View, screen: ScreenKey): void {
  if (view.screen !== screen) view.visit++;
  view.screen = screen;
}

/** Goes on to a screen, from which Back returns. What lay over the last one stays behind. */
export function goTo(view: View, screen: ScreenKey): void {
  if (view.dialog?.kind === 'anuncio') view.asked = screen;
  view.dialog = null;
  if (view.screen !== screen) view.back.push(view.screen);
  show(view, screen);
}

/** Leaves the career for the main menu. */
function leave(view: View): void {
  view.close();
  find('GameShell')!.openMenu();
}

function openSettings(view: View): void {
  const shell = find('GameShell')!;
  const { screen } = view;
  view.close();
  shell.openSettings(() => {
    shell.hide();
    view.open(screen);
  });
}

/** What rail and More sheet offer outside the career's own screens. */
const EXITS: Readonly<Record<string, (view: View) => void>> = {
  taticas: editTactics,
  ajustes: openSettings,
  menu: leave,
};

/** The screen of the match that matters most: today's, or else the last one. */
function matchScreen({ c }: View): ScreenKey {
  const { kind, today } = Carreira.nextStop(c);
  if (kind === 'jogo' && today) return 'prejogo';
  return c.lastMatch?.mc ? 'partida' : 'central';
}

/** Goes wherever a control leads. */
function nav(view: View, place: string): void {
  if (place === 'mais') {
    view.sheet = 'mais';
    return;
  }
  view.sheet = null;
  if (place !== 'treino') view.tslot = null;
  if (Object.hasOwn(EXITS, place)) {
    EXITS[place]!(view);
    return;
  }
  view.round = null;
  goTo(view, place === 'jogo' ? matchScreen(view) : (place as ScreenKey));
}

/** One step back: whatever lies on top goes first, and from the hub the career is left. */
export function goBack(view: View): void {
  // Days that passed may have led here, too: a way to what is on view would be no step.
  while (view.back.at(-1) === view.screen) view.back.pop();
  if (view.dialog) {
    view.dialog = null;
  } else if (view.tslot && view.screen === 'treino') {
    view.tslot = null;
  } else if (view.sheet) {
    view.sheet = null;
  } else if (view.back.length > 0) {
    show(view, view.back.pop()!);
    view.returned = true;
  } else if (view.screen !== 'central') {
    show(view, 'central');
  } else {
    leave(view);
  }
}

/** Goes on to the screen that shows one of many; another one is another visit. */
const opens =
  (subject: 'player' | 'alvo' | 'neg' | 'news', screen: ScreenKey) =>
  (view: View, value: string): void => {
    if (view[subject] !== value) view.visit++;
    view[subject] = value;
    goTo(view, screen);
  };

/** The terms of a talk begin anew whenever it is opened. */
export function openTalk(view: View, id: string): void {
  view.terms = null;
  opens('neg', 'negociacao')(view, id);
}

/** What controls of every screen do. */
export const NAVIGATION: Actions = {
  'data-nav': nav,
  'data-back': goBack,
  'data-sheet'(view, sheet) {
    if (sheet === 'filtros') view.sheet = sheet;
  },
  'data-sheet-close'(view) {
    view.sheet = null;
  },
  'data-dialog-close'(view) {
    view.dialog = null;
  },
  'data-tab'(view, value) {
    const [group, tab] = value.split(':');
    view.tab[group!] = tab!;
    view.round = null;
  },
  'data-player': opens('player', 'perfil'),
  'data-alvo': opens('alvo', 'alvo'),
  'data-neg': openTalk,
  'data-news': opens('news', 'materia'),
  'data-msg'(view, id) {
    view.msg = id;
    goTo(view, 'caixa');
  },
  'data-club'(view, abbr) {
    const own = abbr === view.c.user;
    view.back.push(view.screen);
    view.visit++;
    view.sheet = null;
    if (!own) view.club = abbr;
    show(view, own ? 'elenco' : 'time');
  },
};
