import { type AttributeField, KEEPER_FIELDS, OUTFIELD_FIELDS } from '#clubs';
import { RULES as ATHLETES } from '../athletes/rules.ts';
import type { DayBlock, Duration, FocusId, Intensity } from '../state/index.ts';

/** A usual session is one of medium intensity and 60 minutes; factors are relative to it. */
export const RULES = {
  /** What a usual session adds to attributes, shared among the fields of its focus. */
  sessaoBase: 0.08,
  /** On gains, load and rhythm. */
  intensidade: { leve: 0.55, media: 1, alta: 1.35 },
  duracao: { 30: 0.6, 60: 1, 90: 1.28 },
  /** Condition that a usual session costs, and that recovery gives back. */
  cargaBase: 11,
  recupera: 24,
  condMin: ATHLETES.cond.min,
  condMax: ATHLETES.cond.max,
  /** Rhythm from a usual session, and the share of it that recovery gives. */
  prontSessao: 0.13,
  prontRecuperacao: 0.4,
  /** What an athlete takes from a session: by his condition, and by his morale. */
  aprovCond: { piso: 0.15, expoente: 1.8 },
  aprovMoral: { piso: 0.82, teto: 1.15 },
  /** From here on attributes grow more slowly, up to the top of their scale. */
  tetoSuave: 15,
  escala: 20,
  /** The most that 7 and 28 days add to one field, and to all fields of an athlete. */
  limite: { campo7: 0.3, campo28: 0.9, atleta7: 0.8, atleta28: 2.4 },
  /** Share of an athlete's sessions that goes to his own focus. */
  individual: 0.4,
  /** Mean condition, 0 to 1, below which staff let a squad recover, or train lightly. */
  ia: { poupa: 0.6, alivia: 0.8 },
  /** That an athlete gets hurt in a usual session, and what changes it. */
  risco: {
    base: 0.0014,
    intensidade: { leve: 0.5, media: 1, alta: 1.9 },
    duracao: { 30: 0.65, 60: 1, 90: 1.45 },
    /** At no condition. */
    condicao: 1.6,
    recuperacao: 0.25,
    /** How much the strongest body takes off. */
    fisico: 0.22,
    max: 0.35,
  },
  /** Sessions of a day. */
  espacos: 2,
  /** What a session together adds to every pair. */
  quimica: 0.5,
  /** A squad whose mean condition falls below `cond` loses morale, once in `aviso` days. */
  carga: { cond: 40, moral: -2, dias: 7, aviso: 21 },
  /** Days that the log keeps. */
  feitoDias: 60,
} as const;

/** The fields that a session trains, in the order in which they gain; the shares add up to 1. */
export type Shares = Readonly<Partial<Record<AttributeField, number>>>;

export interface Focus {
  cat: 'fisico' | 'tecnico' | 'tatico' | 'recuperacao';
  label: string;
  linha: Shares;
  gk: Shares;
  /** Factor on the condition that it costs. */
  carga: number;
  /** Those who train it get to know each other. */
  quimica?: true;
}

export const FOCOS: Readonly<Record<FocusId, Focus>> = {
  fisico: {
    cat: 'fisico',
    label: 'Físico',
    linha: { fisico: 0.6, velocidade: 0.4 },
    gk: { saidaGol: 0.6, alcanceGol: 0.4 },
    carga: 1.25,
  },
  velocidade: {
    cat: 'fisico',
    label: 'Velocidade',
    linha: { velocidade: 1 },
    gk: { saidaGol: 0.7, reflexoGol: 0.3 },
    carga: 1.1,
  },
  finalizacao: {
    cat: 'tecnico',
    label: 'Finalização',
    linha: { chute: 1 },
    gk: { reflexoGol: 0.6, alcanceGol: 0.4 },
    carga: 0.95,
  },
  passe: {
    cat: 'tecnico',
    label: 'Passe',
    linha: { passe: 1 },
    gk: { passe: 1 },
    carga: 0.8,
  },
  drible: {
    cat: 'tecnico',
    label: 'Drible',
    linha: { drible: 1 },
    gk: { passe: 0.6, saidaGol: 0.4 },
    carga: 0.95,
  },
  goleiros: {
    cat: 'tecnico',
    label: 'Goleiros',
    linha: { chute: 1 },
    gk: { reflexoGol: 0.4, alcanceGol: 0.3, saidaGol: 0.3 },
    carga: 0.95,
  },
  marcacao: {
    cat: 'tatico',
    label: 'Marcação',
    linha: { desarme: 0.5, fisico: 0.25, passe: 0.25 },
    gk: { saidaGol: 0.6, alcanceGol: 0.4 },
    carga: 0.85,
  },
  tatica: {
    cat: 'tatico',
    label: 'Tática',
    linha: { velocidade: 0.4, passe: 0.35, desarme: 0.25 },
    gk: { passe: 0.6, saidaGol: 0.4 },
    carga: 1,
    quimica: true,
  },
  bolasParadas: {
    cat: 'tatico',
    label: 'Bolas paradas',
    linha: { penalti: 0.5, chute: 0.3, shootout: 0.2 },
    gk: { defesaPenalti: 0.6, reflexoGol: 0.4 },
    carga: 0.75,
  },
  coletivo: {
    cat: 'tatico',
    label: 'Coletivo',
    linha: { passe: 0.25, drible: 0.2, chute: 0.2, desarme: 0.2, velocidade: 0.15 },
    gk: { reflexoGol: 0.5, passe: 0.5 },
    carga: 1.05,
    quimica: true,
  },
  recuperacao: { cat: 'recuperacao', label: 'Recuperação', linha: {}, gk: {}, carga: -1 },
};

export const isFocus = (id: unknown): id is FocusId =>
  typeof id === 'string' && Object.hasOwn(FOCOS, id);

export const CAT_LABEL: Readonly<Record<Focus['cat'], string>> = {
  fisico: 'Físico',
  tecnico: 'Técnico',
  tatico: 'Tático',
  recuperacao: 'Recuperação',
};

export const INT: readonly Intensity[] = ['leve', 'media', 'alta'];
export const DUR: readonly Duration[] = [30, 60, 90];

export const BLOCK_LABEL: Readonly<Record<DayBlock, string>> = {
  jogo: 'Jogo',
  vespera: 'Véspera de jogo',
  pos: 'Dia seguinte ao jogo',
};

/** What can be trained, by kind of athlete. */
export const CAMPOS = { GOL: KEEPER_FIELDS, LINHA: OUTFIELD_FIELDS } as const;
