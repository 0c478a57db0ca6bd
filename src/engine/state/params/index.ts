import { ball } from './ball.ts';
import { carrying } from './carrying.ts';
import { deciding } from './deciding.ts';
import { duels } from './duels.ts';
import { human } from './human.ts';
import { interval } from './interval.ts';
import { keeper } from './keeper.ts';
import { kicking } from './kicking.ts';
import { reception } from './reception.ts';
import { running } from './running.ts';
import { setPieces } from './setPieces.ts';
import { squad } from './squad.ts';

/** The fixed step of a match, s. */
export const STEP = 1 / 120;

/** Every tuning constant of the engine. */
export const PARAMS = Object.freeze({
  STEP,
  ...ball,
  ...running,
  ...reception,
  ...carrying,
  ...duels,
  ...kicking,
  ...deciding,
  ...keeper,
  ...setPieces,
  ...squad,
  ...interval,
  ...human,
});

export type Difficulty = keyof typeof PARAMS.DIFFICULTY;
