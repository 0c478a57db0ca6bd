import { ATTR_MAX, ATTR_SCHEMA } from '../squad/attributes.ts';
import { threatLevel } from '../squad/threat.ts';
import { athlete, type Match, PARAMS, type Side } from '../state/index.ts';
import type { MatchView, RotationCandidate } from './matchView.ts';

/** Copies of the athletes' attributes, with the scheme that they follow. */
export function viewAttributes(m: Match): MatchView['atributos'] {
  const records = m.players.flatMap(({ id, attrs }) =>
    attrs ? [[id, { ...attrs, campos: [...attrs.campos] }] as const] : [],
  );
  return { esquema: ATTR_SCHEMA, escala: ATTR_MAX, porAtleta: Object.fromEntries(records) };
}

function candidate(m: Match, id: string): RotationCandidate | null {
  const p = athlete(m, id);
  return p && { id: p.id, name: p.name, number: p.number, pos: p.pos };
}

/** The rotation that waits for the person's answer, as the screen shows it. */
export function viewRotation(m: Match): MatchView['rodizio'] {
  const request = m.rotationPending;
  return (
    request && {
      team: request.team,
      restante: Math.max(0, request.timer),
      total: PARAMS.ROTATION_DECISAO,
      out: candidate(m, request.out),
      in: candidate(m, request.in),
    }
  );
}

/** A copy of a side's keeper change. */
export function viewKeeperSub(m: Match, team: Side): MatchView['gkSub'][Side] {
  const change = m.gkSub?.[team];
  if (!change) return null;
  const { state, dir, safe, reasons, threat, outId, inId } = change;
  return {
    state,
    dir,
    safe,
    reasons: [...reasons],
    threat: threat && { level: threat.level, reasons: [...threat.reasons] },
    outId,
    inId,
  };
}

export function viewThreat(m: Match, team: Side): MatchView['threat'][Side] {
  const { level, reasons } = threatLevel(m, team);
  return { level, reasons };
}
