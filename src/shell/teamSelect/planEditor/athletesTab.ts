import { html, type TemplateResult } from 'lit-html';
import { uniformOf } from '#clubs';
import { AthleteCard, TacticsBoard, TacticsPlan } from '#match';
import type { Editing } from './editing.ts';

/** The starters on the tactics board. */
export function athletesTab({ club, plan, view, change }: Editing): TemplateResult {
  const { which, selected } = view;
  const { withBall, withoutBall } = plan.zones;
  const players = TacticsPlan.starters(plan).map(({ name, slotPos }) => {
    const known = TacticsPlan.byName(club, name);
    return {
      key: name,
      name,
      portrait: AthleteCard.portrait(known ?? { nome: name }, club.abbr),
      number: known?.numero,
      pos: known?.pos ?? slotPos,
      gk: slotPos === 'GOL',
      zones: { withBall: withBall[name], withoutBall: withoutBall[name] },
      instr: plan.instructions[name] ?? null,
    };
  });
  const board = TacticsBoard.render(
    { which, selected, kit: uniformOf(club.abbr, 'home').base, players },
    {
      select: (key) => {
        view.selected = key;
        change();
      },
      setWhich: (phase) => {
        view.which = phase;
        change();
      },
      setZone: (name, phase, zone) => change(TacticsPlan.setZone(plan, name, phase, zone).plan),
      setInstr: (name, patch) => change(TacticsPlan.setInstr(plan, name, patch)),
    },
  );
  return html`<div class="body">${board}</div>`;
}
