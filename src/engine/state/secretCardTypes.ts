export const SECRET_CARD_TYPES = [
  'gol-duplo',
  'suspensao',
  'penalti',
  'penalti-shootout',
  'jogador-estrela',
  'penalti-reverso',
  'coringa',
] as const;
export type SecretCardType = (typeof SECRET_CARD_TYPES)[number];

/** A card's name in the announcement of its play. */
export const CARD_ANNOUNCE: Readonly<Record<SecretCardType, string>> = {
  'gol-duplo': 'GOL DUPLO 4 MIN',
  suspensao: 'EXPULSÃO TEMPORÁRIA',
  penalti: 'PÊNALTI',
  'penalti-shootout': 'DISPUTA DE PÊNALTI',
  'jogador-estrela': 'JOGADOR ESTRELA',
  'penalti-reverso': 'PÊNALTI REVERSO',
  coringa: 'CORINGA',
};

/** The side from which a card's target comes. */
export const CARD_TARGET_SIDE: Readonly<Record<SecretCardType, 'own' | 'opp' | null>> = {
  'gol-duplo': null,
  suspensao: 'opp',
  penalti: 'own',
  'penalti-shootout': 'own',
  'jogador-estrela': 'own',
  'penalti-reverso': 'opp',
  coringa: null,
};
