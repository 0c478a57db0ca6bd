import type { MatchView } from '#engine';

/** A view of the match as it is drawn. */
export type Drawn<View> = View & {
  /** It is shown again. */
  replay?: true;
  /** Nobody plays: it fills the picture behind the menus. */
  preview?: true;
  /** A menu lies over it. */
  paused?: boolean;
  /** Id of somebody who has his moment: the picture is about him while nothing is played. */
  hero?: string | null;
};
export type DrawnView = Drawn<MatchView>;
