import {
  athlete,
  type CommandResult,
  clamp,
  type Match,
  PHASE_BOUNDARIES,
  PlayerRecord,
  type PresidentSpec,
  refuse,
  type Side,
} from '../state/index.ts';
import { startSetPiece } from './setPiece.ts';
import { specialsPhaseOpen } from './specials.ts';

export const presidentEligible = (m: Match, team: Side): boolean =>
  !m.presidentUsed[team] &&
  m.clock < PHASE_BOUNDARIES.END &&
  m.teamSpecs[team].presidents.length > 0 &&
  specialsPhaseOpen(m);

/** Once in a match a club's president takes a penalty himself. */
export function presidentPenalty(
  m: Match,
  team: Side,
  which?: unknown,
): CommandResult<{ pending: true; taker: string }> {
  if (m.presidentUsed[team]) return refuse('president-used');
  if (!presidentEligible(m, team)) return refuse('not-eligible');
  const taker = presidentAvatar(m, team, which);
  if (!taker) return refuse('no-president');
  const kick = startSetPiece(m, {
    attackingTeam: team,
    kind: 'penalty',
    taker,
    purpose: 'president',
  });
  if (!kick.accepted) return kick;
  m.presidentUsed[team] = true;
  return { accepted: true, pending: true, taker: taker.id };
}

/** A club's president on the pitch; one body serves all its presidents. */
export function presidentAvatar(m: Match, team: Side, which?: unknown): PlayerRecord | null {
  const { presidents, abbr } = m.teamSpecs[team];
  const president = presidents[Math.trunc(Number(which))] ?? presidents[0];
  if (!president) return null;
  const id = `president|${abbr}`;
  const avatar = athlete(m, id) ?? addAvatar(m, team, id);
  if (avatar.name !== president.name) {
    avatar.name = president.name;
    avatar.skill = kickingSkill(president);
  }
  return avatar;
}

function addAvatar(m: Match, team: Side, id: string): PlayerRecord {
  const avatar = Object.assign(new PlayerRecord(), {
    id,
    index: m.players.length,
    team,
    teamId: m.teamSpecs[team].id,
    pos: 'PRES',
    president: true,
    hx: 0.5,
    fx: team === 0 ? 1 : -1,
    think: 0.3,
  } satisfies Partial<PlayerRecord>);
  m.players.push(avatar);
  m.byId.set(id, avatar);
  return avatar;
}

/** His record from the mark, 0 to 1, and his rating where he has one. */
function kickingSkill({ goals, attempts, pontuacao }: PresidentSpec): number {
  const conversion = clamp(goals / Math.max(1, attempts), 0.2, 0.95);
  if (pontuacao === null) return conversion;
  return conversion * 0.6 + clamp(pontuacao / 20, 0, 1) * 0.4;
}
