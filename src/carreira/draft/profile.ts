import { round } from '#common';
import { rnd } from '../base/index.ts';
import type { CareerState, ProspectProfile } from '../state/index.ts';
import { RULES } from './rules.ts';

const [youngest, oldest] = RULES.age;
const HOT_HEADED = 0.25;

/** Draws what a prospect is like. */
export function drawProfile(c: CareerState, nome: string): ProspectProfile {
  const trait = (key: string) => round(30 + rnd(c, key, nome) * 70);
  return {
    idade: youngest + Math.floor(rnd(c, 'idade', nome) * (oldest - youngest + 1)),
    pot: round(rnd(c, 'pot', nome), 2),
    prof: trait('prof'),
    amb: trait('amb'),
    temp: rnd(c, 'temp', nome) < HOT_HEADED ? 'explosivo' : 'calmo',
    gerado: true,
    desde: c.season,
  };
}

const label = (value: number, high: number, middle: number): string => {
  if (value >= high) return 'Alto';
  return value >= middle ? 'Médio' : 'Baixo';
};

/** Of a potential, 0 to 1. */
export const potLabel = (pot: number): string => label(pot, 0.66, 0.33);
/** Of professionalism or ambition, 30 to 100. */
export const traitLabel = (trait: number): string => label(trait, 75, 45);
