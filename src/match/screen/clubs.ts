import { findClub, loadPortraits, loadRegister, type TeamRegister, type TeamRow } from '#clubs';
import { attempt, find } from '#common';
import type { MatchScreen } from './matchScreen.ts';

/** The loaded clubs; the first call reads them, and one after a failure. */
export function loadData(s: MatchScreen): Promise<TeamRegister> {
  s.loading ??= loadRegister().then(
    (register) => {
      void showPortraits();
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
async function showPortraits(): Promise<void> {
  if (!find('AthleteCard')) return;
  const portraits = await loadPortraits().catch(() => null);
  if (portraits) attempt('AthleteCard', (card) => card.setFaces(portraits));
}

/** A club as it plays in the match or the pairing on screen, or else as it was loaded. */
export function teamRow({ match, arena, register }: MatchScreen, abbr: string): TeamRow | null {
  const clubs = match?.options.data ?? arena?.custom ?? register;
  return clubs && findClub(clubs, abbr);
}
