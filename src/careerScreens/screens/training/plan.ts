import { type CareerState, Carreira, type TrainingSession } from '#carreira';
import { asCoach } from '../../asCoach.ts';
import { save } from '../../saving.ts';
import type { Actions } from '../../screen.ts';
import type { View } from '../../view.ts';

const { T } = Carreira;

export type Slot = NonNullable<View['tslot']>;
type Wanted = Parameters<typeof T.setSlot>[3];

const NO_MATCHES: ReadonlySet<string> = new Set();

/** What the user planned for a place in every week. */
export const sessionAt = (c: CareerState, { wd, slot }: Slot): TrainingSession | null =>
  T.week(c, c.date, NO_MATCHES).find((day) => day.wd === wd)?.slots[slot] ?? null;

/** Plans something else for the chosen place, by what stands there. */
const change = asCoach((view, to: (session: TrainingSession | null) => Wanted) => {
  const { c, tslot } = view;
  if (tslot && T.setSlot(c, tslot.wd, tslot.slot, to(sessionAt(c, tslot))).ok) save(view);
});

/** Changes a session, where there is one. */
function adjust(view: View, by: Partial<Record<'int' | 'dur', string>>): void {
  if (view.tslot && sessionAt(view.c, view.tslot)) {
    change(view, (session) => session && { ...session, ...by });
  }
}

const USUAL = { int: 'media', dur: 60 };
const USUAL_RECOVERY = { int: 'leve', dur: 30 };

export const PLANNING: Actions = {
  'data-tslot': asCoach((view, place) => {
    const [wd, slot] = place.split(':').map(Number);
    view.tslot = { wd: wd!, slot: slot! };
    view.tlast = view.tslot;
  }),
  'data-tsclose'(view) {
    view.tslot = null;
  },
  'data-tfoco'(view, foco) {
    const usual = foco === 'recuperacao' ? USUAL_RECOVERY : USUAL;
    change(view, (session) => ({ ...usual, ...session, foco }));
  },
  'data-tint': (view, int) => adjust(view, { int }),
  'data-tdur': (view, dur) => adjust(view, { dur }),
  'data-trest': (view) => change(view, () => null),
  'data-tauto': asCoach((view) => {
    if (!view.tslot) return;
    const { wd } = view.tslot;
    T.auto(view.c, wd);
    save(view);
    view.toast = { title: `Comissão decide ${T.WD[wd]}` };
  }),
  'data-tautoall': asCoach((view) => {
    for (const wd of T.WD.keys()) T.auto(view.c, wd);
    save(view);
    view.toast = { title: 'Comissão decide a semana' };
  }),
};
