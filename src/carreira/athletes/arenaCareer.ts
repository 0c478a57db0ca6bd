import { round } from '#common';
import type { Pair } from '#engine';
import { dict } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { isReturning } from './availability.ts';
import { chemistry } from './chemistry.ts';
import { moraleMod, playerMorale } from './morale.ts';

/** An athlete as a match in the arena takes him. */
export interface AthletePreparation {
  /** Condition and rhythm, 0 to 1. */
  cond: number;
  pront: number;
  /** Easily hurt again. */
  retorno: boolean;
  /** What morale adds to his skill. */
  moral: number;
  /** How well he knows the others, -1 to 1. */
  quimica: number;
}

export interface VelboCareerInfo {
  /** Athletes may get injured. */
  lesoes: true;
  /** In the clubs' order, by name. */
  teams: Pair<Record<string, AthletePreparation>>;
}

function prepare(c: CareerState, abbr: string) {
  const athletes = dict<AthletePreparation>();
  for (const [nome, record] of Object.entries(c.ath)) {
    if (record.club !== abbr) continue;
    athletes[nome] = {
      cond: round(record.cond / 100, 4),
      pront: round(record.pront, 4),
      retorno: isReturning(c, record),
      moral: round(moraleMod(playerMorale(c, nome)), 4),
      quimica: round(chemistry(c, nome)?.mod ?? 0, 4),
    };
  }
  return athletes;
}

/** What a career brings into a match in the arena. */
export const arenaCareer = (
  c: CareerState,
  [one, other]: Readonly<Pair<string>>,
): VelboCareerInfo => ({ lesoes: true, teams: [prepare(c, one), prepare(c, other)] });
