import type { TeamStyle } from '../state/index.ts';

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
