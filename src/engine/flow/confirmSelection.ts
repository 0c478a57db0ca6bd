import { roleScore } from '../squad/attributes.ts';
import { setFormat } from '../squad/formats.ts';
import { athlete, type Match, other, type Pair, record } from '../state/index.ts';
import { startDrop } from './kickoff.ts';
import { selectionSize, validSelection } from './selection.ts';
import { nextShootoutAttempt } from './shootout.ts';

/** Takes a choice and goes on with the match; a refused one leaves the selection open. */
export function confirmSelection(m: Match, ids: unknown): boolean {
  const { selection } = m;
  if (!selection || !validSelection(m, selection, ids)) return false;
  const { kind, defaults } = selection;
  const team = selection.team ?? 0;
  m.selection = null;

  if (kind === 'shootout') {
    if (m.shootout) m.shootout.orders[team] = [...ids];
    record(m, 'selection', { selectionKind: kind, team, ids: [...ids] });
    nextShootoutAttempt(m);
    return true;
  }
  const lists: Pair<string[]> = [...defaults];
  lists[team] = [...ids];
  const { n, gk } = selectionSize(m, kind);
  setFormat(m, n, gk, lists);
  record(m, 'selection', { selectionKind: kind, team, ids: [...ids] });
  if (kind === 'matchball') {
    lists[other(team)] = byFitness(m, defaults[other(team)]);
    m.mbOrder = lists;
  }
  startDrop(m, kind);
  return true;
}

/** The fittest for their positions first: the MatchBall's smaller formats drop the last. */
const byFitness = (m: Match, ids: string[]): string[] =>
  ids
    .map((id) => athlete(m, id)!)
    .sort((a, b) => roleScore(b) - roleScore(a))
    .map((p) => p.id);
