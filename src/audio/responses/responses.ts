import type { Sound } from '../sound.ts';
import { elapsed, note } from '../trace.ts';
import { CEREMONY_SOUNDS } from './ceremonySounds.ts';
import { PLAY_SOUNDS } from './playSounds.ts';
import { REFEREE_SOUNDS } from './refereeSounds.ts';
import { type Response, type ResponseContext, USUAL } from './response.ts';

/** The only place where what happens becomes sound. */
export const RESPONSES = Object.freeze({ ...PLAY_SOUNDS, ...REFEREE_SOUNDS, ...CEREMONY_SOUNDS });
export type GameEvent = keyof typeof RESPONSES;

/** Lets a game event sound; one that nobody knows is silent, and one that fails costs its sound only. */
export function emit(s: Sound, name: string, context: Partial<ResponseContext> = {}): void {
  const { ev, view, kind } = context;
  if (ev) note(s, name, { evento: ev.kind, tempo: elapsed(view) });
  else note(s, name, kind ? { momento: kind } : {});
  if (!Object.hasOwn(RESPONSES, name)) return;
  const respond: Response = RESPONSES[name as GameEvent];
  try {
    respond(s, { ...USUAL, ...context });
  } catch (error) {
    console.error(`${name} não soou.`, error);
  }
}
