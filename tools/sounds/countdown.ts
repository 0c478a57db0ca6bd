import { CUES, FILES } from '#audio';
import { thump } from './ball.ts';
import { decay, draw, filter, mix, ramp, type Signal, silence } from './signal.ts';

/** A tone of the arena's clock: the first overtones of a square, each gone sooner than the one below. */
function signal(hertz: number, seconds: number, hold: number): Signal {
  return draw(seconds, (t) => {
    let value = 0;
    for (const overtone of [1, 2, 3, 5, 7]) {
      const fading = decay(Math.max(0, t - hold), (2.6 * seconds) / overtone);
      value += (fading * Math.sin(2 * Math.PI * hertz * overtone * t)) / overtone;
    }
    return value * ramp(t, 0, 0.002) * ramp(t, seconds, Math.min(hold, seconds - 0.02));
  });
}

const A4 = 440;

/** Five short signals, then a long bright one of fifths and octaves; nothing sounds between them. */
export function countdown(): Signal {
  const { beeps, go, end } = CUES.cutdown;
  const sound = silence(FILES.cutdown.len);
  for (const at of beeps) {
    mix(sound, signal(A4, 0.3, 0.12), at, 0.7);
    mix(sound, signal(2 * A4, 0.3, 0.08), at, 0.35);
    mix(sound, thump(190, 80, 0.16), at, 0.5);
  }
  const long = silence(end - go);
  for (const [interval, loudness] of [
    [2, 0.5],
    [3, 0.42],
    [4, 0.5],
    [6, 0.16],
  ] as const) {
    // Two of each, a little apart, shimmer.
    for (const apart of [0.9985, 1.0015]) {
      mix(long, signal(A4 * interval * apart, end - go, 0.45), 0, 0.6 * loudness);
    }
  }
  mix(long, thump(220, 55, 0.6), 0, 0.9);
  mix(
    sound,
    filter(long, 'low', (t) => 12_000 - 5000 * ramp(t, 0.3, 1.5)),
    go,
  );
  return sound;
}
