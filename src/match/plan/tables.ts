import type { Position } from '#clubs';
import type { FormatKind, Mentality, TeamStyle } from '#engine';

export const POS_LABEL: Readonly<Record<Position, string>> = {
  GOL: 'Goleiro',
  ZAG: 'Zagueiro',
  MEI: 'Meio-campo',
  ATA: 'Atacante',
};

/** Something to choose: the value that plan and engine keep, and what the screens call it. */
export type Option<Value extends string = string> = readonly [value: Value, label: string];

/** Instructions with the ball. */
export const ATK: Readonly<Record<Position, readonly Option[]>> = {
  GOL: [
    ['na-meta', 'Na meta'],
    ['sair', 'Sair com a bola'],
    ['lancar', 'Lançar'],
  ],
  ZAG: [
    ['ficar', 'Ficar na defesa'],
    ['subir', 'Subir'],
    ['apoio', 'Opção de passe'],
    ['cobertura', 'Cobertura'],
  ],
  MEI: [
    ['laterais', 'Laterais'],
    ['meio', 'Meio'],
    ['aproximar', 'Aproximar-se'],
    ['segundo-atacante', '2º atacante'],
    ['chegar', 'Chegar na área'],
  ],
  ATA: [
    ['pivo', 'Pivô'],
    ['laterais', 'Laterais'],
    ['aproximar', 'Aproximar-se'],
    ['desmarque', 'Desmarque'],
    ['recuar', 'Recuar'],
  ],
};

/** Instructions without the ball. */
export const DEF: readonly Option[] = [
  ['', 'Do time'],
  ['cercar', 'Cercar'],
  ['manter', 'Manter'],
  ['pressionar', 'Pressionar'],
  ['roubar', 'Roubar'],
  ['marcar', 'Marcação individual'],
  ['adiantar', 'Adiantar'],
];

/** Whom an athlete told to mark looks for. */
export const MARK: readonly Option[] = [
  ['', 'Melhor rival'],
  ['ponta', 'Ponta'],
  ['nove', 'O 9'],
  ['meia', 'Meia'],
  ['criador', 'Criador'],
];

export const MENT: readonly Option<Mentality>[] = [
  ['defensiva', 'Defensiva'],
  ['equilibrada', 'Equilibrada'],
  ['ofensiva', 'Ofensiva'],
];

export type PlanStyle = Required<TeamStyle>;

type DialOf<Key extends keyof PlanStyle> = readonly [
  key: Key,
  label: string,
  options: readonly Option<PlanStyle[Key]>[],
];

/** What a style is made of, beside the mentality. */
export const DIALS: readonly [
  DialOf<'passe'>,
  DialOf<'bloco'>,
  DialOf<'marca'>,
  DialOf<'expressao'>,
] = [
  [
    'passe',
    'Passe',
    [
      ['curto', 'Curto'],
      ['misto', 'Misto'],
      ['longo', 'Longo'],
    ],
  ],
  [
    'bloco',
    'Bloco',
    [
      ['baixo', 'Baixo'],
      ['medio', 'Médio'],
      ['alto', 'Alto'],
    ],
  ],
  [
    'marca',
    'Marcação',
    [
      ['recuar', 'Recuar'],
      ['padrao', 'Padrão'],
      ['pressao', 'Pressão'],
    ],
  ],
  [
    'expressao',
    'Expressão',
    [
      ['disciplinado', 'Disciplinado'],
      ['expressivo', 'Expressivo'],
    ],
  ],
];

export const PRESETS: readonly { label: string; style: Readonly<PlanStyle> }[] = [
  {
    label: 'Posse',
    style: {
      preset: 'posse',
      ment: 'equilibrada',
      passe: 'curto',
      bloco: 'alto',
      marca: 'padrao',
      expressao: 'disciplinado',
    },
  },
  {
    label: 'Pressão alta',
    style: {
      preset: 'pressao',
      ment: 'ofensiva',
      passe: 'curto',
      bloco: 'alto',
      marca: 'pressao',
      expressao: 'expressivo',
    },
  },
  {
    label: 'Transição',
    style: {
      preset: 'transicao',
      ment: 'ofensiva',
      passe: 'longo',
      bloco: 'medio',
      marca: 'padrao',
      expressao: 'expressivo',
    },
  },
  {
    label: 'Bloco baixo',
    style: {
      preset: 'bloco',
      ment: 'defensiva',
      passe: 'longo',
      bloco: 'baixo',
      marca: 'recuar',
      expressao: 'disciplinado',
    },
  },
];

/** The neutral style, of a club that chose none. */
export const STYLE_IDENTITY: Readonly<PlanStyle> = {
  preset: '',
  ment: 'equilibrada',
  passe: 'misto',
  bloco: 'medio',
  marca: 'padrao',
  expressao: 'disciplinado',
};

/** Sizes of the reduced formats, n against n, in the dice's phase and in the MatchBall. */
export const FORMAT_SIZES: Readonly<Record<FormatKind, readonly number[]>> = {
  dice: [1, 2, 3],
  matchball: [1, 2, 3, 4, 5],
};
