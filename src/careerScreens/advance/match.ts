import { type CareerState, Carreira, CarreiraFotos } from '#carreira';
import { find } from '#common';
import type { Fixture, MatchResult } from '#competition';
import { save } from '../saving.ts';
import type { View } from '../view.ts';
import { simulation } from './formations.ts';
import { stopToast } from './stopToast.ts';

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
      const photos = namePhotos(c, fixture, result);
      Carreira.afterUserMatch(c, fixture.id, result, simulation(c));
      void CarreiraFotos.putAll(photos.filter(({ id }) => isShown(c, id)));
      save(view);
    },
    onDone() {
      // The match tells of itself alone.
      if (c.phase === 'fired') view.toast = stopToast(c, 'demissao', '');
      view.open(c.lastMatch?.mc ? 'partida' : 'central');
    },
  });
}

/** Result and career only know a photo's id. Answers the photos themselves. */
function namePhotos({ seed, season, comp }: CareerState, { id }: Fixture, result: MatchResult) {
  if (!('shots' in result) || !result.shots) return [];
  const photos = result.shots.map(({ data, ...caption }, i) => ({
    data,
    ...caption,
    id: `ph-${seed}-${season}-${comp.kind}-${id}-${i}`,
  }));
  delete result.shots;
  result.photos = photos.map(({ data, ...photo }) => photo);
  return photos;
}

const isShown = ({ news }: CareerState, photo: string): boolean =>
  news.some(({ ph }) => ph?.k === 'frame' && ph.id === photo);
