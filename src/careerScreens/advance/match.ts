import { type CareerState, Carreira, CarreiraFotos } from '#carreira';
import { find } from '#common';
import type { Fixture, MatchResult } from '#competition';
import { save } from '../saving.ts';
import type { View } from '../view.ts';
import { simulation } from './formations.ts';

/** Has today's match decided, commanded or played, and takes its result into the career. */
export function playToday(view: View, mode: 'sim' | 'coach' | 'play'): void {
  const { c } = view;
  const match = Carreira.nextUserMatch(c);
  if (match?.date !== c.date) return;
  const { fixture, opp } = match;
  const inArena = mode !== 'sim';
  // It would tell of the match that is to come, after it.
  view.toast = null;
  view.close();
  find('GameShell')!.careerMatch({
    career: c,
    fixture,
    opp,
    mode,
    data: Carreira.matchData(c, inArena ? 'arena' : 'sim'),
    arena: inArena ? Carreira.arenaCareer(c, [c.user, opp]) : null,
    onCancel: () => view.open(),
    onResult(result) {
      movePhotos(c, fixture, result);
      Carreira.afterUserMatch(c, fixture.id, result, simulation(c));
      save(view);
    },
    onDone: () => view.open(c.lastMatch?.mc ? 'partida' : 'central'),
  });
}

/** Photos go to the device's photo store; result and career only know their ids. */
function movePhotos(
  { seed, season, comp }: CareerState,
  { id }: Fixture,
  result: MatchResult,
): void {
  if (!('shots' in result) || !result.shots) return;
  const shots = result.shots.map(({ data, ...caption }, i) => ({
    data,
    photo: { id: `ph-${seed}-${season}-${comp.kind}-${id}-${i}`, ...caption },
  }));
  delete result.shots;
  if (shots.length === 0) return;
  result.photos = shots.map(({ photo }) => photo);
  void CarreiraFotos.putAll(shots.map(({ data, photo }) => ({ id: photo.id, data })));
}
