import { yearOf } from '../base/index.ts';
import type {
  CareerDate,
  CareerState,
  PlayedTryout,
  TryoutGame,
  TryoutState,
  TryoutTeam,
} from '../state/index.ts';
import { RULES } from './rules.ts';

/** The season's try-out, also one that had too few athletes. */
export const of = ({ season, tryout }: CareerState): TryoutState | null =>
  tryout?.season === season ? tryout : null;

/** The season's try-out, when it has games. */
export function playedOf(c: CareerState): PlayedTryout | null {
  const tryout = of(c);
  return tryout && !tryout.skipped ? tryout : null;
}

export const gamesOf = (c: CareerState): TryoutGame[] => playedOf(c)?.games ?? [];
export const findGame = (c: CareerState, id: string): TryoutGame | undefined =>
  gamesOf(c).find((game) => game.id === id);

export const teamOf = (c: CareerState, letter: string): TryoutTeam | null =>
  playedOf(c)?.teams.find(({ abbr }) => abbr === letter) ?? null;

/** The letter of an athlete's team. */
export function teamOfPlayer(c: CareerState, nome: string): string | null {
  const teams = playedOf(c)?.teams ?? [];
  return teams.find(({ names }) => Object.values(names).flat().includes(nome))?.abbr ?? null;
}

export const dayDate = ({ season }: Pick<CareerState, 'season'>, day: 0 | 1): CareerDate =>
  `${yearOf(season)}-${RULES.days[day]}`;
