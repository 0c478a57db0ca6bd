import {
  DATA_ROOT,
  type Portraits,
  readPortraits,
  readRegister,
  type TeamRegister,
  type TeamRow,
} from '#clubs';
import { attempt, find } from '#common';
import { clubsOf } from '#competition';
import type { MatchScreen } from './matchScreen.ts';

async function read<Content>(file: string, check: (content: unknown) => Content): Promise<Content> {
  const response = await fetch(DATA_ROOT + file);
  if (!response.ok) throw new Error(`${file}: ${response.status}`);
  return check(await response.json());
}

/** The loaded clubs; the first call reads them, and one after a failure. */
export function loadData(s: MatchScreen): Promise<TeamRegister> {
  s.loading ??= read('teams.json', readRegister).then(
    (register) => {
      void loadPortraits();
      s.register = register;
      return register;
    },
    (cause) => {
      s.loading = null;
      throw new Error('Cadastro de times indisponível.', { cause });
    },
  );
  return s.loading;
}

/** Without them athletes show their initials. */
async function loadPortraits(): Promise<void> {
  if (!find('AthleteCard')) return;
  const portraits: Portraits | null = await read('faces.json', readPortraits).catch(() => null);
  if (portraits) attempt('AthleteCard', (card) => card.setFaces(portraits));
}

/** A club of the pairing on screen, or else of the loaded ones. */
export function teamRow({ arena, register }: MatchScreen, abbr: string): TeamRow | null {
  const clubs = arena?.custom ?? register;
  return (clubs && clubsOf(clubs).find((club) => club.abbr === abbr)) ?? null;
}

/** What a club is called where there is little room. */
export const shortName = (abbr: string): string => (abbr === 'KIV' ? 'KIVORA' : abbr);
