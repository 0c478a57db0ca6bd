import { MathUtils } from 'three';
import { FIELD } from '#engine';
import type { DrawnView } from './baseCamera.ts';

/** Seconds from the centre spot to the penalty. */
const DURATION = 5.2;

/** A president comes on foot; for the engine he stands at his penalty from the start. */
export class WalkIn {
  /** He is on his way. */
  underWay = false;
  private seconds = 0;

  /** The view with the president where he has got to. */
  follow(view: DrawnView, dt: number): DrawnView {
    const { setPiece, stage, players, replay } = view;
    const comes = setPiece?.purpose === 'president' && stage === 'setpiece-ready' && !replay;
    this.seconds = comes ? this.seconds + dt : 0;
    this.underWay = comes && this.seconds < DURATION;
    if (!this.underWay) return view;
    const share = this.seconds / DURATION;
    const eased = MathUtils.smoothstep(share, 0, 1);
    const from = (middle: number, to: number) => middle + (to - middle) * eased;
    return {
      ...view,
      players: players.map((p) =>
        p.id === setPiece!.taker ? { ...p, x: from(FIELD.CX, p.x), y: from(FIELD.CY, p.y) } : p,
      ),
    };
  }
}
