import type { Position } from '#clubs';

export interface EditionArchive {
  season: number;
  comp: 'league' | 'cup';
  champion: string;
  runnerUp: string;
  /** The top scorer. */
  top: { name: string; team: string; goals: number } | null;
  /** By club: place, games, wins, defeats, goals for and against. */
  rows: Record<
    string,
    [place: number, games: number, wins: number, losses: number, scored: number, conceded: number]
  >;
}

export type AwardId = 'mvp' | 'artilheiro' | 'garcom' | 'paredao' | 'revelacao';
export interface SeasonAwards {
  season: number;
  /** `txt` says why. */
  list: { id: AwardId; nome: string; club: string; pos: Position; txt: string }[];
  /** The team of the season. */
  selecao: [pos: Position, nome: string, club: string, avg: number][];
  /** Rated games that one needed to be considered. */
  min: number;
}
