import { clamp, round } from '#common';
import { waitLeft } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { isUsers, moveBond } from './bond.ts';
import { ownMorale, playerMorale } from './morale.ts';
import { RULES, TONES, type Tone } from './rules.ts';

/** Days until the user can talk to him again. */
export const talkWait = (c: CareerState, nome: string): number =>
  waitLeft(c.ath[nome]?.talk, RULES.talkWaitDays, c.date);

/** Talks to one of the user's athletes, and answers what his morale is now. */
export function talk(
  c: CareerState,
  nome: string,
  id: string,
): { tone: Tone; morale: number } | null {
  const record = c.ath[nome];
  const tone = TONES.find((one) => one.id === id);
  if (!record || !tone || !isUsers(c, record) || talkWait(c, nome) > 0) return null;
  record.talk = c.date;
  ownMorale(c, record, tone.morale, `conversa:${id}`);
  moveBond(record, tone.bond);
  return { tone, morale: playerMorale(c, nome) };
}

/** From form, morale and the bond with the coach, 0 to 100. */
export function confidence(c: CareerState, nome: string): number {
  const record = c.ath[nome];
  if (!record) return 50;
  const { notas, bond } = record;
  const mean = notas.reduce((sum, nota) => sum + nota, 0) / notas.length;
  const form = notas.length > 0 ? clamp(((mean - 3.5) / 6.5) * 100, 0, 100) : 50;
  const trust = isUsers(c, record) ? clamp(bond, 0, 100) : 50;
  return round(0.45 * form + 0.35 * playerMorale(c, nome) + 0.2 * trust);
}

export function confidenceLabel(value: number): string {
  if (value >= 80) return 'Muito alta';
  if (value >= 65) return 'Alta';
  if (value >= 45) return 'Estável';
  if (value >= 30) return 'Baixa';
  return 'Muito baixa';
}
