import * as v from 'valibot';
import type { TeamRow } from '#clubs';
import { exchange, renameKeys } from './exchange.ts';
import { type GamePlan, type PlanInstruction, planDraft } from './gamePlan.ts';
import { NO_INSTRUCTION, normalize } from './normalize.ts';
import { buildLineup, byName, starters } from './squad.ts';
import { type PlanStyle, PRESETS, STYLE_IDENTITY } from './tables.ts';
import { moveTo } from './zones.ts';

/*
 * What cannot be done leaves the plan as it was, so the screens need no rules of their own. Edits
 * that take the club also fit the plan to it.
 */

/** The best athletes in a formation, "equilibrado" unless named, and nothing else decided. */
export const defaultPlan = (team: TeamRow, formationId?: string): GamePlan =>
  normalize(v.parse(planDraft, { formation: formationId }), team);

/**
 * Picks the line-up anew. Whoever still starts keeps his instruction, and a zone that was chosen for
 * him; the others take theirs from the new formation.
 */
export function setFormation(plan: GamePlan, team: TeamRow, formationId: string): GamePlan {
  const usual = normalize({ ...plan, zones: { withBall: {}, withoutBall: {} } }, team).zones;
  const chosen = (which: keyof GamePlan['zones']) =>
    Object.fromEntries(
      Object.entries(plan.zones[which]).filter(([name, zone]) => usual[which][name] !== zone),
    );
  return normalize(
    {
      ...plan,
      formation: formationId,
      lineup: buildLineup(team, formationId),
      zones: { withBall: chosen('withBall'), withoutBall: chosen('withoutBall') },
    },
    team,
  );
}

/** The entrant takes over all that the plan says of the leaver. */
export function swapStarter(
  plan: GamePlan,
  team: TeamRow,
  outName: string,
  inName: string,
): GamePlan {
  const fitted = normalize(plan, team);
  const line = starters(fitted);
  const leaver = line.find(({ name }) => name === outName);
  const entrant = byName(team, inName);
  if (!leaver || !entrant || line.some(({ name }) => name === inName)) return fitted;
  if ((leaver.slotPos === 'GOL') !== (entrant.pos === 'GOL')) return fitted;

  const { lineup, escalation, zones, instructions } = fitted;
  const swap = exchange(outName, inName);
  return {
    ...fitted,
    lineup: { ...lineup, [leaver.slotPos]: lineup[leaver.slotPos].map(swap) },
    escalation: escalation.map(swap),
    zones: {
      withBall: renameKeys(zones.withBall, swap),
      withoutBall: renameKeys(zones.withoutBall, swap),
    },
    instructions: renameKeys(instructions, swap),
  };
}

/** `moved` names him and whoever had to change zones with him. */
export function setZone(
  plan: GamePlan,
  name: string,
  which: keyof GamePlan['zones'],
  zone: string,
): { plan: GamePlan; moved: string[] } {
  const { zones, moved } = moveTo(plan.zones[which], name, zone);
  return { plan: { ...plan, zones: { ...plan.zones, [which]: zones } }, moved };
}

export function setInstr(plan: GamePlan, name: string, patch: Partial<PlanInstruction>): GamePlan {
  const instruction = { ...NO_INSTRUCTION, ...plan.instructions[name], ...patch };
  return { ...plan, instructions: { ...plan.instructions, [name]: instruction } };
}

/** A preset sets the whole style; a dial makes it a style of one's own, a mentality does not. */
export function setStyle(plan: GamePlan, patch: Partial<PlanStyle>): GamePlan {
  if (patch.preset !== undefined) {
    const preset = PRESETS.find(({ style }) => style.preset === patch.preset);
    return { ...plan, style: { ...(preset?.style ?? STYLE_IDENTITY) } };
  }
  const preset = patch.ment === undefined ? '' : plan.style.preset;
  return { ...plan, style: { ...plan.style, ...patch, preset } };
}

/** Lets an athlete come on one place earlier (−1) or later (+1). */
export function moveEscalation(
  plan: GamePlan,
  team: TeamRow,
  index: number,
  delta: -1 | 1,
): GamePlan {
  const fitted = normalize(plan, team);
  const { escalation } = fitted;
  const name = escalation[index];
  const neighbour = escalation[index + delta];
  if (name === undefined || neighbour === undefined) return fitted;
  return { ...fitted, escalation: escalation.map(exchange(name, neighbour)) };
}
