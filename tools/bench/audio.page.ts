/* Nothing but a match's sound, instead of the game. */
import { Show } from '../../src/audio/show.fixture.ts';

declare global {
  /** Plays a match in real time; answers what its sound takes, in milliseconds a frame. */
  var soundTimes: () => Promise<number[]>;
}

/** Seven a side have come on by then, in regulation seconds. */
const SEVEN_A_SIDE = 400;
/** The browser's clock is too coarse for one frame. */
const FRAMES = 30;

globalThis.soundTimes = async () => {
  const show = new Show({ pass() {} } as never);
  const update = show.audio.update.bind(show.audio);
  show.audio.update = () => {};
  while (show.match.clock < SEVEN_A_SIDE) show.match.step();
  show.moments.length = 0;
  let spent = 0;
  show.audio.update = (...frame) => {
    const start = performance.now();
    update(...frame);
    spent += performance.now() - start;
  };
  const times: number[] = [];
  for (let frame = 1; times.length < 30; frame++) {
    await new Promise(requestAnimationFrame);
    show.play(1 / 60);
    if (frame % FRAMES > 0) continue;
    times.push(spent / FRAMES);
    spent = 0;
  }
  return times;
};

export const PROGRAM = [];
