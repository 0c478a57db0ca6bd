import type { CeremonyMoment } from '#broadcast';
import type { MatchView, ViewPlayer } from '#engine';
import { PRESIDENT } from '../../assetContract.ts';
import type { DrawnView } from '../baseCamera.ts';
import { engineX, engineY } from '../space.ts';
import { beforeRunUp, greetingPlace, presidentKick, presidentShot } from './presidentScene.ts';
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
  /** Id of a president who greets the hall. */
  greets?: string;
}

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
    return { view: { ...view, control: null }, shot: shotAt(CARD, moment.time), cast: NOBODY };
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
  const walks = time >= PRESIDENT.cut;
  const left = 1 - (time - PRESIDENT.cut) / (PRESIDENT.stop - PRESIDENT.cut);
  const place = walks ? beforeRunUp(kick, WALK * Math.max(0, left)) : greetingPlace(kick);
  const [fx, fy] = walks ? [kick.way.x, kick.way.z] : [0, 1];
  const there = { ...taker, x: engineX(place.x), y: engineY(place.z), fx, fy };
  const players = view.players.map((p) => (p === taker ? there : p));
  const greets = time > PRESIDENT.show && time < PRESIDENT.cut - 0.8;
  const shot = presidentShot(kick, place, time);
  // With both arms up, under screens that hang higher than the hall's.
  if (time >= PRESIDENT.show && !walks) {
    shot.eye.z += 1.8;
    shot.target.y = 2.1;
  }
  return {
    view: { ...view, players, control: null },
    shot,
    greets: greets ? taker.id : undefined,
  };
}
