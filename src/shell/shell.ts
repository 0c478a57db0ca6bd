import type { CareerState } from '#carreira';
import type { Management } from '#clubs';
import type { Pair } from '#engine';
import type { VelboApp } from '#match';
import type { Frame } from './frame.ts';
import type { Kept } from './keep.ts';
import type { MatchLaunch } from './launch.ts';
import type { HubView } from './league/hubScreen.ts';
import type { UserLeague } from './league/userLeague.ts';

/** What the screens outside a match share while the program runs. */
export interface Shell {
  readonly frame: Frame;
  /** The match screen, which lies underneath. */
  readonly app: VelboApp;
  /**
   * The career that is played: the only one in memory. Its screens show it, and its slot on the device
   * is the one in use.
   */
  career: CareerState | null;
  league: UserLeague | null;
  hub: HubView;
  /** The clubs of the last friendly, the user's first. */
  friendly: Pair<string>;
  /** What the match on screen was started for. */
  pending: MatchLaunch | null;
  /** The clubs' presidents and coaches, once their file is read. */
  management: Management | null;
  /** What the device has refused to take as it is now; the user knows. */
  readonly unsaved: Set<Kept>;
}

/** A match is on screen and has not reached its final whistle. */
export const matchGoesOn = ({ app }: Shell): boolean => app.inMatch() && !app.ended();
