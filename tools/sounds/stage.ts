import { hall } from './hall.ts';
import { bend, mix, type Random, type Signal, type Stereo, silence } from './signal.ts';

/** Where instruments and people are put together, for two ears and with the arena's answer. */
export interface Stage {
  ears: Stereo;
  /** What the hall hears. */
  room: Signal;
}

export const newStage = (seconds: number): Stage => ({
  ears: [silence(seconds), silence(seconds)],
  room: silence(seconds),
});

interface Place {
  gain?: number;
  /** −1 is left, 1 right. */
  side?: number;
  /** How much of it the hall hears. */
  far?: number;
}

export function put({ ears, room }: Stage, sound: Signal, at: number, place: Place = {}): void {
  const { gain = 1, side = 0, far = 0.3 } = place;
  const angle = ((0.85 * side + 1) * Math.PI) / 4;
  mix(ears[0], sound, at, gain * Math.SQRT2 * Math.cos(angle));
  mix(ears[1], sound, at, gain * Math.SQRT2 * Math.sin(angle));
  mix(room, sound, at, gain * far);
}

/** Both ears, with the hall's answer. */
export function record({ ears, room }: Stage, random: Random, echo: number, drive: number): Stereo {
  const answer = hall(room, random, echo);
  for (const [i, ear] of ears.entries()) mix(ear, answer[i]!);
  return [bend(ears[0], drive), bend(ears[1], drive)];
}
