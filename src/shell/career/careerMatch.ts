import type { CareerState } from '#carreira';
import { findClub } from '#clubs';
import { hashText } from '#common';
import * as Competition from '#competition';
import type { MatchStartOptions } from '#match';
import { formationsFor } from '../formations.ts';
import { keep } from '../keep.ts';
import { playMatch } from '../launch.ts';
import type { Shell } from '../shell.ts';
import * as TeamSelect from '../teamSelect/index.ts';
import { gamePlanOf, isEdited, planAfter } from './gamePlan.ts';

/** Who takes a match's result the moment that it is decided, and where the user goes when he has seen it. */
interface Ways<Result> {
  onResult(result: Result): void;
  onDone(): void;
}

/** Today's match of the user's club. */
export interface CareerMatch extends Ways<Competition.MatchResult> {
  career: CareerState;
  fixture: Competition.Fixture;
  /** Abbreviation of the opponent. */
  opp: string;
  mode: 'sim' | 'play' | 'coach';
  /** Who can play today, and how well. */
  data: CareerState['world'];
  /** In what shape the athletes enter the arena; none for a simulated match. */
  arena: MatchStartOptions['career'];
  /** There is no match after all. */
  onCancel(): void;
}

/** Clears the screen, whatever was on it. */
function finish({ app, frame }: Shell, { onDone }: Pick<CareerMatch, 'onDone'>) {
  if (app.inMatch()) app.stop();
  frame.hide();
  onDone();
}

export function careerMatch(shell: Shell, match: CareerMatch): void {
  if (match.mode !== 'sim') {
    prepare(shell, match, match.mode);
    return;
  }
  match.onResult(simulate(match));
  finish(shell, match);
}

function simulate({ career, fixture, opp, data }: CareerMatch): Competition.SimulatedResult {
  const { comp, user, matchPlan } = career;
  return Competition.quickMatch(data, user, opp, {
    formations: formationsFor(comp, matchPlan),
    ...(matchPlan?.lineup && { lineups: { [user]: matchPlan.lineup } }),
    seed: hashText(`${comp.seed}:${fixture.id}:u`),
  });
}

/** From the preparations to the final whistle. */
function prepare(shell: Shell, match: CareerMatch, mode: 'play' | 'coach'): void {
  const { career, fixture, opp, data, arena, onCancel } = match;
  const { comp, season, user } = career;
  const { label } = Competition.currentBatch(comp)!;
  const club = findClub(data, user)!;
  const plan = gamePlanOf(career, club);
  TeamSelect.open({
    teams: data.teams,
    fixed: [user, opp],
    mode,
    plan,
    isolated: true,
    label,
    title: 'Pré-jogo',
    onCancel,
    onConfirm(selection) {
      const edited = selection.plan;
      if (edited && isEdited(club, plan, edited))
        career.matchPlan = planAfter(career, club, edited);
      keep(shell, 'career');
      const competition = comp.kind === 'cup' ? 'Tolvar Cup' : 'Liga';
      playMatch(shell, {
        ...selection,
        data,
        career: arena,
        label: `${competition} · T${season} · ${label}`,
        context: { kind: 'career', fixture: fixture.id },
        onResult: (result) => match.onResult({ ...result, source: 'arena' }),
        onEnd: () => finish(shell, match),
        onQuit: onCancel,
      });
    },
  });
  shell.frame.hide();
}

/** A game before the draft, which the user only watches. */
export interface TryoutMatch extends Ways<Competition.ArenaResult> {
  id: string;
  /** Its two teams and nobody else. */
  data: CareerState['world'];
  label: string;
  /** It stays to be played. */
  onQuit(): void;
}

export function tryoutMatch(shell: Shell, match: TryoutMatch): void {
  const { id, data, label, onQuit } = match;
  const [home, away] = data.teams;
  playMatch(shell, {
    teams: [home!.abbr, away!.abbr],
    mode: 'watch',
    data,
    custom: true,
    label,
    context: { kind: 'tryout', id },
    onResult: (result) => match.onResult({ ...result, source: 'arena' }),
    onEnd: () => finish(shell, match),
    onQuit,
  });
}
