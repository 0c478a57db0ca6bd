/** When frames came, in milliseconds of the page's clock. */
export interface FrameClock {
  /** The frame that was asked for. */
  request: number;
  last: number;
  /** When the arena was drawn last. */
  drawn: number;
  /** Frames a second, measured once a second. */
  fps: number;
  /** Frames since the last measure, and when that was. */
  frames: number;
  since: number;
}

export const newFrameClock = (): FrameClock => ({
  request: 0,
  last: 0,
  drawn: Number.NEGATIVE_INFINITY,
  fps: 0,
  frames: 0,
  since: 0,
});

/** Has the next frame drawn, also behind a menu. */
export function redraw({ clock }: { clock: FrameClock }): void {
  clock.drawn = Number.NEGATIVE_INFINITY;
}

/** For a frame that was drawn. */
export function countFrame(clock: FrameClock, time: number): void {
  clock.frames++;
  const passed = time - clock.since;
  if (passed < 1000) return;
  clock.fps = Math.round((clock.frames * 1000) / passed);
  clock.frames = 0;
  clock.since = time;
}
