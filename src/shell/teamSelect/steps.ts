import type { TeamRow } from '#clubs';
import { NimbraSessionConfig } from '#match';
import type { Picker } from './picker.ts';
import { keepPlan, planOf } from './plans.ts';

/** Turns to another club; `place` may lie beyond either end of the list. */
export function lookAt(p: Picker, place: number): void {
  const { length } = p.teams;
  const next = (place + length) % length;
  if (next === p.focus) return;
  p.focus = next;
  p.show();
}

/** Takes the club that is looked at. */
export function choose(p: Picker): void {
  const { request, teams, focus } = p;
  const club = teams[focus]!;
  if (request.single) {
    p.close(() => request.onConfirm({ teams: [club.abbr] }));
  } else if (p.step === 0) {
    if (p.managed && (club !== p.home || !p.plan)) p.plan = planOf(p, club);
    p.home = club;
    if (p.away === club) p.away = null;
    goTo(p, 1, p.away ?? teams[(focus + 1) % teams.length]!);
  } else if (club !== p.home) {
    p.away = club;
    goTo(p, 2, club);
  }
}

function goTo(p: Picker, step: Picker['step'], club: TeamRow | null): void {
  p.step = step;
  if (club) p.focus = p.teams.indexOf(club);
  p.enter();
}

/** One step back; before the first one the selection is given up. */
export function goBack(p: Picker): void {
  const { request } = p;
  if (p.step === 0 || (!request.single && request.fixed)) p.close(request.onCancel);
  else if (p.step === 1) goTo(p, 0, p.home);
  else goTo(p, 1, p.away);
}

const deal = () => [NimbraSessionConfig.drawRandom(), NimbraSessionConfig.drawRandom()] as const;

/** Whoever manages a club draws the cards first. `choice` is what he decided to do in the match. */
export function confirm(p: Picker, choice?: 'play' | 'coach'): void {
  const { request, managed, home, away, plan } = p;
  if (request.single || !home || !away) return;
  if (managed && !p.cards) {
    p.cards = [...deal()];
    p.enter();
    return;
  }
  keepPlan(p);
  const cards = p.cards ?? [...deal()];
  const mode = choice ?? request.mode ?? 'play';
  p.close(() =>
    request.onConfirm?.({
      mode,
      teams: [home.abbr, away.abbr],
      cards,
      plan: managed ? plan : null,
    }),
  );
}
