import {
  active,
  announce,
  awaitRestart,
  ballOwner,
  highest,
  type Match,
  markDeadBall,
  type PlayerRecord,
  record,
  regulationMinute,
  type Side,
} from '../state/index.ts';
import { roleScore } from './attributes.ts';
import { eligible } from './eligibility.ts';
import { enterPitch, keeperSpot, leavePitch } from './pitch.ts';
import { possessAtFeet } from './possession.ts';
import { bestReserve, takePlace } from './reserve.ts';

/** An athlete is injured now: he goes off, the best of the bench comes on in his place. */
export function lesionar(
  m: Match,
  p: PlayerRecord | null,
): { out: string; in: string | null } | null {
  if (!p?.active || p.lesionado) return null;
  const { team, keeper } = p;
  const ownedBall = ballOwner(m) === p;
  p.lesionado = true;
  leavePitch(m, p);
  const minute = regulationMinute(m);
  record(m, 'injury', { team, player: p.id, name: p.name, keeper, minute });
  const entrant = replaceInjured(m, p, keeper);
  if (ownedBall) returnBall(m, team, entrant);
  const news = entrant ? `ENTRA ${entrant.name}` : p.name;
  announce(m, `LESÃO · ${news.toUpperCase()}`, 1.8);
  return { out: p.id, in: entrant?.id ?? null };
}

function replaceInjured(m: Match, p: PlayerRecord, keeper: boolean): PlayerRecord | null {
  const { team } = p;
  const entrant = reserveFor(m, team, keeper);
  if (!entrant) {
    if (keeper) improviseKeeper(m, team);
    record(m, 'substitution', { team, out: p.id, in: null, reason: 'injury-no-bench' });
    return null;
  }
  const { x, y, fx, fy, homeWith, homeWithout, instr } = p;
  if (keeper) {
    enterPitch(m, entrant, keeperSpot(m, team));
  } else {
    enterPitch(m, entrant, { x, y });
    Object.assign(entrant, { fx, fy });
  }
  Object.assign(entrant, { homeWith, homeWithout, instr: entrant.instr ?? instr });
  takePlace(m, entrant, p);
  const minute = regulationMinute(m);
  record(m, 'substitution', { team, out: p.id, in: entrant.id, reason: 'injury', minute });
  return entrant;
}

/** For a keeper a keeper if there is one. */
function reserveFor(m: Match, team: Side, keeper: boolean): PlayerRecord | null {
  const second = keeper && eligible(m, team).find((q) => q.gk && !q.active);
  return second || bestReserve(m, team);
}

/** Nobody is left to come on: somebody on the pitch goes in goal, where he stands. */
function improviseKeeper(m: Match, team: Side): void {
  const fitness = ({ skill, attrs }: PlayerRecord) => roleScore({ skill, attrs }, 'GOL');
  const keeper = highest(active(m, team), fitness);
  if (!keeper) return;
  enterPitch(m, keeper, { x: keeper.x, y: keeper.y, keeper: true });
  record(m, 'keeper-change', { team, player: keeper.id, reason: 'injury' });
}

/** Nobody gains from an opponent's injury: play goes on from the side that had the ball. */
function returnBall(m: Match, team: Side, entrant: PlayerRecord | null): void {
  const side = active(m, team);
  const owner = entrant ?? side.find((p) => !p.keeper) ?? side[0];
  if (!owner) return;
  possessAtFeet(m, owner, 0.25);
  awaitRestart(m, 'ATENDIMENTO', team, 1.1, false);
  markDeadBall(m, 'ATENDIMENTO');
}
