import type { CeremonyMoment } from '#broadcast';
import type { ShotPhoto } from '#competition';
import type { Arena, MatchOnScreen } from './matchScreen.ts';
import type { ReplayFrame } from './recording.ts';
import { byPresident, scorerOf } from './scorer.ts';

interface Picture {
  drawn: CanvasRenderingContext2D | null;
  /** Elapsed match seconds at which it was taken. */
  at: number;
}

/** The photos of a match, and the pictures that may become some. */
export interface PhotoAlbum {
  taken: ShotPhoto[];
  /** The last shot, in case it goes in. */
  shot: Picture;
  end: Picture;
}

const noPicture = (): Picture => ({ drawn: null, at: Number.NEGATIVE_INFINITY });
export const newAlbum = (): PhotoAlbum => ({ taken: [], shot: noPicture(), end: noPicture() });

/** Pixels. */
const WIDTH = 640;
const QUALITY = 0.72;
/** Photos after which goals are not photographed any more. */
const MOST = 12;
/** Seconds from a shot's picture to the goal that it may stand for. */
const SHOT_TO_GOAL = 4;
/** Mean brightness, 0 to 255, up to which a picture counts as empty. */
const DARK = 6;

/**
 * Has the coming frame photographed when somebody shoots in it or the match is decided. Only the
 * game's own camera makes photos, not that of a ceremony or a replay.
 */
export function aim(
  { photos, ended }: MatchOnScreen,
  { canvas, renderer }: Arena,
  { view, events }: ReplayFrame,
  moment: CeremonyMoment | null,
): void {
  const shot = events.some(({ kind }) => kind === 'shot');
  const end = view.stage === 'finished' && !ended;
  if (!(shot || end) || moment || renderer.ceremonyExit > 0) return;
  renderer.photographer = () => {
    if (shot) takePicture(photos.shot, canvas, view.elapsed);
    if (end) takePicture(photos.end, canvas, view.elapsed);
  };
}

/** Keeps the picture of a shot that has gone in, and that of the match's end. */
export function keepPhotos({ photos, ended }: MatchOnScreen, { view, events }: ReplayFrame): void {
  const { taken, shot, end } = photos;
  const clock = Math.round(view.clock);
  for (const event of events) {
    if (event.kind !== 'goal' || taken.length >= MOST) continue;
    if (view.elapsed - shot.at > SHOT_TO_GOAL) continue;
    keep(taken, shot, {
      kind: 'gol',
      team: view.teams[event.team].abbr,
      scorer: view.players.find(({ id }) => id === scorerOf(event))?.name ?? '',
      clock,
      how: byPresident(event) ? 'presidente' : 'jogo',
    });
  }
  if (!ended && end.at === view.elapsed) keep(taken, end, { kind: 'final', scorer: '', clock });
}

function takePicture(picture: Picture, canvas: HTMLCanvasElement, at: number): void {
  picture.at = at;
  picture.drawn ??= document.createElement('canvas').getContext('2d');
  const { drawn } = picture;
  if (!drawn || !canvas.width) return;
  drawn.canvas.width = WIDTH;
  drawn.canvas.height = Math.round((WIDTH * canvas.height) / canvas.width);
  drawn.drawImage(canvas, 0, 0, WIDTH, drawn.canvas.height);
}

/** Reads a picture, which a page that isn't shown leaves empty. */
function keep(taken: ShotPhoto[], { drawn }: Picture, caption: Omit<ShotPhoto, 'data'>): void {
  if (!drawn || brightness(drawn) <= DARK) return;
  const data = drawn.canvas.toDataURL('image/jpeg', QUALITY);
  if (data.startsWith('data:image/jpeg')) taken.push({ ...caption, data });
}

/** Of the picture's middle, by a copy: browsers complain of a canvas that is read again and again. */
function brightness({ canvas }: CanvasRenderingContext2D): number {
  const middle = document.createElement('canvas').getContext('2d')!;
  middle.drawImage(canvas, 8 - canvas.width / 2, 8 - canvas.height / 2);
  const { data } = middle.getImageData(0, 0, 16, 16);
  let sum = 0;
  for (let i = 0; i < data.length; i += 4) sum += data[i]! + data[i + 1]! + data[i + 2]!;
  return sum / (3 * 16 * 16);
}
