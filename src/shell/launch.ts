import { findClub, type Register } from '#clubs';
import { attempt } from '#common';
import type { ArenaResult, MatchContext } from '#competition';
import type { Pair } from '#engine';
import { loadingScreen } from '#look';
import type { MatchStartOptions } from '#match';
import { messageOf, noticeBox } from './boxes.ts';
import { callOff } from './otherTab.ts';
import type { Shell } from './shell.ts';
import { intro, outro } from './teamSelect/index.ts';

/** A match to be played on screen. */
export interface MatchLaunch {
  /** Abbreviations; the user's club comes first. */
  teams: Pair<string>;
  mode: 'play' | 'coach' | 'watch';
  /** A card type for each club; drawn when absent. */
  cards?: MatchStartOptions['cards'];
  plan?: MatchStartOptions['plan'];
  /** Clubs to play from instead of the loaded ones. */
  data?: Register;
  /** `data` holds clubs that the arena has never seen. */
  custom?: boolean;
  career?: MatchStartOptions['career'];
  /** Over the match's introduction. */
  label: string;
  context: MatchContext;
  /** Takes the result the moment that the match is decided. */
  onResult?(result: ArenaResult): void;
  /** Where the user goes once he has seen how it ended. */
  onEnd(result: ArenaResult): void;
  /** Where the user goes when there is no result. */
  onQuit(): void;
}

/** Introduces the clubs while their arena is prepared, then starts the match. */
export async function playMatch(shell: Shell, launch: MatchLaunch): Promise<void> {
  if (callOff(shell, launch)) return;
  const { frame } = shell;
  frame.hide();
  attempt('MobileUI', (mobile) => mobile.enterFullscreen());
  try {
    // Another pairing was asked for meanwhile; whoever did goes on.
    if (!(await introduce(shell, launch))) return;
    frame.hide();
    startMatch(shell, launch);
  } catch (error) {
    console.error(error);
    const box = noticeBox('A arena não abriu', messageOf(error), launch.onQuit);
    frame.show('confirm', box, launch.onQuit);
  } finally {
    outro();
  }
}

/** True once both the introduction and the arena are done; a slow arena shows its progress. */
async function introduce(
  { app, frame }: Shell,
  { teams, data, custom, label }: MatchLaunch,
): Promise<boolean> {
  const [home, away] = teams.map((abbr) => findClub(data ?? app.data()!, abbr)!);
  /** None once the arena is ready or has failed. */
  let progress: Parameters<typeof loadingScreen> | null = [0];
  let introduced = false;
  const showProgress = () => {
    if (introduced && progress) frame.show('splash', loadingScreen(...progress));
  };
  const onProgress = (share: number, text?: string) => {
    progress = [share, text];
    showProgress();
  };
  const [opened] = await Promise.all([
    app.prepare(teams, onProgress, custom ? data : null).finally(() => {
      progress = null;
    }),
    intro([home!, away!], label).then(() => {
      introduced = true;
      showProgress();
    }),
  ]);
  return opened;
}

/** Starts a match on the arena that is prepared. */
export function startMatch(shell: Shell, launch: MatchLaunch): void {
  // The arena may have stopped behind the introduction.
  if (shell.frame.screen === 'error' || callOff(shell, launch)) return;
  const { mode, cards, plan, data, career, context, onResult } = launch;
  shell.app.start({
    mode,
    cards,
    plan,
    data,
    career,
    context,
    onResult,
    onEnd(result) {
      shell.pending = null;
      launch.onEnd(result);
    },
  });
  shell.pending = launch;
}
