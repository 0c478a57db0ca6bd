import { round } from '#common';
import type { FreeKickState, Match, Point } from '../state/index.ts';
import type { MatchView } from './matchView.ts';

const spot = ({ x, y }: Point): Point => ({ x, y });

/** A copy of the free kick or normal penalty. */
export function viewFreeKick({ fk }: Match): MatchView['fk'] {
  if (!fk) return null;
  return {
    phase: fk.phase,
    restart: fk.type === 'PENALTI' ? 'NORMAL_PENALTY' : 'FREE_KICK',
    foulAt: fk.foulAt ? spot(fk.foulAt) : null,
    times: { ...fk.times },
    type: fk.type,
    team: fk.team,
    spot: spot(fk.spot),
    dist: fk.dist,
    ang: fk.ang,
    context: fk.context,
    taker: fk.taker,
    wall: [...fk.wall],
    slots: fk.slots.map(spot),
    gk: viewKeeperSpot(fk.gk),
    runSpot: spot(fk.runSpot),
    short: fk.short,
    option: fk.option,
    style: fk.style,
    kicked: fk.kicked,
    t: round(fk.t, 2),
  };
}

function viewKeeperSpot(gk: FreeKickState['gk']): FreeKickState['gk'] {
  if (!gk) return null;
  return gk.covers ? { ...spot(gk), covers: [gk.covers[0], gk.covers[1]] } : spot(gk);
}

/** A copy of the one-off kick. */
export function viewSetPiece({ setPiece }: Match): MatchView['setPiece'] {
  if (!setPiece) return null;
  const { attackingTeam, kind, purpose, taker, elapsed, manual, kicked, aim } = setPiece;
  return { attackingTeam, kind, purpose, taker, elapsed, manual, kicked, aim };
}

/** A copy of the end-of-match shootout. */
export function viewShootout({ shootout }: Match): MatchView['shootout'] {
  if (!shootout) return null;
  const { team, taker, elapsed, first, score, taken, history } = shootout;
  return {
    team,
    taker,
    elapsed,
    score: [...score],
    taken: [...taken],
    history: history.map((attempt) => ({ ...attempt })),
    first,
  };
}
