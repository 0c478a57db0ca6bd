import type { CeremonyMoment } from '#broadcast';
import type { MatchView, ViewPlayer } from '#engine';
import { PRESIDENT } from '../../assetContract.ts';
import type { DrawnView } from '../drawnView.ts';
import { engineX, engineY } from '../space.ts';
import { presidentAt, presidentKick, presidentShot } from './presidentScene.ts';
import { CARD, type CameraShot, MATCHBALL, OPENING, shotAt } from './shots.ts';

/** Athletes, by their ids, and whether the ball is there. */
export interface Cast {
  ids: readonly string[];
  ball: boolean;
}
/** Where they all stand could give a card away. */
export const NOBODY: Cast = { ids: [], ball: false };

/** A ceremony as the arena shows it. */
export interface CeremonyScene {
  /** The match, with whoever the ceremony moves where it has him. */
  view: DrawnView;
  shot: CameraShot;
  /** Who is on the pitch, when it isn't everybody. */
  cast?: Cast;
  /** Id of who raises his arms: a president who greets the hall, or somebody in his own moment. */
  cheers?: string;
}

/** Somebody who is presented, alone or with whom he needs: the person controls nobody meanwhile. */
export const presentation = (view: DrawnView, shot: CameraShot, cast: Cast): CeremonyScene => ({
  view: { ...view, control: null },
  shot,
  cast,
});

/** The ceremonies that show the hall alone. */
export function hallScene(view: DrawnView, moment: CeremonyMoment | null): CeremonyScene | null {
  if (moment?.kind === 'opening') return { view, shot: shotAt(OPENING, moment.time) };
  if (moment?.kind === 'matchball') return { view, shot: shotAt(MATCHBALL, moment.time) };
  return null;
}

/** None when the match, the dice or a replay is what there is to see. */
export function ceremonyScene(
  view: DrawnView,
  moment: CeremonyMoment | null,
): CeremonyScene | null {
  if (moment?.kind === 'card') {
    return presentation(view, shotAt(CARD, moment.time), NOBODY);
  }
  const taker = moment?.kind === 'president' && takerOf(view);
  return taker ? presidentEntrance(view, taker, moment.time) : hallScene(view, moment);
}

export const takerOf = ({ players, setPiece }: MatchView): ViewPlayer | undefined =>
  players.find(({ id }) => id === setPiece?.taker);

/** Metres that he walks to his run-up. */
const WALK = 7;

/** For the match he stands at his penalty from the start. */
function presidentEntrance(view: DrawnView, taker: ViewPlayer, time: number): CeremonyScene {
  const kick = presidentKick(view, taker);
  const left = 1 - (time - PRESIDENT.cut) / (PRESIDENT.stop - PRESIDENT.cut);
  const place = presidentAt(kick, time, WALK * Math.max(0, left));
  const { x: fx, z: fy } = place.way;
  const there = { ...taker, x: engineX(place.x), y: engineY(place.z), fx, fy };
  const players = view.players.map((p) => (p === taker ? there : p));
  const greets = time > PRESIDENT.show && time < PRESIDENT.cut - 0.8;
  const shot = presidentShot(kick, place, time);
  // With both arms up, under screens that hang higher than the hall's.
  if (time >= PRESIDENT.show && time < PRESIDENT.cut) {
    shot.eye.z += 1.8;
    shot.target.y = 2.1;
  }
  return {
    view: { ...view, players, control: null },
    shot,
    cheers: greets ? taker.id : undefined,
  };
}
