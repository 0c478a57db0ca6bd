import type { AttributeField, Position } from '#clubs';

export const ATTR_LABEL: Readonly<Record<AttributeField, string>> = {
  desarme: 'Desarme',
  fisico: 'Físico',
  chute: 'Chute',
  passe: 'Passe',
  velocidade: 'Velocidade',
  shootout: 'Shootout',
  penalti: 'Pênalti',
  drible: 'Drible',
  saidaGol: 'Saída do gol',
  reflexoGol: 'Reflexo',
  alcanceGol: 'Alcance',
  defesaPenalti: 'Defender pênalti',
  defesaShootout: 'Defender shootout',
};

interface PositionAttributes {
  /** Those that decide most. */
  main: readonly AttributeField[];
  others: readonly AttributeField[];
}

/** What is shown of an athlete, the most important first. */
export const ATTRIBUTES: Readonly<Record<Position, PositionAttributes>> = {
  GOL: {
    main: ['reflexoGol', 'alcanceGol', 'saidaGol'],
    others: ['defesaPenalti', 'defesaShootout', 'passe', 'chute'],
  },
  ZAG: {
    main: ['desarme', 'fisico'],
    others: ['passe', 'velocidade', 'drible', 'chute', 'shootout', 'penalti'],
  },
  MEI: {
    main: ['passe', 'velocidade', 'drible'],
    others: ['desarme', 'chute', 'fisico', 'shootout', 'penalti'],
  },
  ATA: {
    main: ['chute', 'drible', 'velocidade'],
    others: ['passe', 'fisico', 'desarme', 'shootout', 'penalti'],
  },
};
