import {
  ASSIST_MODES,
  type Assist,
  type AssistMode,
  type CommandResult,
  type Match,
  type Payload,
  record,
  refuse,
} from '../state/index.ts';

const isMode = (value: unknown): value is AssistMode =>
  (ASSIST_MODES as readonly unknown[]).includes(value);

/** What a caller asks for, with "semi" for everything that is no mode. */
export function normAssist(assist: unknown): Assist {
  const { pass, shot } = (assist ?? {}) as Partial<Record<keyof Assist, unknown>>;
  return { pass: isMode(pass) ? pass : 'semi', shot: isMode(shot) ? shot : 'semi' };
}

export function setAssist(
  m: Match,
  payload: Payload,
): CommandResult<{ pass: AssistMode; shot: AssistMode }> {
  if (m.userTeam === null) return refuse('no-control');
  const pass = payload.pass ?? m.assist.pass;
  const shot = payload.shot ?? m.assist.shot;
  if (!isMode(pass) || !isMode(shot)) return refuse('invalid');
  if (pass === m.assist.pass && shot === m.assist.shot) return refuse('unchanged');
  m.assist = { pass, shot };
  record(m, 'assist', m.assist);
  return { accepted: true, pass, shot };
}
