/*
 * Takes an edition from stage to stage: rounds first, then quarter-finals, semi-finals and final.
 * `currentBatch` tells which games are open, and `advance`, once all games of the stage have
 * results, picks the clubs that go on and creates the next fixtures. Both read the state from the
 * `Edition` itself, and `advance` changes it in place. How clubs are seeded and paired up to the
 * semi-finals is left to the League and Cup modules.
 */
import type { Pair } from '#engine';
import { closeGroups, cupSemifinals } from './cup.ts';
import { involves, isPlayed, loserOf, winnerOf } from './fixtures.ts';
import { closeRegularPhase, leagueFinalOrder, leagueSemifinals } from './league.ts';
import type { Edition, Fixture, PlayoffStage } from './records.ts';

/** The games that are open together. */
export interface Batch {
  label: string;
  stage: Exclude<Edition['stage'], 'finished'>;
  /** The edition's own records. */
  fixtures: Fixture[];
}

const STAGE_LABEL: Record<PlayoffStage, string> = {
  qf: 'Quartas de final',
  sf: 'Semifinais',
  final: 'Final',
};

/**
 * The labels double as the list of playoff stages; a stage without a label counts as one played in
 * rounds.
 */
const isPlayoffStage = (stage: Edition['stage']): stage is PlayoffStage => stage in STAGE_LABEL;

/** What the ids of playoff games begin with. */
const ID_PREFIX: Record<Edition['kind'], Record<PlayoffStage, string>> = {
  league: { qf: 'QF', sf: 'SF', final: 'F' },
  cup: { qf: 'TQ', sf: 'TS', final: 'TF' },
};

/** The games to play next, or nothing when all of a stage are played. */
export function currentBatch({ stage, rounds, playoffs }: Edition): Batch | null {
  if (stage === 'finished') return null;
  if (isPlayoffStage(stage)) return { label: STAGE_LABEL[stage], stage, fixtures: playoffs[stage] };
  // The first round with an unplayed game is open, even if later ones have results.
  const open = rounds.findIndex((round) => !round.every(isPlayed));
  if (open < 0) return null;
  const round = stage === 'groups' ? 'Grupos · rodada' : 'Rodada';
  return { label: `${round} ${open + 1} de ${rounds.length}`, stage, fixtures: rounds[open]! };
}

/** The user's unplayed game among those to play next. */
export function userFixture(edition: Edition): Fixture | null {
  const { user } = edition;
  const open = currentBatch(edition)?.fixtures.filter((fixture) => !isPlayed(fixture)) ?? [];
  // Null without a user, or when his club has no unplayed game in the batch.
  return (user && open.find((fixture) => involves(fixture, user))) || null;
}

function openStage(edition: Edition, stage: PlayoffStage, pairs: Pair<string>[]) {
  const prefix = ID_PREFIX[edition.kind][stage];
  edition.playoffs[stage] = pairs.map(([home, away], i) => {
    // The final is a single game and takes the bare prefix; the others are numbered from 1, such
    // as `QF1`.
    return { id: stage === 'final' ? prefix : prefix + (i + 1), home, away, result: null, stage };
  });
  edition.stage = stage;
}

function finish(edition: Edition) {
  const final = edition.playoffs.final[0]!;
  edition.champion = winnerOf(final);
  edition.runnerUp = loserOf(final);
  edition.stage = 'finished';
  if (edition.kind === 'league') edition.finalOrder = leagueFinalOrder(edition);
}

/** Moves an edition to its next stage when the current one is played. */
export function advance(edition: Edition): boolean {
  const { stage, rounds, playoffs } = edition;
  if (stage === 'finished') return false;
  const games = isPlayoffStage(stage) ? playoffs[stage] : rounds.flat();
  if (!games.every(isPlayed)) return false;
  const isLeague = edition.kind === 'league';
  if (stage === 'final') {
    finish(edition);
  } else if (stage === 'sf') {
    // Order matters: the winner of the first semi-final becomes the home side of the final.
    const [one, two] = playoffs.sf.map(winnerOf);
    openStage(edition, 'final', [[one!, two!]]);
  } else if (stage === 'qf') {
    openStage(edition, 'sf', isLeague ? leagueSemifinals(edition) : cupSemifinals(edition));
  } else {
    // More than a pairing: `closeGroups` also stores the seeds that `cupSemifinals` reads one
    // stage later.
    openStage(edition, 'qf', isLeague ? closeRegularPhase(edition) : closeGroups(edition));
  }
  return true;
}
