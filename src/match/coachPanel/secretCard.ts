import { CARD_FACES } from '#broadcast';
import type { LiveMatchStats, SecretCardType } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import { type AthleteRow, athleteRow } from './athleteRows.ts';
import type { Choices } from './panel.ts';
import { isTimeForSpecials, refusalText } from './texts.ts';

/** Heads the list of those whom a card can be for; none for one that is for nobody. */
const TARGETS: Readonly<Record<SecretCardType | 'steal', string | null>> = {
  'gol-duplo': null,
  suspensao: 'Quem sai',
  penalti: 'Quem cobra',
  'penalti-shootout': 'Quem cobra',
  'jogador-estrela': 'Estrela',
  'penalti-reverso': 'Quem cobra',
  coringa: null,
  steal: null,
};

type HandCard = SessionView['hands'][0][number];

/** The person's card: the next to be played, else one that was. */
export const cardInHand = ({ hands: [hand] }: Pick<SessionView, 'hands'>): HandCard | undefined =>
  hand.find(({ used }) => !used) ?? hand[0];

/** What a card does once it is played; nothing yet for a joker that is to become something. */
const effectOf = (card: HandCard | undefined, { as }: Pick<Choices, 'as'>) =>
  card?.type === 'coringa' ? as : (card?.type ?? null);

export function eligibleFor(
  view: Pick<SessionView, 'hands' | 'cardTargets'>,
  choices: Pick<Choices, 'as'>,
): string[] | null {
  const effect = effectOf(cardInHand(view), choices);
  return effect && TARGETS[effect] ? (view.cardTargets?.[effect as SecretCardType] ?? []) : null;
}

/** What can become of a joker. */
export function jokerOptions({ jokerSteal }: Pick<SessionView, 'jokerSteal'>) {
  const types = Object.keys(CARD_FACES) as SecretCardType[];
  const options: [value: SecretCardType | 'steal', label: string][] = types
    .filter((type) => type !== 'coringa')
    .map((type) => [type, CARD_FACES[type].label]);
  if (jokerSteal) options.push(['steal', 'Roubar a carta do adversário']);
  return options;
}

/** How the person's card can be played. */
export interface CardPlay {
  card: HandCard | undefined;
  state: string;
  isJoker: boolean;
  targets: { title: string; rows: AthleteRow[] } | null;
  /** What it still needs, or why it can't be played now. */
  missing: string | null;
}

export function cardPlay(
  view: SessionView,
  choices: Pick<Choices, 'as' | 'target'>,
  stats: LiveMatchStats | null,
): CardPlay {
  const card = cardInHand(view);
  const unused = card?.used === false;
  const effect = effectOf(card, choices);
  const eligible = unused ? eligibleFor(view, choices) : null;
  const rowOf = (id: string) =>
    view.players
      .filter((athlete) => athlete.id === id)
      .map((athlete) => {
        const { team, pos } = athlete;
        const place = team === 0 ? pos : `${view.teams[1].abbr} · ${pos}`;
        return { ...athleteRow(view, athlete, stats, place), leaving: false };
      });
  const isOpen = view.secretCardWindowOpen;
  const missing = () => {
    if (!card) return 'Sem carta';
    if (!unused) return 'Carta usada';
    if (!isOpen) return refusalText('window-closed', view);
    if (!effect) return refusalText('invalid-joker-choice', view);
    return eligible && !choices.target ? refusalText('target-required', view) : null;
  };
  const ready = isOpen || isTimeForSpecials(view) ? 'Disponível' : 'Fora da janela';
  return {
    card,
    state: unused ? ready : 'Usada',
    isJoker: unused && card.type === 'coringa',
    targets: eligible && { title: TARGETS[effect!]!, rows: eligible.flatMap(rowOf) },
    missing: missing(),
  };
}

/** What is known of the rival's card; one that is being played is secret until it is turned. */
export function rivalCard({ hands }: Pick<SessionView, 'hands'>, concealed: boolean): string {
  const card = hands[1][0];
  if (!card) return '';
  const known = card.revealed && card.type && !concealed;
  const title = known ? ` (${CARD_FACES[card.type!].label})` : '';
  return `Adversário: ${card.used ? 'carta usada' : 'carta guardada'}${title}`;
}
