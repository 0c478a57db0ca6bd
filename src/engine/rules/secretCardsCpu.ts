import {
  type HandCard,
  isDuel,
  type Match,
  other,
  type Payload,
  random,
  type SecretCardType,
  SIDES,
  type Side,
} from '../state/index.ts';
import { presidentEligible, presidentPenalty } from './president.ts';
import { handOf, jokerStealAvailable, playCard } from './secretCards.ts';
import { secretCardWindowOpen } from './specials.ts';

/** Which card goes first, by the score. */
const BEHIND: readonly SecretCardType[] = [
  'gol-duplo',
  'jogador-estrela',
  'penalti',
  'penalti-shootout',
  'suspensao',
  'penalti-reverso',
  'coringa',
];
const AHEAD: readonly SecretCardType[] = [
  'suspensao',
  'penalti-reverso',
  'penalti',
  'penalti-shootout',
  'gol-duplo',
  'jogador-estrela',
  'coringa',
];
const LEVEL: readonly SecretCardType[] = [
  'penalti',
  'penalti-shootout',
  'gol-duplo',
  'suspensao',
  'jogador-estrela',
  'penalti-reverso',
  'coringa',
];

/** Once a second of live play the computer's clubs think about their cards and presidents. */
export function aiCardTick(m: Match, dt: number): void {
  if (m.stage !== 'live' || m.finished || isDuel(m) || m.selection) return;
  m.aiCardTimer += dt;
  if (m.aiCardTimer < 1) return;
  m.aiCardTimer = 0;
  for (const team of SIDES) if (team !== m.userTeam) decide(m, team);
}

function decide(m: Match, team: Side): void {
  const lead = m.score[team] - m.score[other(team)];
  const hand = handOf(m, team).filter((card) => !card.used);
  if (hand.length > 0 && secretCardWindowOpen(m) && random(m) < cardChance(m.clock, lead)) {
    const card = aiChooseCard(hand, lead);
    const as = card.type === 'coringa' ? jokerChoice(m, team, lead) : null;
    playCard(m, team, { cardId: card.id, as } satisfies Payload);
  }
  if (presidentEligible(m, team) && random(m) < presidentChance(m.clock, lead)) {
    presidentPenalty(m, team);
  }
}

/** A second, growing towards the end. */
function cardChance(clock: number, lead: number): number {
  let chance = 1 / 110;
  if (clock >= 600 && lead < 0) chance *= 3;
  if (clock >= 1800) chance *= 4;
  if (clock >= 2040) chance *= 3;
  return chance;
}

function presidentChance(clock: number, lead: number): number {
  if (clock >= 1500 && lead < 0) return 1 / 55;
  return clock >= 2040 ? 1 / 40 : 1 / 260;
}

function aiChooseCard(hand: readonly HandCard[], lead: number): HandCard {
  const order = lead < 0 ? BEHIND : lead > 0 ? AHEAD : LEVEL;
  return hand.reduce((best, card) =>
    order.indexOf(card.type) < order.indexOf(best.type) ? card : best,
  );
}

function jokerChoice(m: Match, team: Side, lead: number): SecretCardType | 'steal' {
  if (jokerStealAvailable(m, team) && random(m) < 0.5) return 'steal';
  return lead < 0 ? 'gol-duplo' : 'suspensao';
}
