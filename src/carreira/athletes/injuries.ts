import { clamp, entriesOf, StableMath } from '#common';
import { addDays, rnd } from '../base/index.ts';
import type { AthleteCareer, CareerDate, CareerState, InjuryGrade } from '../state/index.ts';
import { isReturning } from './availability.ts';
import { RULES } from './rules.ts';
import { playerIn } from './whereabouts.ts';

const { injury } = RULES;

export interface InjuryNotice {
  nome: string;
  club: string | null;
  grade: InjuryGrade;
  days: number;
  until: CareerDate;
  /** Set when it didn't happen in a match. */
  origem?: 'treino';
}

/** Seconds of play, counted more the more tired they find him. */
function exposure(condition: number, share: number): number {
  const pace = 1 + (1 - condition) * injury.fatigueCond;
  const exhausted = injury.fatigueSeconds / pace;
  const played = injury.matchSeconds * share;
  const tiring = Math.min(played, exhausted);
  const growth = (injury.fatigue - 1) / (2 * exhausted);
  return tiring + growth * tiring ** 2 + (played - tiring) * injury.fatigue;
}

/** That an athlete gets hurt in his share of a simulated match, 0 to 1. */
export function injuryChance(
  c: CareerState,
  record: AthleteCareer,
  nome: string,
  share: number,
): number {
  const condition = record.cond / 100;
  const body = record.club === null ? null : playerIn(c, record.club, nome);
  const physique = clamp((body?.p.atributos.fisico ?? 10) / 20, 0, 1);
  const rate =
    injury.rate *
    (1 + (1 - condition) * (injury.condition - 1)) *
    (record.pos === 'GOL' ? injury.keeper : 1) *
    (1 - injury.physical * physique) *
    (isReturning(c, record) ? injury.comeback : 1);
  return 1 - StableMath.exp(-rate * exposure(condition, share) * injury.simScale);
}

function drawGrade(draw: number): InjuryGrade {
  let left = draw;
  for (const [grade, { chance }] of entriesOf(injury.grades)) {
    if (left < chance) return grade;
    left -= chance;
  }
  return 'leve';
}

/** Hurts an athlete; `occasion` names the match or the training, which decides how badly. */
export function injure(c: CareerState, nome: string, occasion: string): InjuryNotice | null {
  const record = c.ath[nome];
  if (!record) return null;
  const grade = drawGrade(rnd(c, occasion, nome, 'grau'));
  const [least, most] = injury.grades[grade].days;
  const days = least + Math.floor(rnd(c, occasion, nome, 'dias') * (most - least + 1));
  const until = addDays(c.date, days);
  record.inj = { grade, from: c.date, until, days, told: false };
  record.injN++;
  return { nome, club: record.club, grade, days, until };
}
