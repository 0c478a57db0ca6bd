import type { CommandResult, Match, Mentality, Side } from '../state/index.ts';

export function setMentality(m: Match, team: Side, value: unknown): CommandResult {
  throw new Error('not written yet: setMentality');
}
export function decidirMentalidadeCPU(context: {
  placarProprio: number;
  placarRival: number;
  clockSegundos: number;
  forcaPropria: number | null;
  forcaRival: number | null;
}): Mentality {
  throw new Error('not written yet: decidirMentalidadeCPU');
}
export function aiMentalityTick(m: Match): void {
  throw new Error('not written yet: aiMentalityTick');
}
export function applyMentalityPending(m: Match): void {
  throw new Error('not written yet: applyMentalityPending');
}
