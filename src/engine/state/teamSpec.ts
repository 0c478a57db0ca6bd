import type { AttributeField, Position } from '#clubs';
import type { SecretCardType } from './secretCardTypes.ts';

/** "PRES" is a president's avatar. */
export type PlayerPosition = Position | 'PRES';

/** One secret card in a club's hand. */
export interface HandCard {
  id: string;
  type: SecretCardType;
  used: boolean;
  /** The opponent may see its type. */
  revealed: boolean;
  /** Taken from the opponent's hand. */
  stolen: boolean;
  /** Side it was taken from. */
  from: number | null;
  /** Regulation second when played. */
  usedAt: number | null;
  /** What a joker was played as. */
  as: SecretCardType | 'steal' | null;
  /** Granted on top of the ordinary hand. */
  extra: boolean;
  /** Where it came from, as the caller says. */
  origem: string | null;
}

export interface PresidentSpec {
  name: string;
  goals: number;
  attempts: number;
  /** 0 to 20. */
  pontuacao: number | null;
}

/** A career athlete's shape on the day, each 0 to 1. */
export interface Preparation {
  cond: number;
  pront: number;
}

export interface AthleteSpec {
  id: string;
  name: string;
  number: number;
  pos: PlayerPosition;
  /** 0 to 1, morale and chemistry included. */
  skill: number;
  /** The register's sheet, 0 to 20. */
  atributos: Partial<Record<AttributeField, number>> | null;
  moraleMod: number;
  chemistryMod?: number;
  personId: string | null;
  /** False when he may not play. */
  apto: boolean;
  preparo: Preparation | null;
  /** Just back from an injury. */
  emRetorno: boolean;
}

export interface Formation {
  id: string | null;
  label: string | null;
  name: string | null;
}

export type Mentality = 'defensiva' | 'equilibrada' | 'ofensiva';

/** A team's style; every field may be missing in a stored plan. */
export interface TeamStyle {
  preset?: 'posse' | 'pressao' | 'transicao' | 'bloco' | '';
  ment?: Mentality;
  passe?: 'curto' | 'misto' | 'longo';
  bloco?: 'baixo' | 'medio' | 'alto';
  marca?: 'recuar' | 'padrao' | 'pressao';
  expressao?: 'disciplinado' | 'expressivo';
}

/** A base spot: depth from the own goal line and width, as fractions of the pitch. */
export interface HomeSpot {
  hx: number;
  hy: number;
  zone: string | null;
}

export interface Instruction {
  attack: string | null;
  defense: string | null;
  markTarget: string | null;
}

/** With and without the ball. */
export type Role = 'attack' | 'defense';
export type ByRole<T> = Record<Role, T>;
export type FormatKind = 'dice' | 'matchball';

/** A club's choice for one reduced format. */
export interface FormatPack extends ByRole<string[]> {
  zones?: ByRole<Record<string, string>>;
}

/** A club's plan, by athlete id. Callers hand it in unchecked: readers test what they read. */
export interface EngineTacticsSpec {
  version: 1 | 2;
  withBall?: Record<string, HomeSpot>;
  withoutBall?: Record<string, HomeSpot>;
  instructions?: Record<string, Instruction>;
  preferences?: {
    style?: TeamStyle;
    /** The keeper stays on when his side attacks in a reduced format. */
    attackWithGk?: boolean;
    dice?: ByRole<string[]>;
    matchball?: ByRole<string[]>;
    /** Packs by kind and logical size. */
    formats?: Partial<Record<FormatKind, Record<string, FormatPack>>>;
    /** Zones by kind, athletes a side, role and athlete. */
    fasePos?: Partial<Record<FormatKind, Record<string, Partial<ByRole<Record<string, string>>>>>>;
    rotation?: { intensity?: 'off' | 'normal'; minutes?: number };
    /** The person approves each rotation. */
    rodizioAprovacao?: boolean;
  };
}

/** One club as the engine keeps it. */
export interface TeamSpec {
  id: string;
  abbr: string;
  name: string;
  players: AthleteSpec[];
  starters: string[];
  escalationOrder: string[];
  formation: Formation | null;
  presidents: PresidentSpec[];
  cards: HandCard[];
  tactics: EngineTacticsSpec | null;
}

/** An athlete as a caller gives him; only the name or the id is needed. */
export type AthleteInput = Partial<Omit<AthleteSpec, 'preparo' | 'pos' | 'skill'>> & {
  nome?: string;
  numero?: number;
  pos?: string;
  position?: string;
  skill?: number | null;
  /** 0 to 20. */
  pontuacao?: number | null;
  /** 0 to 1. */
  rating?: number | null;
  preparo?: Partial<Preparation> | null;
};

/** One club as a caller gives it; what is missing or wrong is replaced. */
export interface TeamInput {
  id?: string;
  abbr?: string;
  name?: string;
  players?: AthleteInput[];
  starters?: string[];
  escalationOrder?: string[];
  formation?: Formation | null;
  presidents?: (Partial<PresidentSpec> & { nome?: string })[];
  cards?: (string | { id?: string; type: string; extra?: boolean; origem?: string | null })[];
  tactics?: EngineTacticsSpec | null;
  /** Shifts of this match by athlete id. */
  moraleMods?: Record<string, number>;
  chemistryMods?: Record<string, number>;
}
