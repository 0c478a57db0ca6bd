import { subBlockReason } from '../rules/fieldSub.ts';
import { mentalityReadyIn } from '../rules/mentality.ts';
import { nextRotation, rotationMinutes, rotationMode } from '../rules/rotation.ts';
import { benchOf, squadOf } from '../squad/eligibility.ts';
import { teamStyle } from '../squad/plan.ts';
import type { Match, Side } from '../state/index.ts';
import type { CoachView } from './matchView.ts';

export function coachView(m: Match, team: Side): CoachView {
  const { formation } = m.teams[team];
  const style = teamStyle(m, team);
  const sub = m.fieldSub[team];
  const view: CoachView = {
    mentality: m.mentality[team],
    mentalityReadyIn: mentalityReadyIn(m, team),
    mentalityPending: m.mentalityPending[team],
    formation: formation && {
      id: formation.id ?? null,
      label: formation.label ?? null,
      name: formation.name ?? null,
    },
    style: style && { ...style },
    plan: {},
    rotation: {
      mode: rotationMode(m, team),
      minutes: rotationMinutes(m, team),
      nextAt: nextRotation(m, team),
    },
    sub: sub && { out: sub.outId, in: sub.inId, reason: sub.reason },
    subBlock: subBlockReason(m, team, false),
    bench: benchOf(m, team).map((p) => p.id),
    seconds: {},
  };
  for (const p of squadOf(m, team)) {
    view.plan[p.id] = {
      with: p.homeWith?.zone ?? null,
      without: p.homeWithout?.zone ?? null,
      instr: p.instr && { ...p.instr },
    };
    view.seconds[p.id] = Math.round(p.stats.segundos);
  }
  return view;
}
