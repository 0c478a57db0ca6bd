import { moveCondition } from '../athletes/condition.ts';
import { type InjuryNotice, injure } from '../athletes/injuries.ts';
import { playerMorale } from '../athletes/morale.ts';
import { rnd } from '../base/index.ts';
import type { CareerDate, CareerState, TrainingSession } from '../state/index.ts';
import { improve } from './improve.ts';
import { RULES } from './rules.ts';
import { aproveitamento, cargaOf, effortOf, isRecovery, risk } from './sessions.ts';
import type { Trainee } from './trainee.ts';

/** Puts an athlete through the day's session number `slot`, and answers when he got hurt. */
export function train(
  c: CareerState,
  date: CareerDate,
  session: TrainingSession,
  slot: number,
  trainee: Trainee,
): InjuryNotice | null {
  const { athlete, record, returning } = trainee;
  const { nome, atributos } = athlete;
  const recovery = isRecovery(session);
  const worth = effortOf(session) * aproveitamento(record.cond, playerMorale(c, nome)).fator;

  record.tr = date;
  moveCondition(record, recovery ? RULES.recupera : -cargaOf(session));
  trainee.rhythm += RULES.prontSessao * worth * (recovery ? RULES.prontRecuperacao : 1);
  if (!recovery) improve(c, date, session.foco, trainee, RULES.sessaoBase * worth);

  const chance = risk(session, record.cond / 100, (atributos.fisico ?? 10) / 20, returning);
  if (rnd(c, 'treino', date, nome, slot) >= chance) return null;
  const notice = injure(c, nome, `treino:${date}:${slot}`);
  return notice && { ...notice, origem: 'treino' };
}
