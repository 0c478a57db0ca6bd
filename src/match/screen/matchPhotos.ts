import { Vector3 } from 'three';
import type { CeremonyMoment } from '#broadcast';
import { clamp } from '#common';
import type { ShotPhoto } from '#competition';
import type { ReplayFrame } from './goalReplay.ts';
import type { Arena, MatchOnScreen } from './matchScreen.ts';
import { byPresident, scorerOf } from './scorer.ts';

/** The photos of a match, and the last shot's picture, which becomes one when the shot goes in. */
export interface PhotoAlbum {
  taken: ShotPhoto[];
  picture: CanvasRenderingContext2D | null;
  /** Elapsed match seconds at the last shot's picture. */
  shotAt: number;
  /** The final whistle has gone and its photo is still to be taken. */
  finalDue: boolean;
}

export const newAlbum = (): PhotoAlbum => ({
  taken: [],
  picture: null,
  shotAt: Number.NEGATIVE_INFINITY,
  finalDue: false,
});

/** Pixels. */
const WIDTH = 640;
const QUALITY = 0.72;
/** Photos after which goals are not photographed any more. */
const MOST = 12;
/** Seconds from a shot's picture to the goal that it may stand for. */
const SHOT_TO_GOAL = 4;
/** Share of the arena's width around the ball that a photo shows. */
const CLOSE = 0.42;
/** Mean brightness, 0 to 255, up to which a picture counts as empty. */
const DARK = 6;

/** Belongs into the task that has just drawn the arena: later its canvas is empty. */
export function takePhotos(
  match: MatchOnScreen,
  arena: Arena,
  live: ReplayFrame,
  moment: CeremonyMoment | null,
): void {
  try {
    photograph(match, arena, live, moment);
  } catch (error) {
    console.warn('Foto perdida.', error);
  }
}

/** Only the game's own camera makes photos, not that of a ceremony or a replay. */
function photograph(
  { photos }: MatchOnScreen,
  arena: Arena,
  { view, events }: ReplayFrame,
  moment: CeremonyMoment | null,
): void {
  const inPlay = moment === null && !arena.renderer.ceremonyExit;
  const clock = Math.round(view.clock);
  const shot = events.some(({ kind }) => kind === 'shot');
  if (inPlay && shot) {
    // An empty picture has taken the place of the last one.
    photos.shotAt = takePicture(photos, arena) ? view.elapsed : Number.NEGATIVE_INFINITY;
  }
  for (const event of events) {
    if (event.kind !== 'goal' || photos.taken.length >= MOST) continue;
    if (view.elapsed - photos.shotAt > SHOT_TO_GOAL) continue;
    keep(photos, {
      kind: 'gol',
      team: view.teams[event.team].abbr,
      scorer: view.players.find(({ id }) => id === scorerOf(event))?.name ?? '',
      clock,
      how: byPresident(event) ? 'presidente' : 'jogo',
    });
  }
  if (!photos.finalDue || !inPlay) return;
  photos.finalDue = false;
  if (takePicture(photos, arena)) keep(photos, { kind: 'final', scorer: '', clock });
}

function keep({ taken, picture }: PhotoAlbum, caption: Omit<ShotPhoto, 'data'>): void {
  const data = picture?.canvas.toDataURL('image/jpeg', QUALITY);
  if (data?.startsWith('data:image/jpeg')) taken.push({ ...caption, data });
}

/** Copies the arena around the ball; false when there was nothing to be seen. */
function takePicture(photos: PhotoAlbum, { canvas, renderer }: Arena): boolean {
  const { width, height } = canvas;
  if (!width || !height) return false;
  photos.picture ??= document
    .createElement('canvas')
    .getContext('2d', { willReadFrequently: true });
  const { picture } = photos;
  if (!picture) return false;
  picture.canvas.width = WIDTH;
  picture.canvas.height = Math.round((WIDTH * height) / width);
  const ball = renderer.ball.mesh.getWorldPosition(new Vector3()).project(renderer.camera);
  const [x, y, w, h] = cutout(canvas, ball);
  picture.drawImage(canvas, x, y, w, h, 0, 0, WIDTH, picture.canvas.height);
  return brightness(picture) > DARK;
}

/** The part around the ball, which lies a little below its middle; all when the ball is out of it. */
function cutout(
  { width, height }: HTMLCanvasElement,
  ball: Vector3,
): [x: number, y: number, width: number, height: number] {
  const seen = ball.z < 1 && Math.abs(ball.x) <= 1.1 && Math.abs(ball.y) <= 1.1;
  if (!seen) return [0, 0, width, height];
  const w = Math.round(width * CLOSE);
  const h = (w * height) / width;
  const x = ((ball.x + 1) / 2) * width - w / 2;
  const y = ((1 - ball.y) / 2) * height - 0.55 * h;
  return [clamp(x, 0, width - w), clamp(y, 0, height - h), w, h];
}

/** Of the picture's middle. */
function brightness(picture: CanvasRenderingContext2D): number {
  const { width, height } = picture.canvas;
  const { data } = picture.getImageData(width / 2 - 8, height / 2 - 8, 16, 16);
  let sum = 0;
  for (let i = 0; i < data.length; i += 4) sum += data[i]! + data[i + 1]! + data[i + 2]!;
  return sum / (3 * 16 * 16);
}
