import { type MatchEvent, other, type SecretCardType } from '#engine';
import type { CardDescription, WatchedView } from './moment.ts';
import { athleteName, clubTag } from './names.ts';

const CARD_LABELS: Readonly<Record<SecretCardType, string>> = {
  'gol-duplo': 'GOL DUPLO',
  suspensao: 'SUSPENSÃO',
  penalti: 'PÊNALTI',
  'penalti-shootout': 'PÊNALTI SHOOTOUT',
  'jogador-estrela': 'JOGADOR ESTRELA',
  'penalti-reverso': 'PÊNALTI REVERSO',
  coringa: 'CORINGA',
};

type CardEvent = Extract<MatchEvent, { kind: 'secret-card' }>;

function effectOf(view: WatchedView, { team, cardType, player, target }: CardEvent): string {
  const owner = clubTag(view, team);
  const rival = clubTag(view, other(team));
  const who = athleteName(view, player);
  const kicks = who && ` · ${who} COBRA`;
  switch (cardType) {
    case 'gol-duplo':
      return `CADA GOL DE ${owner} VALE 2 POR 4 MINUTOS`;
    case 'suspensao':
      return `${athleteName(view, target) || `UM JOGADOR DE ${rival}`} FORA POR 4 MINUTOS`;
    case 'penalti':
      return `PÊNALTI NA MARCA${kicks}`;
    case 'penalti-shootout':
      return `COBRANÇA DO MEIO-CAMPO${kicks}`;
    case 'jogador-estrela':
      return `PRÓXIMO GOL DE ${who || 'SEU ESTRELA'} VALE 2`;
    case 'penalti-reverso':
      return `${rival} COBRA. SE ERRAR, GOL DE ${owner}`;
    case 'coringa':
      return '';
  }
}

/** Says what a played card did. A joker is told by the card's type in its club's hand. */
export function describeCard(view: WatchedView, event: CardEvent): CardDescription {
  const { team, cardType, cardId } = event;
  const owner = clubTag(view, team);
  const held = view.hands?.[team].find(({ id }) => id === cardId);
  const joker = cardType === 'coringa' || held?.type === 'coringa';
  const label = CARD_LABELS[cardType];
  const does = effectOf(view, event);
  if (!joker) {
    const said = { cardLabel: label, cardEffect: does, headline: label, does };
    return { cardType, joker, jokerAs: null, ...said, owner };
  }
  const steals = event.jokerAs === 'steal';
  const headline = steals ? `ROUBA A CARTA DE ${clubTag(view, other(team))}` : `VIRA ${label}`;
  return {
    cardType,
    joker,
    jokerAs: steals ? 'steal' : cardType,
    cardLabel: CARD_LABELS.coringa,
    cardEffect: steals ? headline : `${headline} · ${does}`,
    headline,
    does,
    owner,
  };
}
