import type { CeremonyMoment } from '#broadcast';
import type { DrawnView } from '../base/baseCamera.ts';
import { presidentScene } from './presidentScene.ts';
import { CARD, type CameraShot, MATCHBALL, OPENING, shotAt } from './shots.ts';

/** A ceremony as the arena shows it. */
export interface CeremonyScene {
  /** The match, with whoever the ceremony moves where it has him. */
  view: DrawnView;
  shot: CameraShot;
  /** Nobody and no ball on the pitch: where they stand now would give a card away. */
  cleared?: boolean;
  /** Id of a president who greets the hall. */
  greets?: string;
}

/** None when the match, the dice or a replay is what there is to see. */
export function ceremonyScene(
  view: DrawnView,
  moment: CeremonyMoment | null,
): CeremonyScene | null {
  switch (moment?.kind) {
    case 'opening':
      return { view, shot: shotAt(OPENING, moment.time) };
    case 'matchball':
      return { view, shot: shotAt(MATCHBALL, moment.time) };
    case 'card':
      return {
        view: { ...view, control: null },
        shot: shotAt(CARD, moment.time),
        cleared: true,
      };
    case 'president':
      return presidentEntrance(view, moment.time);
    default:
      return null;
  }
}

/** For the match he stands at his penalty from the start. */
function presidentEntrance(view: DrawnView, time: number): CeremonyScene | null {
  const taker = view.players.find(({ id }) => id === view.setPiece?.taker);
  if (!taker) return null;
  const { x, y, fx, fy, greets, shot } = presidentScene(view, taker, time);
  const players = view.players.map((p) => (p === taker ? { ...p, x, y, fx, fy } : p));
  return { view: { ...view, players }, shot, greets: greets ? taker.id : undefined };
}
