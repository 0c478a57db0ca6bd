import { announce, DICE_FACES, type Match, random, record } from '../state/index.ts';

/** The sides change ends, and the dice decides how many go on. */
export function endInterval(m: Match): void {
  if (m.stage !== 'interval') return;
  m.half = 1;
  m.phase = 'dice';
  m.stage = 'dice-roll';
  m.timer = m.generation.params.DICE_ROLL;
  m.diceFace = Math.floor(random(m) * DICE_FACES.length);
  m.diceValue = DICE_FACES[m.diceFace]!;
  record(m, 'dice', { face: m.diceFace + 1, value: m.diceValue });
  announce(m, 'O DADO VAI DECIDIR', m.timer);
}
