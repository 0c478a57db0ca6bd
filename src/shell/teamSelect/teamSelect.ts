import { nothing, render } from 'lit-html';
import { findClub } from '#clubs';
import { holdPresses } from '#look';
import { TacticsPhases } from '#match';
import { keepFocus } from '../arrowKeys.ts';
import { leave, openPlan } from './covers.ts';
import { layer } from './layer.ts';
import { onKey, page } from './page.ts';
import type { Picker } from './picker.ts';
import { planOf } from './plans.ts';
import type { ClubRequest, MatchRequest } from './request.ts';

let picker: Picker | null = null;

export const isOpen = (): boolean => picker !== null;

/** One step back from outside; answers whether there was one. */
export function back(): boolean {
  if (!picker) return false;
  leave(picker);
  return true;
}

/** Has the user choose a club or prepare a match. */
export function open(request: ClubRequest | MatchRequest): void {
  const host = layer('team-select');
  const p: Picker = {
    ...beginning(request),
    show() {
      if (picker !== p) return;
      keepFocus(host, () => render(page(p), host));
    },
    enter(focus) {
      p.show();
      holdPresses();
      const marked = [...host.querySelectorAll<HTMLElement>('[data-focus]')];
      (focus ?? marked.at(-1))?.focus({ preventScroll: true });
    },
    close(tell) {
      picker = null;
      render(nothing, host);
      host.hidden = true;
      document.body.classList.remove('is-selecting');
      tell?.();
    },
  };
  picker = p;
  host.hidden = false;
  host.onkeydown = (event) => onKey(p, event);
  document.body.classList.add('is-selecting');
  if (!request.single && request.onPlanDone) openPlan(p, null);
  else p.enter();
}

function beginning(request: ClubRequest | MatchRequest): Omit<Picker, 'show' | 'enter' | 'close'> {
  const teams = request.teams.filter(({ abbr, roster }) => abbr && roster);
  const fixed = request.single ? undefined : request.fixed;
  const [home = null, away = null] = (fixed ?? request.current ?? []).map((abbr) =>
    findClub(teams, abbr),
  );
  return {
    request,
    teams,
    managed: request.mode !== 'watch',
    step: fixed ? 2 : 0,
    home,
    away,
    focus: home ? teams.indexOf(home) : 0,
    tab: 'resumo',
    athlete: null,
    cards: null,
    plan: fixed && home ? planOf({ request }, home) : null,
    editing: false,
    editor: {
      tab: 'escalacao',
      leaver: null,
      which: 'withBall',
      selected: null,
      phases: TacticsPhases.newPhaseView(),
    },
    opener: null,
  };
}
