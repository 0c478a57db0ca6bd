import { athletesOf } from '#clubs';
import type { CareerState } from '../state/index.ts';
import { type NumberedDraw, pick } from './choose.ts';
import { realOf } from './realPeople.ts';

/** Everybody's name, wherever he is or has been. */
const namesInUse = ({ world, draft, free, ath, clubs }: CareerState): string[] => [
  ...world.teams.flatMap(athletesOf).map(({ athlete }) => athlete.nome),
  ...Object.keys(draft.pool),
  ...free.map(({ nome }) => nome),
  ...Object.keys(ath),
  ...Object.values(clubs).map(({ coach }) => coach),
];

/** A name for somebody new, by which nobody else in the career could be meant. */
export const invent = (c: CareerState, draw: NumberedDraw): string | null =>
  pick(draw, namesInUse(c), realOf(c));
