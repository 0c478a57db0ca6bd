import { moveFans } from '../../ambience/fans.ts';
import { transfer as heatRivalry } from '../../ambience/index.ts';
import { teamMorale } from '../../athletes/index.ts';
import { ownMorale } from '../../athletes/morale.ts';
import { movePatience } from '../../core/patience.ts';
import type { CareerState, InboxMessage } from '../../state/index.ts';
import { type Decision, openDecisions, sceneOf } from './decisions.ts';
import { answerMinutes } from './minutes.ts';
import { isRenewal, refreshRenewals, settleRenewal } from './renewals.ts';
import type { Effects } from './scenes.ts';

/** Lets the user's words have their effect on whomever the scene is about. */
function apply(c: CareerState, moves: Effects, { data }: Decision) {
  const { user } = c;
  const { team = 0, fans = 0, opp = 0, rival, player = 0, board = 0 } = moves;
  const { oppAbbr, mvp } = data;
  teamMorale(c, user, team, 'decisao', true);
  moveFans(c, user, fans);
  if (typeof oppAbbr === 'string') {
    teamMorale(c, oppAbbr, opp, 'provocacao');
    if (rival) heatRivalry(c, user, oppAbbr);
  }
  const spokenOf = typeof mvp === 'string' && c.ath[mvp];
  if (spokenOf) ownMorale(c, spokenOf, player, 'coletiva');
  movePatience(c, user, board);
}

/** The user answers a decision; nothing when it can't be answered so. */
export function answer(
  c: CareerState,
  messageId: string,
  optionId: string,
): NonNullable<InboxMessage['answer']> | null {
  const decision = openDecisions(c).find(({ id }) => id === messageId);
  const option = decision && sceneOf(decision).options.find(({ id }) => id === optionId);
  if (!decision || !option) return null;
  if (isRenewal(decision) && !settleRenewal(c, decision, optionId)) return null;
  if (decision.def === 'minutos') answerMinutes(c, String(decision.data.nome), optionId);
  apply(c, option.moves, decision);
  const { id, label, effect } = option;
  decision.answer = { id, label, effect };
  decision.read = true;
  if (isRenewal(decision)) refreshRenewals(c);
  return decision.answer;
}
