import { Carreira } from '#carreira';
import { loadManagement } from '#clubs';
import { find } from '#common';
import type { Pair } from '#engine';
import { errorScreen, loadingScreen } from '#look';
import { messageOf } from './boxes.ts';
import { storedCareer } from './career/inUse.ts';
import { opponentOf, storedLeague } from './league/userLeague.ts';
import type { Shell } from './shell.ts';

/** What start-up has done when the shell takes over its loading screen. */
const LOADED = 0.3;

/** Loads the clubs, prepares the arena for the match that is likely next, and opens the menu. */
export async function boot(shell: Shell, menu: () => void): Promise<void> {
  const { app, frame } = shell;
  frame.show('splash', loadingScreen(LOADED));
  try {
    // Careers do without it.
    const management = loadManagement().catch(() => null);
    await app.loadData();
    shell.management = await management;
    await app.prepare(nextPairing(shell), (share, text) =>
      frame.show('splash', loadingScreen(LOADED + (1 - LOADED) * share, text)),
    );
    // Behind the splash, a key would press what nobody sees.
    await find('Pelmora')?.done;
    menu();
  } catch (error) {
    console.error(error);
    const screen = errorScreen('A arena não abriu', messageOf(error), 'Tentar de novo', () =>
      location.reload(),
    );
    frame.show('error', screen);
  }
}

function nextPairing(shell: Shell): Pair<string> {
  const { app, friendly } = shell;
  shell.career = storedCareer(shell);
  const { career } = shell;
  const match = career && Carreira.nextUserMatch(career);
  if (match) return [career.user, match.opp];
  const league = storedLeague(app.data()!);
  const opponent = league && opponentOf(league);
  return opponent ? [league.user, opponent] : friendly;
}
