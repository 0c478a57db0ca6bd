import { byPosition, POSITIONS, type Position, type TeamRow } from '#clubs';
import type { Pair } from '#engine';
import type { CareerState, TryoutGame } from '../state/index.ts';
import { squadOf, starters } from './lineups.ts';
import { findGame, gamesOf, teamOf } from './record.ts';
import { RULES } from './rules.ts';

/** The two teams of a game as match engines take clubs. */
export interface TryoutRegister {
  teams: Pair<TeamRow & { starters: Record<Position, string[]> }>;
}

function rowOf(c: CareerState, letter: string, { day }: TryoutGame, bench: boolean) {
  const team = teamOf(c, letter)!;
  const second = gamesOf(c).some(
    (game) => game.result && game.day < day && [game.home, game.away].includes(letter),
  );
  const chosen = starters(c, team, second);
  const playing = POSITIONS.flatMap((pos) => chosen[pos].map((nome) => ({ nome, pos })));
  if (bench) {
    const starting = new Set(playing.map(({ nome }) => nome));
    const others = Object.values(squadOf(c, team))
      .flat()
      .filter(({ nome }) => !starting.has(nome))
      .sort((a, b) => b.score - a.score);
    playing.push(...others.slice(0, RULES.bench));
  }

  const roster: TeamRow['roster'] = byPosition(() => []);
  for (const [i, { nome, pos }] of playing.entries()) {
    const { player, from } = c.draft.pool[nome]!;
    const portraits = player.fotoClube ?? from;
    roster[pos].push({
      ...player,
      ...(portraits && { fotoClube: portraits }),
      numero: i + 1,
      category: 'DRAFT',
      isThirteenth: false,
    });
  }
  const money = { salaryCap: 0, transferBudget: 0 };
  const name = `Time ${letter}`;
  const club = { abbr: letter, name, ...money, tolvarLeague: false, presidents: [], roster };
  return { ...club, starters: chosen };
}

/** The teams of a game: those who start and, for the arena, a bench. */
export function gameData(c: CareerState, id: string, bench = false): TryoutRegister | null {
  const game = findGame(c, id);
  if (!game) return null;
  return { teams: [rowOf(c, game.home, game, bench), rowOf(c, game.away, game, bench)] };
}
