import type { CarreiraAtletas } from '#carreira';
import { POSITIONS, playerIdFor, type TeamRow } from '#clubs';
import type { TeamInput } from '#engine';

/** A career athlete on match day; whatever is missing counts as usual. */
export type AthleteCondition = Partial<CarreiraAtletas.AthletePreparation>;
/** By the name in the roster. */
export type ClubCondition = Readonly<Record<string, AthleteCondition>>;

/** A whole club for the engine, which picks the starters unless a plan names them. */
export function teamSpecFromRoster(row: TeamRow, conditions: ClubCondition = {}): TeamInput {
  const { abbr, name, presidents, roster } = row;
  const known = new Map(Object.entries(conditions));
  const shifts = (kind: 'moral' | 'quimica') =>
    Object.fromEntries([...known].map(([nome, of]) => [playerIdFor(abbr, nome), of[kind] ?? 0]));
  return {
    abbr,
    name,
    presidents,
    players: POSITIONS.flatMap((pos) =>
      roster[pos].map((athlete) => ({
        ...athlete,
        pos,
        ...matchDay(abbr, athlete.nome, known.get(athlete.nome)),
      })),
    ),
    moraleMods: shifts('moral'),
    chemistryMods: shifts('quimica'),
  };
}

/** A career knows its athletes by club and name. */
function matchDay(abbr: string, nome: string, condition: AthleteCondition | undefined) {
  if (!condition) return {};
  const { cond, pront = 0.5, retorno } = condition;
  return {
    personId: `${abbr}|${nome}`,
    ...(cond !== undefined && { preparo: { cond, pront } }),
    ...(retorno && { emRetorno: true }),
  };
}
