import { teamMorale } from '../athletes/index.ts';
import { counted, type Refusal, waitLeft } from '../base/index.ts';
import { form } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { init } from './records.ts';
import { RULES, TALKS, type TalkTone } from './rules.ts';

/** What a talk would do to a squad's morale, after its last game and in its present mood. */
export function talkEffect(c: CareerState, abbr: string, tone: string): number {
  const [last] = form(c, abbr, 1);
  const morale = c.clubs[abbr]?.morale ?? 60;
  switch (tone) {
    case 'elogiar':
      return last === 'V' ? 3 : last === 'D' ? -1 : 1;
    case 'cobrar':
      if (last === 'D') return morale >= 55 ? 3 : -3;
      return last === 'V' ? -2 : 0;
    case 'aliviar':
      return morale < 50 ? 3 : morale >= 70 ? -1 : 1;
    default:
      return 1;
  }
}

/** Days until a coach can talk to his squad again. */
export const talkWaitOf = (c: CareerState, abbr: string): number =>
  waitLeft(c.clubs[abbr]?.talk, RULES.talk.wait, c.date);

export const talkWait = (c: CareerState): number => talkWaitOf(c, c.user);

/** A coach talks to his squad; answers what it did to its morale. */
export function holdTalk(c: CareerState, abbr: string, tone: TalkTone['id']): number {
  const delta = talkEffect(c, abbr, tone);
  c.clubs[abbr]!.talk = c.date;
  teamMorale(c, abbr, delta, 'conversa-grupo', false, RULES.talk.days);
  return delta;
}

/** The user talks to his squad. */
export function teamTalk(
  c: CareerState,
  id: string,
): { ok: true; tone: TalkTone; delta: number } | Refusal {
  const tone = TALKS.find((one) => one.id === id);
  if (!tone) return { error: 'Tom desconhecido' };
  const wait = talkWait(init(c));
  if (wait > 0) {
    return { error: `Conversa com o grupo de novo em ${counted(wait, 'dia', 'dias')}` };
  }
  return { ok: true, tone, delta: holdTalk(c, c.user, tone.id) };
}
