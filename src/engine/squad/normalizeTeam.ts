import { playerIdFor, skillOf } from '#clubs';
import { clamp } from '#common';
import {
  type AthleteInput,
  type AthleteSpec,
  type HandCard,
  type PlayerPosition,
  type PresidentSpec,
  SECRET_CARD_TYPES,
  type SecretCardType,
  type TeamInput,
  type TeamSpec,
} from '../state/index.ts';
import { attrsOf, roleScore } from './attributes.ts';

/** Largest shifts of a match, either way. */
const MORALE_MAX = 0.05;
const CHEMISTRY_MAX = 0.03;

/** A list as a caller gives it; anything else counts as an empty one. */
const listOf = <T>(given: readonly T[] | undefined): readonly T[] =>
  Array.isArray(given) ? given : [];

/** Fills what a caller left out. A club that was normalised before comes out the same. */
export function normalizeTeam(team: TeamInput): TeamSpec {
  const abbr = String(team.abbr || team.id || 'T');
  const players = listOf(team.players).map((input, i) => athleteSpec(input, abbr, i + 1));
  for (const p of players) {
    p.moraleMod = shift(p, team.moraleMods, MORALE_MAX) ?? p.moraleMod;
    const chemistry = shift(p, team.chemistryMods, CHEMISTRY_MAX);
    if (chemistry !== null) p.chemistryMod = chemistry;
  }
  const starters = startersOf(team, players);
  if (starters.length < 2) {
    throw new Error(`VelboEngine: time ${abbr} sem goleiro + 1 jogador de linha`);
  }
  const outfield = starters.filter((p) => p.pos !== 'GOL').map((p) => p.id);
  const preferred = listOf(team.escalationOrder).filter((id) => outfield.includes(id));
  const version = team.tactics?.version;
  return {
    id: abbr,
    abbr,
    name: team.name || abbr,
    players,
    starters: starters.map((p) => p.id),
    escalationOrder: [...new Set([...preferred, ...outfield])],
    formation: team.formation ?? null,
    presidents: listOf(team.presidents).map(presidentSpec),
    cards: handOf(team, abbr),
    tactics: version === 1 || version === 2 ? structuredClone(team.tactics!) : null,
  };
}

function athleteSpec(input: AthleteInput, abbr: string, place: number): AthleteSpec {
  const name = String(input.name || input.nome || `#${place}`);
  const spec: AthleteSpec = {
    id: input.id || playerIdFor(abbr, name),
    name,
    number: input.number ?? input.numero ?? place,
    pos: String(input.pos || input.position || 'MEI').toUpperCase() as PlayerPosition,
    skill: skillOf(input),
    atributos: input.atributos ?? null,
    moraleMod: input.moraleMod ?? 0,
    personId: input.personId ?? null,
    apto: input.apto !== false,
    preparo: input.preparo
      ? { cond: unit(input.preparo.cond), pront: unit(input.preparo.pront) }
      : null,
    emRetorno: input.emRetorno === true,
  };
  if (input.chemistryMod) spec.chemistryMod = input.chemistryMod;
  return spec;
}

const numberOr0 = (value: unknown): number => (Number.isFinite(value) ? (value as number) : 0);
const unit = (value: unknown): number => clamp(numberOr0(value), 0, 1);

/** Moves an athlete's skill by his entry of the map, and answers by how much; none without one. */
function shift(
  p: AthleteSpec,
  mods: Record<string, number> | undefined,
  limit: number,
): number | null {
  const value = mods && Object.hasOwn(mods, p.id) ? numberOr0(mods[p.id]) : 0;
  if (value === 0) return null;
  const mod = clamp(value, -limit, limit);
  p.skill = clamp(p.skill + mod, 0, 1);
  return mod;
}

/** The given seven when they are fit and have one keeper, else the best of the squad. */
function startersOf(team: TeamInput, players: AthleteSpec[]): AthleteSpec[] {
  const fit = players.filter((p) => p.apto);
  const given = [...new Set(listOf(team.starters))].flatMap(
    (id) => fit.find((p) => p.id === id) ?? [],
  );
  if (given.length === 7 && given.filter((p) => p.pos === 'GOL').length === 1) return given;

  const ranked = (fit.length >= 2 ? fit : players)
    .map((p) => ({ p, score: roleScore({ pos: p.pos, skill: p.skill, attrs: attrsOf(p) }) }))
    .sort((a, b) => b.score - a.score)
    .map(({ p }) => p);
  return [
    ...ranked.filter((p) => p.pos === 'GOL').slice(0, 1),
    ...ranked.filter((p) => p.pos !== 'GOL').slice(0, 6),
  ];
}

const presidentSpec = (input: NonNullable<TeamInput['presidents']>[number]): PresidentSpec => ({
  name: input.name || input.nome || 'Presidente',
  goals: numberOr0(input.goals),
  attempts: numberOr0(input.attempts),
  pontuacao: Number.isFinite(input.pontuacao) ? input.pontuacao! : null,
});

function handOf(team: TeamInput, abbr: string): HandCard[] {
  const cards = listOf(team.cards).map((entry, i): HandCard => {
    const card = typeof entry === 'string' ? { type: entry } : entry;
    return {
      id: card.id || `${abbr}|card${i + 1}`,
      type: card.type as SecretCardType,
      used: false,
      revealed: false,
      stolen: false,
      from: null,
      usedAt: null,
      as: null,
      extra: card.extra === true,
      origem: card.origem ?? null,
    };
  });
  return cards.filter((card) => SECRET_CARD_TYPES.includes(card.type));
}
