import { round } from '#common';
import { active, type Match } from '../state/index.ts';
import { viewShootout } from './viewKicks.ts';

/** A match in a few lines, for tools and probes. */
export function summary(m: Match) {
  const shootout = viewShootout(m);
  return {
    version: m.version,
    seed: m.seed,
    tick: m.tick,
    clock: round(m.clock, 3),
    elapsed: round(m.elapsed, 3),
    phase: m.phase,
    stage: m.stage,
    score: [...m.score],
    active: [active(m, 0).length, active(m, 1).length],
    format: { ...m.format },
    dice: m.diceValue,
    target: m.target,
    mbIndex: m.mbIndex,
    finished: m.finished,
    winner: m.winner,
    conclusion: m.conclusion,
    teamStats: m.teamStats.map((stats) => ({ ...stats })),
    shootout: shootout && {
      score: shootout.score,
      taken: shootout.taken,
      history: shootout.history,
    },
    events: m.events.length,
    commands: m.commands.length,
  };
}
