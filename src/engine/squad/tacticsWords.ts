import type { SecretCardType, TeamStyle } from '../state/index.ts';

/** Zones of the tactics board: 5 in attack, 10 in midfield in two rows, 5 in defence. */
export const ZONE_IDS: readonly string[] = [
  ...['A1', 'A2', 'A3', 'A4', 'A5'],
  ...['M1', 'M2', 'M3', 'M4', 'M5'],
  ...['M6', 'M7', 'M8', 'M9', 'M10'],
  ...['D1', 'D2', 'D3', 'D4', 'D5'],
];

/** Instructions with the ball that only a keeper has. */
export const KEEPER_ATK = ['na-meta', 'sair', 'lancar'] as const;
export type KeeperInstruction = (typeof KEEPER_ATK)[number];
/** Instructions with the ball. */
export const ATK_OK: readonly string[] = [
  'ficar',
  'subir',
  'apoio',
  'cobertura',
  'laterais',
  'meio',
  'aproximar',
  'segundo-atacante',
  'chegar',
  'pivo',
  'desmarque',
  'recuar',
  ...KEEPER_ATK,
];
/** Instructions without the ball. */
export const DEF_OK: readonly string[] = [
  'cercar',
  'manter',
  'pressionar',
  'roubar',
  'marcar',
  'adiantar',
];
/** Roles of an opponent to mark. */
export const MARK_ROLES: readonly string[] = ['ponta', 'nove', 'meia', 'criador'];

export const STYLE_OK: Readonly<Record<keyof TeamStyle, readonly string[]>> = {
  preset: ['posse', 'pressao', 'transicao', 'bloco', ''],
  ment: ['defensiva', 'equilibrada', 'ofensiva'],
  passe: ['curto', 'misto', 'longo'],
  bloco: ['baixo', 'medio', 'alto'],
  marca: ['recuar', 'padrao', 'pressao'],
  expressao: ['disciplinado', 'expressivo'],
};

export const SECRET_CARD_TYPES: readonly SecretCardType[] = [
  'gol-duplo',
  'suspensao',
  'penalti',
  'penalti-shootout',
  'jogador-estrela',
  'penalti-reverso',
  'coringa',
];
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
