import { ADVANCE } from './advance/advance.ts';
import { TACTICS } from './advance/tactics.ts';
import { DIALOGS } from './dialogs/index.ts';
import { NAVIGATION } from './navigation.ts';
import type { Action, Actions } from './screen.ts';
import { SCREENS } from './screens/index.ts';
import type { View } from './view.ts';

const owners = [...Object.values(SCREENS), ...Object.values(DIALOGS)];

/** Everything that a control of the career can do. */
export const ACTIONS: ReadonlyMap<string, Action> = new Map(
  [NAVIGATION, ADVANCE, TACTICS, ...owners.map(({ actions }): Actions => actions ?? {})].flatMap(
    (list) => Object.entries(list),
  ),
);

/** Does what a control is for, by the mark that it carries. */
export function act(view: View, control: HTMLElement): void {
  if (control.ariaDisabled === 'true') return;
  if (control.hasAttribute('data-confirmed')) view.dialog = null;
  for (const mark of control.getAttributeNames()) {
    const action = ACTIONS.get(mark);
    if (!action) continue;
    action(view, control.getAttribute(mark)!, control);
    return;
  }
}
