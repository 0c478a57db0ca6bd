import {
  type Match,
  other,
  PHASE_BOUNDARIES,
  type PlayerRecord,
  type Refused,
  type SecretCardType,
  type Side,
} from '../state/index.ts';
import { addSanction, processSanctions } from './booking.ts';
import { type SetPieceCall, startSetPiece } from './setPiece.ts';

const { DOUBLE, RESTORE, END } = PHASE_BOUNDARIES;
/** Regulation seconds of a double-goal spell and of a suspension. */
const SPELL = 240;

/** What a joker may become. */
export type EffectType = Exclude<SecretCardType, 'coringa'>;
/** What the log and whoever played the card are told. */
interface CardNews {
  until?: number;
  target?: string;
  player?: string;
}
/** `target` is an athlete whenever the type asks for one. */
type CardEffect = (m: Match, team: Side, target: PlayerRecord | null) => CardNews | Refused;

export const CARD_EFFECTS: Readonly<Record<EffectType, CardEffect>> = {
  'gol-duplo': doubleGoals,
  suspensao: suspend,
  penalti: (m, attackingTeam, taker) =>
    kick(m, { attackingTeam, kind: 'penalty', taker, purpose: 'card-penalty' }),
  'penalti-shootout': (m, attackingTeam, taker) =>
    kick(m, { attackingTeam, kind: 'shootout', taker, purpose: 'card-penalty' }),
  'jogador-estrela': nameStar,
  'penalti-reverso': (m, activator, taker) =>
    kick(m, {
      attackingTeam: other(activator),
      kind: 'penalty',
      taker,
      purpose: 'card-reverso',
      meta: { activator },
    }),
};

/** The stretch from 17:00 to 23:00 doesn't use up an effect's time; 36:00 ends it. */
export function cardDurationEnd(from: number, duration: number): number {
  const before = Math.max(0, DOUBLE - from);
  if (duration <= before) return from + duration;
  return Math.min(END, Math.max(from, RESTORE) + duration - before);
}

function doubleGoals(m: Match, team: Side): CardNews {
  const until = cardDurationEnd(m.clock, SPELL);
  m.cardDoubleUntil[team] = until;
  return { until };
}

/** He leaves at once. */
function suspend(m: Match, _team: Side, target: PlayerRecord | null): CardNews {
  const until = cardDurationEnd(m.clock, SPELL);
  addSanction(m, target!, 'secret', m.clock, until);
  processSanctions(m);
  return { target: target!.id, until };
}

function nameStar(m: Match, team: Side, target: PlayerRecord | null): CardNews {
  m.starPlayer[team] = target!.id;
  return { player: target!.id };
}

function kick(m: Match, call: SetPieceCall): CardNews | Refused {
  const started = startSetPiece(m, call);
  return started.accepted ? { player: call.taker!.id } : started;
}
