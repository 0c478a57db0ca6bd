import { roleScore } from '../squad/attributes.ts';
import { podeEntrar } from '../squad/eligibility.ts';
import {
  announce,
  athlete,
  CARD_ANNOUNCE,
  CARD_TARGET_SIDE,
  type CommandResult,
  type HandCard,
  highest,
  type Match,
  other,
  type Payload,
  type PlayerRecord,
  record,
  refuse,
  type SecretCardType,
  type Side,
  teamName,
} from '../state/index.ts';
import { CARD_EFFECTS, type EffectType } from './secretCardEffects.ts';
import { secretCardWindowOpen } from './specials.ts';

type Answer = CommandResult<Record<string, unknown>>;

export const handOf = (m: Match, team: Side): HandCard[] => m.hands[team];

const cardById = (m: Match, team: Side, id: unknown): HandCard | null =>
  handOf(m, team).find((card) => card.id === id) ?? null;

/** The rival's first card that is still a secret. */
const stealableCard = (m: Match, team: Side): HandCard | undefined =>
  handOf(m, other(team)).find((card) => !card.used && !card.revealed);

export const jokerStealAvailable = (m: Match, team: Side): boolean =>
  stealableCard(m, team) !== undefined;

/** Whom a card may name: outfielders on the pitch. */
export function cardTargets(
  m: Match,
  team: Side,
  type: SecretCardType,
): { side: 'own' | 'opp' | null; team: Side | null; eligible: string[] } {
  const side = CARD_TARGET_SIDE[type];
  if (!side) return { side, team: null, eligible: [] };
  const targeted = side === 'own' ? team : other(team);
  const eligible = m.players
    .filter((p) => p.team === targeted && p.active && !p.gk && !p.president && podeEntrar(m, p))
    .map((p) => p.id);
  return { side, team: targeted, eligible };
}

/** Plays a card of the club's own hand; a refused one stays there. */
export function playCard(m: Match, team: Side, payload: Payload): Answer {
  if (m.finished) return refuse('finished');
  const card = cardById(m, team, payload.cardId);
  if (!card) return refuse('card-not-owned');
  if (card.used) return refuse('card-used');
  if (!secretCardWindowOpen(m)) return refuse('window-closed');

  const joker = card.type === 'coringa';
  if (joker && payload.as === 'steal') return steal(m, team, card);
  const type = joker ? payload.as : card.type;
  if (!hasEffect(type)) return refuse('invalid-joker-choice');
  const choice = chooseTarget(m, team, type, payload.playerId);
  return choice.accepted ? playSecretCard(m, team, card, type, choice.target) : choice;
}

const hasEffect = (type: unknown): type is EffectType =>
  typeof type === 'string' && Object.hasOwn(CARD_EFFECTS, type);

/** A person names the target himself. */
function chooseTarget(
  m: Match,
  team: Side,
  type: EffectType,
  playerId: unknown,
): CommandResult<{ target: PlayerRecord | null }> {
  const { side, eligible } = cardTargets(m, team, type);
  if (!side) return { accepted: true, target: null };
  if (playerId) {
    const id = eligible.find((candidate) => candidate === playerId);
    if (!id) return { ...refuse('invalid-target'), eligible };
    return { accepted: true, target: athlete(m, id) };
  }
  if (team === m.userTeam) return { ...refuse('target-required'), eligible };
  const target = pickCardTarget(m, eligible);
  return target ? { accepted: true, target } : refuse('no-eligible-target');
}

/** The computer names the fittest for his own position. */
const pickCardTarget = (m: Match, eligible: readonly string[]): PlayerRecord | null =>
  highest(
    eligible.flatMap((id) => athlete(m, id) ?? []),
    (p) => roleScore(p),
  );

function playSecretCard(
  m: Match,
  team: Side,
  card: HandCard,
  type: EffectType,
  target: PlayerRecord | null,
): Answer {
  const news = CARD_EFFECTS[type](m, team, target);
  if ('reason' in news) return news;
  spend(m, card, type);
  record(m, 'secret-card', { team, cardType: type, cardId: card.id, ...news });
  const answer = { accepted: true, cardId: card.id, type, ...news } as const;
  // A kick has an announcement of its own.
  if (m.setPiece) return { ...answer, pending: true };
  announce(m, `CARTA · ${CARD_ANNOUNCE[type]} · ${teamName(m, team)}`, 1.6);
  return answer;
}

function spend(m: Match, card: HandCard, as: EffectType | 'steal'): void {
  card.used = true;
  card.revealed = true;
  card.usedAt = m.clock;
  if (card.type === 'coringa') card.as = as;
}

/** The stolen card may still be played, by the thief and for his own side. */
function steal(m: Match, team: Side, joker: HandCard): Answer {
  const rival = other(team);
  const stolen = stealableCard(m, team);
  if (!stolen) return refuse('nothing-to-steal');
  spend(m, joker, 'steal');
  m.hands[rival] = handOf(m, rival).filter((card) => card !== stolen);
  m.hands[team].push({ ...stolen, stolen: true, from: rival, revealed: true });
  record(m, 'secret-card', {
    team,
    cardType: 'coringa',
    cardId: joker.id,
    jokerAs: 'steal',
    stolenCardId: stolen.id,
    stolenType: stolen.type,
  });
  announce(m, `CORINGA · ${teamName(m, team)} ROUBOU UMA CARTA`, 1.6);
  return {
    accepted: true,
    cardId: joker.id,
    type: 'coringa',
    as: 'steal',
    stolen: stolen.id,
    stolenType: stolen.type,
  };
}
