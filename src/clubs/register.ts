import * as v from 'valibot';

export const POSITIONS = ['GOL', 'ZAG', 'MEI', 'ATA'] as const;
export type Position = (typeof POSITIONS)[number];

export const KEEPER_FIELDS = [
  'saidaGol',
  'chute',
  'passe',
  'reflexoGol',
  'alcanceGol',
  'defesaPenalti',
  'defesaShootout',
] as const;
export const OUTFIELD_FIELDS = [
  'desarme',
  'fisico',
  'chute',
  'passe',
  'velocidade',
  'shootout',
  'penalti',
  'drible',
] as const;
export type AttributeField = (typeof KEEPER_FIELDS)[number] | (typeof OUTFIELD_FIELDS)[number];

const count = v.pipe(v.number(), v.integer(), v.minValue(0));
/** Attributes and ratings, 0 to 20. */
const grade = v.pipe(v.number(), v.minValue(0), v.maxValue(20));
const gradesOf = <F extends string>(fields: readonly F[]) =>
  v.object(Object.fromEntries(fields.map((field) => [field, grade])) as Record<F, typeof grade>);

const contract = {
  nome: v.pipe(v.string(), v.nonEmpty()),
  numero: v.pipe(count, v.minValue(1), v.maxValue(99)),
  /** Games of the source season, like the other statistics. */
  jogos: count,
  /** Overall rating: the mean of the position's attributes. */
  pontuacao: grade,
  /** Whole reais a season. */
  salary: count,
  /** Seasons left: 0 for draft athletes, 99 for permanent ones. */
  contractSeasons: count,
  category: v.picklist(['WILDCARD', 'DRAFT']),
  /** Whole reais. */
  releaseClause: count,
  permanentWildcard: v.boolean(),
  /** Where the rating came from. */
  pontuacaoOrigem: v.object({ cadastro: grade, planilha: grade, esquema: count }),
};
const keeper = v.object({
  ...contract,
  defesas: count,
  /** Clean sheets. */
  cs: count,
  atributos: gradesOf(KEEPER_FIELDS),
});
const outfielder = v.object({
  ...contract,
  gols: count,
  assistencias: count,
  atributos: gradesOf(OUTFIELD_FIELDS),
});

const president = v.object({
  name: v.string(),
  goals: count,
  attempts: count,
  games: count,
  pontuacao: v.nullable(grade),
});
export type President = v.InferOutput<typeof president>;

const teamRow = v.object({
  /** The club's key everywhere. */
  abbr: v.pipe(v.string(), v.regex(/^[A-Z0-9]{3,4}$/)),
  name: v.string(),
  /** Whole reais, the same in every row. */
  salaryCap: count,
  transferBudget: count,
  /** The club belongs to the league brand. */
  tolvarLeague: v.boolean(),
  presidents: v.pipe(v.array(president), v.minLength(1), v.maxLength(3)),
  roster: v.object({
    GOL: v.pipe(v.array(keeper), v.minLength(1)),
    ZAG: v.array(outfielder),
    MEI: v.array(outfielder),
    ATA: v.array(outfielder),
  }),
});

const register = v.object({
  schemaVersion: v.literal(2),
  atributosBase: v.object({
    esquema: v.literal(2),
    origem: v.string(),
    aba: v.string(),
    sha256: v.string(),
    escala: v.object({ min: v.literal(0), max: v.literal(20), confirmadaPor: v.string() }),
    importadoEm: v.string(),
    camposGoleiro: v.array(v.string()),
    camposLinha: v.array(v.string()),
    atletasComAtributos: count,
    notaDerivada: v.object({
      regra: v.string(),
      precisao: v.literal(4),
      atletasRecalculados: count,
    }),
  }),
  teams: v.array(teamRow),
});

/** The roster file as it is stored. */
export type RegisterFile = v.InferOutput<typeof register>;

type Keeper = v.InferOutput<typeof keeper>;
type Outfielder = v.InferOutput<typeof outfielder>;
/** What outfield athletes or those whom a career invents lack. */
type Unsure = 'defesas' | 'cs' | 'permanentWildcard' | 'pontuacaoOrigem';

/** An athlete of a register or of a career's copy of it, which adds the last fields. */
export type RosterPlayer = Omit<Keeper, Unsure | 'atributos'> &
  Partial<Pick<Keeper, Unsure> & Pick<Outfielder, 'gols' | 'assistencias'>> & {
    /** 0 to 20 for each field of the position. */
    atributos: Partial<Record<AttributeField, number>>;
    /** The club whose folder has his portrait, when he came from another one. */
    fotoClube?: string;
    /** His club's thirteenth man, who comes and goes with a season. */
    isThirteenth?: boolean;
    /** A career has invented him. */
    gerado?: true;
    /** 0 to 1, instead of `pontuacao`. */
    skill?: number;
    /** 0 to 1, instead of `pontuacao`. */
    rating?: number;
    personId?: string;
    /** False when he may not play. */
    apto?: boolean;
    /** Misses the next match, which plans for later ones needn't mind. */
    ausente?: boolean;
    /** Back from an injury, not yet at his best. */
    emRetorno?: boolean;
  };
export type TeamRow = Omit<v.InferOutput<typeof teamRow>, 'roster'> & {
  /** Goals a game, where its athletes' totals no longer tell them. */
  goals?: number;
  roster: Record<Position, RosterPlayer[]>;
};
export interface TeamRegister {
  schemaVersion: 2;
  teams: TeamRow[];
}

/** Reads the content of `teams.json`; throws when it is anything else. */
export const readRegister = (content: unknown): RegisterFile => v.parse(register, content);
