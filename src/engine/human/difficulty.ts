import {
  type CommandResult,
  type Difficulty,
  type Match,
  PARAMS,
  record,
  refuse,
} from '../state/index.ts';

const LEVELS = PARAMS.DIFFICULTY;

/** Puts the level's factors on the athletes of the computer's club, when a person plays it. */
export function applyDifficulty(m: Match): void {
  const { attr, think } = LEVELS[m.difficulty];
  const scales = m.userTeam !== null && (attr !== 1 || think !== 1);
  for (const p of m.players) {
    const scaled = scales && p.team !== m.userTeam;
    p.diffMult = scaled ? attr : null;
    p.thinkMult = scaled ? think : null;
  }
}

export const isLevel = (level: unknown): level is Difficulty =>
  typeof level === 'string' && Object.hasOwn(LEVELS, level);

export function setDifficulty(m: Match, level: unknown): CommandResult<{ level: Difficulty }> {
  if (!isLevel(level)) return refuse('invalid');
  if (m.userTeam === null) return refuse('no-control');
  if (level === m.difficulty) return refuse('unchanged');
  m.difficulty = level;
  applyDifficulty(m);
  record(m, 'difficulty', { level });
  return { accepted: true, level };
}
