import { testTeam } from './match.fixture.ts';
import { NimbraEngine } from './nimbraEngine.ts';

/** Where ball and athletes are in every tenth second of a match, to the last digit. */
export function course(seed: number, steps: number): number[] {
  const match = new NimbraEngine([testTeam('AZU'), testTeam('VER')], { seed });
  const places = [];
  for (let step = 0; step < steps; step++) {
    match.step();
    if (step % 1200 > 0) continue;
    places.push(match.ball.x, match.ball.y, ...match.players.flatMap(({ x, y }) => [x, y]));
  }
  return places;
}
