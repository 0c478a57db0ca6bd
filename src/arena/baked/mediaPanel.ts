/*
 * Paints a match's score and time onto a canvas and shows it on a flat mesh that scene lights
 * don't affect. The constructor builds texture and mesh once and leaves it to the caller to put
 * `mesh` into a scene. Each `update` turns score and clock into text, and repaints the whole
 * canvas only when that text has changed.
 */
import { type CanvasTexture, Mesh, MeshBasicMaterial, PlaneGeometry } from 'three';
import type { MatchView, Pair } from '#engine';
import { FONTS } from '#look';
import type { ArenaScene } from '../base/scene.ts';

type Team = { abbr: string; name: string };

const nameOf = ({ abbr, name }: Team, modelled: string): string =>
  (abbr || name || modelled).toUpperCase();

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Score and clock on the far wall, where nothing else uses that screen. */
export class MediaPanel {
  readonly mesh: Mesh;
  private readonly texture: CanvasTexture;
  /** What the last picture told. */
  private shown = '';

  constructor(
    scene: ArenaScene,
    private readonly teams: Pair<Team>,
  ) {
    this.texture = scene.texture(1536, 256, () => {});
    const material = new MeshBasicMaterial({ map: this.texture, toneMapped: false });
    this.mesh = new Mesh(new PlaneGeometry(23.68, 3.98), material);
    this.mesh.position.set(0, 2.85, -21.93);
  }

  update({ score, clock }: Pick<MatchView, 'score' | 'clock'>): void {
    // A clock below zero shows as 00:00 and fractions are dropped: 125.9 becomes 125, then 02:05.
    const seconds = Math.max(0, Math.floor(clock));
    const [first, second] = this.teams;
    const [home, away] = score;
    const result = `${nameOf(first, 'R8N')}   ${home} : ${away}   ${nameOf(second, 'KIVORA')}`;
    const time = `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
    const key = result + time;
    // The key always holds a score, so it differs from the initial empty string and the first call
    // paints.
    if (key === this.shown) return;
    this.shown = key;
    const canvas = this.texture.image as HTMLCanvasElement;
    paint(canvas.getContext('2d')!, result, `${time}    /    TORVANE`);
    this.texture.needsUpdate = true;
  }
}

function paint(c: CanvasRenderingContext2D, result: string, time: string): void {
  const { width, height } = c.canvas;
  c.fillStyle = '#0d121a';
  c.fillRect(0, 0, width, height);
  c.fillStyle = '#c63e05';
  for (let x = 12; x < width; x += 109) c.fillRect(x, 12, 13, 232);
  c.fillStyle = '#0d121a';
  // Painted after the stripes, this plate hides their middle and leaves them visible round the
  // text.
  c.fillRect(138, 39, 1260, 174);
  c.textAlign = 'center';
  c.textBaseline = 'middle';
  c.fillStyle = '#f2f3f5';
  c.font = `700 78px ${FONTS.display}`;
  c.fillText(result, 768, 106);
  c.fillStyle = '#bfc6d1';
  c.font = `500 24px ${FONTS.display}`;
  c.fillText(time, 768, 190);
}
