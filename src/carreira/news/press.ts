import type { PressVerdict } from '../ambience/index.ts';
import { teamName } from '../core/readings.ts';
import type { CareerState, PressExpectations } from '../state/index.ts';
import * as says from './sentences/press.ts';
import type { NewsStory } from './story.ts';
import { variety } from './variety.ts';

/** What the press expects of the season, once all squads are complete. */
export function seasonGuide(
  c: CareerState,
  { order }: Pick<PressExpectations, 'order'>,
): NewsStory {
  const { season, user, board } = c;
  const names = order.map((abbr) => teamName(c, abbr));
  const favourite = names[0]!;
  const own = teamName(c, user);
  const place = order.indexOf(user) + 1;
  return {
    kind: 'previa',
    title: says.guide.title(season, favourite),
    lead: says.guide.lead(own, place),
    clubs: [...new Set([order[0]!, user])],
    body: [
      says.guide.order(season, names),
      says.guide.user(own, place, board.goal?.text),
      variety(c)(says.guide.stakes),
    ],
    big: true,
    ph: { k: 'crest', abbr: order[0]! },
    cap: says.guide.photo(favourite),
  };
}

/** Who proved the press wrong; nothing when it was right about everybody. */
export function pressReview(c: CareerState, verdicts: readonly PressVerdict[]): NewsStory | null {
  const told = verdicts.map((one) => ({ ...one, club: teamName(c, one.abbr) }));
  const [most] = told.toSorted((a, b) => b.d - a.d);
  const [least] = told.toSorted((a, b) => a.d - b.d);
  const surprise = most && most.d > 0 ? most : null;
  const letDown = least && least.d < 0 ? least : null;
  const main = surprise ?? letDown;
  if (!main) return null;
  const own = told.find(({ abbr }) => abbr === c.user);
  return {
    kind: 'tabela',
    title: surprise
      ? says.review.surpriseTitle(surprise.club)
      : says.review.letDownTitle(main.club),
    lead: says.review.lead,
    clubs: [main.abbr],
    body: [
      ...(surprise ? [says.review.surprise(surprise)] : []),
      ...(letDown ? [says.review.letDown(letDown)] : []),
      ...(own ? [says.review.user(own)] : []),
    ],
    big: true,
    ph: { k: 'crest', abbr: main.abbr },
    cap: main.club,
  };
}
